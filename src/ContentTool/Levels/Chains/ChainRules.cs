using Petalwheel.Wordplay;
using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

/// <summary>Proves that every right word may climb in a chain, and that its goal is within reach but not at hand.</summary>
static class ChainRules
{
    public const int FewestWords = 3;

    const int FewestSpare = 3;

    /// <summary>So many words are enough for a height; 0 when it is out of reach for any that one would find.</summary>
    public static int CountFewest(string[] answers, int startLength, int distance) =>
        Array.FindIndex(ChainClimb.BestHeights(answers, startLength), height => height >= distance) + 1;

    public static void Check(string content, WordBook words, Findings findings)
    {
        var rows = JsonTree.Parse(File.ReadAllText(Path.Combine(content, TableTool.Folder, "LevelUpStep.json")));
        foreach (var row in rows)
        {
            foreach (var fault in Faults(row, words))
                findings.Add($"LevelUpStep {row["Id"].Int}: {fault}");
        }
    }

    static IEnumerable<string> Faults(JsonTree row, WordBook words)
    {
        var (answers, wheel) = (row["Answers"].Text.Split('|'), row["Word"].Text);
        var (moves, distance) = (row["Move"].Int, row["Distance"].Int);
        var spelled = words.AnswersOf(wheel).Select(answer => answer.Text).ToArray();
        foreach (var answer in answers.Except(spelled))
            yield return $"{answer} is no answer of the wheel {wheel}";
        foreach (var answer in spelled.Except(answers))
            yield return $"{answer} may not climb";
        if (distance % WordChain.IntervalKm != 0)
            yield return $"{distance} is no whole number of rows";

        var fewest = CountFewest(answers, row["StartWordCount"].Int, distance);
        if (fewest < FewestWords || moves - fewest < FewestSpare)
            yield return $"{fewest} words reach {distance}, and {moves} are allowed: it should take at least {FewestWords}, and leave {FewestSpare}";

        if (row["Id"].Int == ChainMaker.TutorialId)
        {
            // The tutorial plays the first three answers in their order and must not win by them.
            var isChain = answers[1][0] == answers[0][0] && answers[2][^1] == answers[1][^1];
            var height = ChainClimb.BestHeights(answers[..3], row["StartWordCount"].Int)[^1];
            if (!isChain || answers[0].Length != row["StartWordCount"].Int || height >= distance || moves < 6)
                yield return "the tutorial cannot play its first three answers";
        }
    }
}
