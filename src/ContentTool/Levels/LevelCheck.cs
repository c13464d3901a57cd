/*
 * Reads words, glossary, chains, sheets, daily boards and palettes from the content folder and
 * notes each broken rule as a line of text. Run prints the lines and answers 0 if there are none,
 * else 1; Look does the work and hands one Findings through the checks in turn. A broken rule does
 * not end the run, but a missing file throws. Boards are first judged alone, then main levels by
 * their order, then the story by the level at which each board is met.
 */
namespace Petalwheel.ContentTool;

/// <summary>Proves that every word and every level keeps its rules.</summary>
public static class LevelCheck
{
    /// <summary>
    /// The colon belongs to the test: without it, goods such as 11:2:0 or 102:1:0 would pass for
    /// coins.
    /// </summary>
    const string CoinGoods = "1:";

    // ladybirds and pennants
    static readonly string[] collectGoods = ["163:", "162:"];

    public static int Run(string content)
    {
        var findings = Look(content);
        foreach (var line in findings.Lines)
            Console.WriteLine(line);

        Console.WriteLine(findings.Lines.Count == 0 ? "Words and levels are sound." : $"{findings.Lines.Count} faults in words and levels.");
        return findings.Lines.Count == 0 ? 0 : 1;
    }

    public static Findings Look(string content)
    {
        var findings = new Findings();
        var words = WordBook.Read(content);
        GlossaryRules.Check(Glossary.Read(content), words.Never, findings);
        foreach (var word in words.BonusWords.Where(words.Never.Contains))
            findings.Add($"{BonusList.File}: {word} does not belong there");

        CheckConfiguration(content, findings);
        foreach (var sheet in LevelSheets.All)
            CheckSheet(sheet, LevelFiles.ReadSheet(content, sheet.Name), words, findings);
        CheckMainLevels(LevelFiles.ReadSheet(content, LevelSheets.Main.Name), words, findings);
        CheckStory(content, findings);
        CheckDailyBoards(content, words, findings);
        ChainRules.Check(content, words, findings);
        CheckPalettes(content, words, findings);
        return findings;
    }

    static void CheckConfiguration(string content, Findings findings)
    {
        // The list also names palette sheets, so this loop follows the list and not
        // LevelSheets.All; the second loop finds sheets of crossing boards that the list lacks.
        var listed = LevelFiles.ReadConfiguration(content);
        foreach (var (name, max) in listed)
        {
            var count = LevelFiles.CountLevels(content, name);
            if (count != max)
                findings.Add($"Level_En: {name} has {count} levels, not {max}");
        }

        foreach (var sheet in LevelSheets.All.Where(sheet => !listed.ContainsKey(sheet.Name)))
            findings.Add($"Level_En: {sheet.Name} is not listed");
    }

    static void CheckSheet(LevelSheet sheet, IReadOnlyList<LevelRecord> levels, WordBook words, Findings findings)
    {
        for (var place = 1; place <= levels.Count; place++)
        {
            var level = levels[place - 1];
            // Captures the level of this turn of the loop, so that each fault names its sheet and
            // id.
            void Must(bool holds, string fault)
            {
                if (!holds)
                    findings.Add($"{sheet.Name} {level.Id}: {fault}");
            }

            foreach (var fault in BoardRules.Faults(level.Board, words))
                Must(false, fault);
            // Id and place can differ: place 7 of ClockLevels must be level 2002, from (6 / 5 + 1)
            // * 1000 + 6 % 5 + 1.
            Must(level.Id == sheet.IdOf(place), $"should be number {sheet.IdOf(place)}");
            Must(level.Reward.StartsWith(CoinGoods, StringComparison.Ordinal), "coins must be its first reward");
            // A board of 8 answers allows a combo of 7 at most. 0 stands for no combo, which is
            // why the next rule lets it go without a reward.
            Must(level.ComboNum < level.Board.Answers.Count, $"a combo of {level.ComboNum} is out of reach");
            Must(level.ComboNum == 0 || level.ComboReward != "", "a combo pays nothing");
            // The order of the tests matters: a known prefix ensures that there is a second part
            // to parse. 163:4:0 passes with 6 answers, since 4 is from 3 to 6 and leaves two
            // answers over, but fails with 5.
            Must(level.Collect == "" || (Array.Exists(collectGoods, level.Collect.StartsWith) && int.Parse(level.Collect.Split(':')[1]) is >= 3 and <= 6 and var wanted && wanted <= level.Board.Answers.Count - 2),
                $"{level.Collect} cannot be collected");
        }
    }

