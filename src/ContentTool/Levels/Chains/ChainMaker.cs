using Petalwheel.Tables;
using Petalwheel.Wordplay;

namespace Petalwheel.ContentTool;

/// <summary>A word chain: climb to a height with few words, each hanging on the one before.</summary>
sealed record Chain(int Id, string Wheel, string[] Answers, int StartLength, int Moves, int Distance);

/// <summary>Makes the chain levels and the table that holds them.</summary>
sealed class ChainMaker(WordBook words, WheelCatalog catalog)
{
    /// <summary>The tutorial plays this one word by word, so it is written down and not made.</summary>
    public static readonly Chain Tutorial = new(18, "STONE", ["TONE", "TOES", "NOTES", "NEST", "SENT", "STONE", "NOSE"], 4, 8, 900);

    const int SetsTried = 400, LevelWithFewerMoves = 150;

    public TableFiles Make()
    {
        var chains = new List<Chain> { Tutorial };
        var levels = Enumerable.Range(1, MainLevels.Last).Where(level => LevelTables.KindOf(level) == LevelTables.Special.Chain).Skip(1);
        foreach (var level in levels)
            chains.Add(Make(100 + chains.Count, level, chains));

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

    Chain Make(int id, int level, List<Chain> earlier)
    {
        var progress = level > MainLevels.Grown ? (1 + MainLevels.TideAt(level)) / 2 : level / (float)MainLevels.Grown;
        var letters = level < 60 ? 5 : level < 200 ? 6 : 7;
        var count = 5 + (int)(progress * 3.99f);
        var spare = level < LevelWithFewerMoves ? 3 : 2;
        var usedWheels = earlier.Select(chain => WheelCatalog.Sort(chain.Wheel)).ToHashSet();
        var lots = Lots.For($"Chain {id}");
        var wheels = catalog.Of(letters).Where(wheel => !usedWheels.Contains(wheel.Letters) && wheel.MainWord.IsEasy && wheel.Answers.Count >= 2 * count).ToArray();

        Chain? best = null;
        var bestScore = float.MinValue;
        for (var i = 0; i < SetsTried; i++)
        {
            var wheel = wheels[lots.Below(wheels.Length)];
            if (DrawAnswers(wheel, count, ref lots) is not { } answers)
                continue;

            var startLength = 3 + lots.Below(2);
            var heights = ChainClimb.BestHeights(answers, startLength);
            var steps = count - 1;
            if (heights.Length < steps || heights[steps - 1] <= heights[steps - 2])
                continue;

            // Early chains forgive a detour; late ones want nearly the best way up.
            var (low, high) = (heights[steps - 2] + WordChain.IntervalKm, heights[steps - 1]);
            var distance = low + (int)((high - low) * progress / WordChain.IntervalKm) * WordChain.IntervalKm;
            var score = heights[steps - 1] / 100f + answers.Count(answer => words.Find(answer)!.IsEasy) * 2 + answers.Select(answer => answer.Length).Distinct().Count();
            if (score > bestScore)
                (best, bestScore) = (new(id, WheelOrder.Arrange(wheel, words.Never, new Lots(lots.Next())), answers, startLength, steps + spare, distance), score);
        }

        return best ?? throw new InvalidDataException($"Chain {id} for level {level} cannot be made: no {count} answers of {wheels.Length} wheels with {letters} letters climb on each other.");
    }

    static string[]? DrawAnswers(Wheel wheel, int count, ref Lots lots)
    {
        var pool = wheel.Answers.Where(answer => !answer.IsPlainForm && answer.Text.Length >= 3).ToArray();
        lots.Shuffle(pool.AsSpan());
        var chosen = pool.Where(answer => answer != wheel.MainWord).Take(count - 1).Append(wheel.MainWord).ToArray();
        return chosen.Length == count ? [.. chosen.OrderBy(answer => answer.Text.Length).ThenBy(answer => answer.Text, StringComparer.Ordinal).Select(answer => answer.Text)] : null;
    }
}
