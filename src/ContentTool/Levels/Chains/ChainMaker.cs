using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

/// <summary>A word chain: climb to a height with few words, each hanging on the one before.</summary>
sealed record Chain(int Id, string Wheel, string[] Answers, int StartLength, int Moves, int Distance);

/// <summary>Makes the chain levels and the table that holds them. Every word that a wheel spells may climb.</summary>
sealed class ChainMaker(WordBook words, WheelCatalog catalog)
{
    public const int TutorialId = 18;

    /// <summary>The tutorial plays them one by one, so they are written down and not chosen.</summary>
    static readonly string[] tutorialWords = ["TONE", "TOES", "NOTES"];

    const int WheelsTried = 60, Strolls = 200, FewestAnswers = 14, FewestBeginnings = 5, Recent = 5, FewestMoves = 7, LevelWithFewerSlips = 150;

    /// <summary>The main levels at which the chains stand, in their order.</summary>
    public static readonly int[] Levels = [.. Enumerable.Range(1, MainLevels.Last).Where(level => LevelTables.KindOf(level) == LevelTables.Special.Chain)];

    public List<Chain> Make()
    {
        var chains = new List<Chain> { new(TutorialId, "STONE", [.. tutorialWords, .. AnswersOf("STONE").Except(tutorialWords)], 4, 8, 900) };
        foreach (var level in Levels[1..])
            chains.Add(Make(100 + chains.Count, level, chains));

        return chains;
    }

    public static TableFiles Write(IEnumerable<Chain> chains)
    {
        var files = new TableFiles();
        files.Add<TableLevelUpStep>(chains.Select(chain => new TableCells
        {
            { "Id", chain.Id },
            { "Word", chain.Wheel },
            { "Answers", string.Join('|', chain.Answers) },
            { "StartWordCount", chain.StartLength },
            { "Move", chain.Moves },
            { "Distance", chain.Distance },
            { "Star", "2:5:0" },
        }));
        return files;
    }

    public static List<Chain> Read(string content) => [.. JsonTree.Parse(File.ReadAllText(Path.Combine(content, TableTool.Folder, "LevelUpStep.json")))
        .Select(row => new Chain(row["Id"].Int, row["Word"].Text, row["Answers"].Text.Split('|'), row["StartWordCount"].Int, row["Move"].Int, row["Distance"].Int))];

    /// <summary>Takes a wheel with new words on which one hardly gets stuck, and the height that most who stroll along reach at first, and every other one later.</summary>
    Chain Make(int id, int level, List<Chain> earlier)
    {
        var progress = level > MainLevels.Grown ? (1 + MainLevels.TideAt(level)) / 2 : level / (float)MainLevels.Grown;
        var letters = level < 60 ? 5 : level < 200 ? 6 : 7;
        var moves = FewestMoves + (int)(progress * 2.99f);
        var slips = level < LevelWithFewerSlips ? 3 : 2;
        var usedWheels = earlier.Select(chain => WheelCatalog.Sort(chain.Wheel)).ToHashSet();
        var worn = earlier.TakeLast(Recent).SelectMany(chain => chain.Answers).ToHashSet();
        var lots = Lots.For($"Chain {id}");
        var wheels = catalog.Of(letters).Where(wheel => !usedWheels.Contains(wheel.Letters) && wheel.MainWord.IsEasy && wheel.Answers.Count >= FewestAnswers).ToArray();
        lots.Shuffle(wheels.AsSpan());

        var (best, bestScore) = ((Chain?)null, float.MinValue);
        foreach (var wheel in wheels.Take(WheelsTried))
        {
            var startLength = 3 + lots.Below(2);
            var known = wheel.Answers.Where(answer => answer.IsEasy).Select(answer => answer.Text).ToArray();
            if (known.Count(word => word.Length == startLength) < FewestBeginnings)
                continue;

            var strolls = Enumerable.Range(0, Strolls).Select(_ => ChainClimb.Stroll(known, startLength, moves - slips, ref lots)).OrderBy(stroll => stroll.Height).ToArray();
            var distance = strolls[(int)(Strolls * (0.2f + 0.3f * progress))].Height;
            var score = known.Length / (float)wheel.Answers.Count - known.Count(worn.Contains) / (float)known.Length - 2f * strolls.Count(stroll => stroll.Words < moves - slips) / Strolls;
            if (score > bestScore && ChainRules.CountFewest(AnswersOf(wheel.Letters), startLength, distance) >= ChainRules.FewestWords)
                (best, bestScore) = (new(id, WheelOrder.Arrange(wheel, words.Never, new Lots(lots.Next())), AnswersOf(wheel.Letters), startLength, moves, distance), score);
        }

        return best ?? throw new InvalidDataException($"Chain {id} for level {level} cannot be made: none of {wheels.Length} wheels with {letters} letters has enough words to begin with.");
    }

    /// <summary>Hints show the first ones that fit, so those of the glossary lead, and short ones lead them.</summary>
    string[] AnswersOf(string wheel) => [.. words.WordsOf(wheel).OrderBy(word => words.Find(word) is null).ThenBy(word => word.Length).ThenBy(word => word, StringComparer.Ordinal)];
}
