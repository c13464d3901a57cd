using Petalwheel.Wordplay;
using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

/// <summary>Proves that every word chain can be climbed in time, but only just.</summary>
static class ChainRules
{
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
        var answers = row["Answers"].Text.Split('|');
        var (moves, distance) = (row["Move"].Int, row["Distance"].Int);
        foreach (var answer in answers.Where(answer => words.Find(answer) is null))
            yield return $"{answer} has no definition";
        foreach (var answer in answers.Except(words.AnswersOf(row["Word"].Text).Select(answer => answer.Text)))
            yield return $"the wheel {row["Word"].Text} does not spell {answer}";
        if (answers.Length is < 5 or > 8)
            yield return $"{answers.Length} answers are not 5 to 8";
        if (distance % WordChain.IntervalKm != 0)
            yield return $"{distance} is no whole number of rows";

        var shortest = Array.FindIndex(ChainClimb.BestHeights(answers, row["StartWordCount"].Int), height => height >= distance) + 1;
        if (shortest == 0)
            yield return $"no chain of its answers reaches {distance}";
        else if (moves - shortest is < 1 or > 3)
            yield return $"{shortest} words are enough and {moves} are allowed; 1 to 3 should be left";

        if (row["Id"].Int == ChainMaker.Tutorial.Id)
        {
            // The tutorial plays the first three answers in their order and must not win by them.
            var isChain = answers[1][0] == answers[0][0] && answers[2][^1] == answers[1][^1];
            var height = ChainClimb.BestHeights(answers[..3], row["StartWordCount"].Int)[^1];
            if (!isChain || answers[0].Length != row["StartWordCount"].Int || height >= distance || moves < 6)
                yield return "the tutorial cannot play its first three answers";
        }
    }
}
