namespace Petalwheel.ContentTool;

/// <summary>Fills a sheet with boards so that neither words nor wheels come back too soon.</summary>
/// <param name="met">What players meet between its levels.</param>
sealed class SheetMaker(WordBook words, WheelCatalog catalog, LevelSheet sheet, IReadOnlyList<MetBoard> met)
{
    /// <summary>So many levels pass before a wheel returns.</summary>
    public const int WheelRest = 600;

    /// <summary>So many levels lie between an answer and the same one in a level of another kind.</summary>
    public const int OtherRest = 3;

    const int WheelsTried = 12, BoardsTried = 500;

    readonly SortedDictionary<int, Board> boards = [];

    public IReadOnlyDictionary<int, Board> Boards => boards;

    /// <summary>Takes a board that somebody made by hand.</summary>
    public void Keep(int level, Board board) => boards[level] = board;

    /// <summary>Makes the board of one level, with regard to its neighbours on both sides. Another edition is another board.</summary>
    public void Make(int level, BoardPlan plan, int edition = 0)
    {
        var lots = Lots.For($"{sheet.Name} {level} {edition}");
        var restingWheels = Near(level, WheelRest).Select(board => WheelCatalog.Sort(board.Value.Wheel)).Concat(MetNear(level, WheelRest).Select(board => board.Letters)).ToHashSet();
        var restingAnswers = Near(level, sheet.AnswerRestAt(level)).Where(board => board.Key != level).SelectMany(board => board.Value.Answers).Select(answer => answer.Word)
            .Concat(MetNear(level, OtherRest).SelectMany(board => board.Answers)).ToHashSet();

        var all = catalog.Of(plan.Letters);
        var rested = all.Where(wheel => !restingWheels.Contains(wheel.Letters) && PoolOf(wheel).Contains(wheel.MainWord)).ToArray();
        var rich = rested.Where(wheel => wheel.Words - plan.Answers >= plan.BonusWords && PoolOf(wheel).Count() >= plan.Answers + 1).ToArray();
        lots.Shuffle(rich.AsSpan());

        for (var first = 0; first < rich.Length; first += WheelsTried)
        {
            var tries = rich.Skip(first).Take(WheelsTried).Select(wheel => (Wheel: wheel, Lots: new Lots(lots.Next()))).ToArray();
            var built = tries.AsParallel().AsOrdered()
                .Select(attempt => (attempt.Wheel, Built: new BoardBuilder(plan, PoolOf(attempt.Wheel), attempt.Wheel.MainWord, attempt.Lots).Build(BoardsTried, board => !NeverPaths.Exist(board, words.Never))))
                .Where(attempt => attempt.Built is not null).ToArray();
            if (built.Length == 0)
                continue;

            var best = built.MaxBy(attempt => attempt.Built!.Value.Score + Charm(attempt.Wheel));
            boards[level] = best.Built!.Value.Board with { Wheel = WheelOrder.Arrange(best.Wheel, words.Never, new Lots(lots.Next())) };
            return;
        }

        throw new InvalidDataException($"{sheet.Name} {level} cannot be made: of {all.Count} wheels with {plan.Letters} letters {all.Count - rested.Length} still rest, "
            + $"{rested.Length - rich.Length} spell fewer than {plan.Answers} rested answers or {plan.BonusWords} other words, and the answers of {rich.Length} do not fit into {plan.Rows} × {plan.Columns} cells.");

        IEnumerable<Answer> PoolOf(Wheel wheel) => wheel.Answers.Where(answer => answer.Text.Length <= plan.LongestWord && (answer.IsEasy || !plan.HasOnlyEasyWords) && !restingAnswers.Contains(answer.Text));
    }

    IEnumerable<KeyValuePair<int, Board>> Near(int level, int distance) => boards.Where(board => Math.Abs(board.Key - level) <= distance);

    IEnumerable<MetBoard> MetNear(int level, int distance) => met.Where(board => Math.Abs(board.Level - sheet.MetAt!(level)) <= distance);

    static float Charm(Wheel wheel) => (wheel.MainWord.PartOfSpeech == "noun" ? 8 : 0) + (wheel.MainWord.IsEasy ? 6 : 0);
}
