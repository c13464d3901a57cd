using Petalwheel.Wordplay;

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
        foreach (var chain in ChainMaker.Read(content))
        {
            foreach (var fault in Faults(chain, words))
                findings.Add($"LevelUpStep {chain.Id}: {fault}");
        }
    }

    static IEnumerable<string> Faults(Chain chain, WordBook words)
    {
        var (answers, distance) = (chain.Answers, chain.Distance);
        var spelled = words.WordsOf(chain.Wheel).ToArray();
        foreach (var answer in answers.Except(spelled))
            yield return $"the wheel {chain.Wheel} does not spell {answer}";
        foreach (var answer in spelled.Except(answers))
            yield return $"{answer} may not climb";
        if (distance % WordChain.IntervalKm != 0)
            yield return $"{distance} is no whole number of rows";

        var fewest = CountFewest(answers, chain.StartLength, distance);
        if (fewest < FewestWords || chain.Moves - fewest < FewestSpare)
            yield return $"{fewest} words reach {distance}, and {chain.Moves} are allowed: it should take at least {FewestWords}, and leave {FewestSpare}";

        if (chain.Id == ChainMaker.TutorialId)
        {
            // The tutorial plays the first three answers in their order and must not win by them.
            var isChain = answers[1][0] == answers[0][0] && answers[2][^1] == answers[1][^1];
            var height = ChainClimb.BestHeights(answers[..3], chain.StartLength)[^1];
            if (!isChain || answers[0].Length != chain.StartLength || height >= distance || chain.Moves < 6)
                yield return "the tutorial cannot play its first three answers";
        }
    }
}