    /// <summary>
    /// Counts on ids that run 1, 2, 3 in the order of the list, because ids serve as positions and
    /// as distances between levels.
    /// </summary>
    static void CheckMainLevels(IReadOnlyList<LevelRecord> levels, WordBook words, Findings findings)
    {
        // The latest level so far that had each word as an answer.
        var lastWord = new Dictionary<string, int>();
        foreach (var (id, board) in levels.Select(level => (level.Id, level.Board)))
        {
            void Must(bool holds, string fault)
            {
                if (!holds)
                    findings.Add($"Word {id}: {fault}");
            }

            Must(MainLevels.Allows(id, board), $"{board.Wheel.Length} letters, {board.Answers.Count} answers or {board.Rows} × {board.Columns} cells do not suit this level");
            // If the wheel spells 20 words and 8 of them are answers, 12 are left as bonus words.
            Must(words.CountWordsOf(board.Wheel) - board.Answers.Count >= MainLevels.BonusWordsOf(id), "the wheel spells too few bonus words");
            Must(board.Answers.Any(answer => answer.Word.Length <= 4 && words.Find(answer.Word) is { IsEasy: true }), "no answer is easy to see");
            // Binds only the levels up to LastEasy. A word that the book does not find counts as
            // not easy.
            Must(id > MainLevels.LastEasy || board.Answers.All(answer => words.Find(answer.Word) is { IsEasy: true }), "has an answer that children meet later");
            // Skip(id) lands on the next level, as ids start at 1. Each of the two must have fewer
            // answers than the hard one, or just its own minimum where that is no lower: after a
            // hard board of 9, a level whose minimum is 9 may have 9 but not 10. At the end of the
            // sheet fewer than two are looked at.
            Must(!MainLevels.IsHard(id) || levels.Skip(id).Take(2).All(next => next.Board.Answers.Count < Math.Max(board.Answers.Count, MainLevels.FewestAnswersOf(next.Id) + 1)), "two easier levels must follow a hard one");
            foreach (var answer in board.Answers)
            {
                // With a rest of 15, an answer of level 25 may return in level 41 but not in 40. A
                // new word counts as last seen at half of int.MinValue, far enough back to pass,
                // whereas int.MinValue itself would overflow in the subtraction.
                Must(id - lastWord.GetValueOrDefault(answer.Word, int.MinValue / 2) > MainLevels.AnswerRestAt(id), $"{answer.Word} was an answer in level {lastWord.GetValueOrDefault(answer.Word)}");
                // Set after the test, or else each answer would clash with its own level.
                lastWord[answer.Word] = id;
            }
        }

        // The list pattern wants exactly these two answers in this order. The sheet must have at
        // least one level.
        if (levels[0].Board is not { Wheel: "ART", Answers: [{ Word: "ART", IsAcross: true }, { Word: "RAT", IsAcross: false }] })
            findings.Add("Word 1: the tutorial draws ART across and then RAT down, from a wheel with A, R, T in this order");
    }

    /// <summary>As players meet them, with word chains and rounds between the boards of the main sheet.</summary>
    static void CheckStory(string content, Findings findings)
    {
        var chains = MetBoard.Of(ChainMaker.Read(content)).ToList();
        // Story holds the sheets with a MetAt, so boards of events, which have no fixed level,
        // stay out. Both lists are made at once because they are gone through repeatedly.
        var boards = LevelSheets.Story.SelectMany(sheet => MetBoard.Of(sheet, LevelFiles.ReadSheet(content, sheet.Name).Select(level => level.Board))).ToList();
        foreach (var same in chains.Concat(boards).GroupBy(board => board.Letters))
        {
            var ordered = same.OrderBy(board => board.Level).ToArray();
            // Neighbours suffice: once sorted by level, boards further apart have at least as much
            // distance. A group of one gives no pairs.
            foreach (var (earlier, later) in ordered.Zip(ordered.Skip(1)))
            {
                if (later.Level - earlier.Level <= SheetMaker.WheelRest)
                    findings.Add($"Level {later.Level}: the letters {later.Letters} were those of level {earlier.Level}");
            }
        }

        foreach (var chain in chains)
        {
            // The distance counts both ways, so a board just after a chain is caught as well as
            // one just before it.
            foreach (var board in boards.Where(board => Math.Abs(board.Level - chain.Level) <= SheetMaker.OtherRest && board.Answers.Intersect(chain.Answers).Any()))
                findings.Add($"Level {board.Level}: {string.Join(", ", board.Answers.Intersect(chain.Answers))} may climb in the word chain of level {chain.Level}");
        }
    }

    static void CheckDailyBoards(string content, WordBook words, Findings findings)
    {
        // Files count from 0 while places count from 1, so 90 boards are numbers 0 to 89. Daily is
        // not in LevelSheets.All, hence the board rules are applied here.
        for (var number = 0; number < LevelSheets.Daily.Count; number++)
        {
            var board = LevelFiles.ReadDailyBoard(content, number);
            foreach (var fault in BoardRules.Faults(board, words))
                findings.Add($"Daily board {number}: {fault}");
            if (board.Answers.Count is < 7 or > 18)
                findings.Add($"Daily board {number}: {board.Answers.Count} answers are not 7 to 18");
        }
    }

    static void CheckPalettes(string content, WordBook words, Findings findings)
    {
        foreach (var sheet in PaletteMaker.Sheets)
        {
            foreach (var level in LevelFiles.ReadPalettes(content, sheet))
            {
                foreach (var fault in PaletteRules.RowFaults(level, words))
                    findings.Add($"{sheet} {level.Id}: {fault}");
            }
        }

        // Mosaic files are named by their number alone, and the levels inside one are variants of
        // the same mosaic.
        for (var number = 1; number <= PaletteMaker.Count; number++)
        {
            foreach (var level in LevelFiles.ReadPalettes(content, $"{number}"))
            {
                foreach (var fault in PaletteRules.MosaicFaults(level, number, words))
                    findings.Add($"Mosaic {number}, variant {level.Id}: {fault}");
            }
        }
    }
}
