namespace Petalwheel.ContentTool;

/// <summary>How hard each main level is. It grows slowly and breathes: larger and smaller wheels take turns, and after a hard level come two easy ones.</summary>
static class MainLevels
{
    public const int Last = 1200;

    /// <summary>So far levels grow harder. From then on they rise and fall like tides.</summary>
    public const int Grown = 300;

    const int Tide = 60;

    /// <summary>Up to here every answer is one of the easiest words.</summary>
    public const int LastEasy = 60;

    sealed record Band(int LastLevel, (int From, int To) Letters, (int From, int To) Answers, int LongestWord, int Rows, int Columns, int BonusWords);

    static readonly Band[] bands =
    [
        new(3, (3, 3), (2, 3), 3, 4, 4, 0),
        new(10, (4, 4), (3, 5), 4, 5, 5, 2),
        new(30, (4, 6), (5, 6), 6, 6, 7, 3),
        new(80, (4, 6), (6, 8), 6, 7, 8, 5),
        new(160, (5, 7), (7, 10), 7, 8, 9, 8),
        new(Grown, (5, 7), (8, 12), 7, 9, 10, 10),
        new(Last, (5, 7), (8, 12), 7, 9, 10, 10),
    ];

    public static BoardPlan PlanOf(int level)
    {
        var index = Array.FindIndex(bands, band => level <= band.LastLevel);
        var band = bands[index];
        var start = index == 0 ? 0 : bands[index - 1].LastLevel;
        var progress = level > Grown ? TideAt(level) : (level - start - 1) / (float)(band.LastLevel - start);
        return new()
        {
            Letters = LettersOf(level),
            Answers = AnswersOf(level, band.Answers, progress),
            Rows = band.Rows,
            Columns = band.Columns,
            LongestWord = band.LongestWord,
            HasOnlyEasyWords = level <= LastEasy,
            BonusWords = band.BonusWords,
            HasAloneWord = level > 27 && level % 10 == 8,
        };
    }

    /// <summary>Short wheels spell too few words to let each of them rest for long.</summary>
    public static int AnswerRestAt(int level) => level <= LastEasy ? 15 : 30;

    /// <summary>How high the tide stands: 0 is a calm level, 1 one of the longest.</summary>
    public static float TideAt(int level) => (level - Grown - 1) % Tide / (float)Tide;

    /// <summary>What a board of this level may have at most and must have at least, also when somebody draws it by hand.</summary>
    public static bool Allows(int level, Board board)
    {
        var band = BandOf(level);
        return board.Rows <= band.Rows && board.Columns <= band.Columns
            && board.Wheel.Length >= band.Letters.From && board.Wheel.Length <= band.Letters.To
            && board.Answers.Count >= FewestAnswersOf(level) && board.Answers.Count <= band.Answers.To
            && board.Answers.All(answer => answer.Word.Length <= band.LongestWord);
    }

    public static int BonusWordsOf(int level) => BandOf(level).BonusWords;

    public static int FewestAnswersOf(int level) => BandOf(level).Answers.From - (IsQuick(level) ? 1 : 0);

    public static bool IsHard(int level) => LevelTables.KindOf(level) is LevelTables.Special.Hard or LevelTables.Special.Expert or LevelTables.Special.HardCollect;

    /// <summary>The board of the main sheet is played there, and not one of another kind.</summary>
    public static bool IsSeen(int level) => LevelTables.KindOf(level) is LevelTables.Special.None or LevelTables.Special.Hard or LevelTables.Special.Expert;

    static Band BandOf(int level) => Array.Find(bands, band => level <= band.LastLevel)!;

    static int LettersOf(int level) => level switch
    {
        <= 3 => 3,
        <= 10 => 4,
        < 20 => level % 3 == 0 ? 4 : 5,
        <= 80 => IsQuick(level) ? 4 : IsLarge(level) ? 6 : 5,
        <= 120 => IsQuick(level) || IsEasy(level) || level % 3 == 1 ? 5 : 6,
        <= 160 => IsQuick(level) || IsEasy(level) ? 5 : IsLarge(level) ? 7 : 6,
        _ => IsQuick(level) ? 5 : IsLarge(level) || IsHard(level) ? 7 : 6,
    };

    static int AnswersOf(int level, (int From, int To) answers, float progress)
    {
        if (IsHard(level))
            return answers.To;
        if (IsQuick(level))
            return FewestAnswersOf(level);

        var usual = Math.Clamp((int)MathF.Round(answers.From + 1 + progress * (answers.To - answers.From - 2)), answers.From + 1, answers.To);
        return IsEasy(level) ? usual - 1 : usual;
    }

    /// <summary>Now and then a small board, won in a minute.</summary>
    public static bool IsQuick(int level) => level > 30 && level % 20 == 11;

    /// <summary>Every fifth board has a letter more than its neighbours.</summary>
    static bool IsLarge(int level) => level > 25 && level % 5 == 4;

    static bool IsEasy(int level) => !IsHard(level) && (IsHard(level - 1) || IsHard(level - 2));
}
