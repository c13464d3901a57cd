using Petalwheel.Wordplay;

namespace Petalwheel.ContentTool;

/// <summary>Plays word chains in every way there is.</summary>
public static class ChainClimb
{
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
        best[count - 1] = Math.Max(best[count - 1], (anchor + word.Length + 1) * WordChain.IntervalKm);
        for (var next = 0; next < answers.Length; next++)
        {
            if ((used & 1 << next) != 0)
                continue;

            var joint = WordChain.FindJoint(word, climbsRight, isFirst, climbsRight ? answers[next][^1] : answers[next][0]);
            if (joint >= 0)
                Climb(answers, used | 1 << next, answers[next], isFirst: false, !climbsRight, anchor + joint, best);
        }
    }
}
