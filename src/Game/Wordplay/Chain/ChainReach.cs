namespace Petalwheel.Wordplay;

/// <summary>How high the words of a chain can climb at most. Here a word may come again, so no way leads higher, and many need not be tried.</summary>
public sealed class ChainReach(IReadOnlyList<string> answers)
{
    readonly Dictionary<(char Joint, bool ClimbsRight, int Words), int> rises = [];

    /// <summary>The most rows above a word's lowest letter that so many words can reach, this one among them.</summary>
    public int CountRows(string word, bool climbsRight, bool isFirst, int words)
    {
        var most = word.Length - 1;
        for (var height = isFirst ? 0 : 1; height < word.Length && words > 1; height++)
            most = Math.Max(most, height + CountRows(word[climbsRight ? height : word.Length - 1 - height], !climbsRight, words - 1));

        return most;
    }

    int CountRows(char joint, bool climbsRight, int words)
    {
        if (rises.TryGetValue((joint, climbsRight, words), out var known))
            return known;

        var most = 0;
        foreach (var answer in answers)
        {
            if (answer[climbsRight ? 0 : ^1] == joint)
                most = Math.Max(most, CountRows(answer, climbsRight, isFirst: false, words));
        }

        return rises[(joint, climbsRight, words)] = most;
    }
}
