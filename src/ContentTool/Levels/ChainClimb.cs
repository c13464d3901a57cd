namespace Petalwheel.ContentTool;

/// <summary>
/// Plays word chains. The first word climbs to the left, the next one to the right, and so on; each hangs on a letter of the word
/// before it: the highest one that equals its own lowest letter, which is its first when it climbs to the right and its last otherwise.
/// </summary>
public static class ChainClimb
{
    public const int HeightOfRow = 50;

    /// <summary>The greatest height that each number of words can reach; index 0 stands for one word. It ends where no chain goes on.</summary>
    public static int[] BestHeights(string[] answers, int startLength)
    {
        var best = new int[answers.Length];
        for (var first = 0; first < answers.Length; first++)
        {
            if (answers[first].Length == startLength)
                Climb(answers, 1 << first, answers[first], isFirst: true, climbsRight: false, anchor: 0, best);
        }

        return [.. best.TakeWhile(height => height > 0)];
    }

    static void Climb(string[] answers, int used, string word, bool isFirst, bool climbsRight, int anchor, int[] best)
    {
        var count = int.PopCount(used);
        best[count - 1] = Math.Max(best[count - 1], (anchor + word.Length + 1) * HeightOfRow);
        for (var next = 0; next < answers.Length; next++)
        {
            if ((used & 1 << next) != 0)
                continue;

            var joint = FindJoint(word, climbsRight, isFirst, climbsRight ? answers[next][^1] : answers[next][0]);
            if (joint >= 0)
                Climb(answers, used | 1 << next, answers[next], isFirst: false, !climbsRight, anchor + joint, best);
        }
    }

    /// <summary>How far above the word's lowest letter the next word hangs, or -1. The lowest letter of a later word belongs to the word before it.</summary>
    public static int FindJoint(string word, bool climbsRight, bool isFirst, char letter)
    {
        for (var height = word.Length - 1; height >= (isFirst ? 0 : 1); height--)
        {
            if (word[climbsRight ? height : word.Length - 1 - height] == letter)
                return height;
        }

        return -1;
    }
}
