using Petalwheel.Wordplay;

namespace Petalwheel.ContentTool;

/// <summary>Plays word chains: in every way there is, and as people do.</summary>
public static class ChainClimb
{
    /// <summary>The greatest height that each number of words can reach; index 0 stands for one word. It ends where no chain goes on.</summary>
    /// <param name="most">Longer chains are not tried.</param>
    public static int[] BestHeights(string[] answers, int startLength, int most = 5)
    {
        var best = new int[most];
        var used = new bool[answers.Length];
        var reach = new ChainReach(answers);
        for (var first = 0; first < answers.Length; first++)
        {
            if (answers[first].Length == startLength)
                Climb(first, climbsRight: false, anchor: 0, count: 1);
        }

        return [.. best.TakeWhile(height => height > 0)];

        void Climb(int place, bool climbsRight, int anchor, int count)
        {
            var word = answers[place];
            best[count - 1] = Math.Max(best[count - 1], WordChain.HeightOf(anchor + word.Length - 1));
            if (!Enumerable.Range(count, most - count).Any(later => WordChain.HeightOf(anchor + reach.CountRows(word, climbsRight, count == 1, later - count + 2)) > best[later]))
                return;

            used[place] = true;
            for (var next = 0; next < answers.Length; next++)
            {
                if (!used[next] && WordChain.FindJoint(word, climbsRight, count == 1, climbsRight ? answers[next][^1] : answers[next][0]) is >= 0 and var joint)
                    Climb(next, !climbsRight, anchor + joint, count + 1);
            }

            used[place] = false;
        }
    }

    /// <summary>How high somebody comes who always takes the better of two words that come to mind. Less than so many words when none fits any more.</summary>
    internal static (int Height, int Words) Stroll(string[] known, int startLength, int words, ref Lots lots)
    {
        var left = known.ToList();
        var (word, climbsRight, anchor, top) = ("", true, 0, 0);
        for (var count = 0; count < words; count++)
        {
            var fitting = left.Select(next => (Word: next, Joint: count == 0 ? (next.Length == startLength ? 0 : -1) : WordChain.FindJoint(word, climbsRight, count == 1, climbsRight ? next[^1] : next[0])))
                .Where(next => next.Joint >= 0).ToArray();
            if (fitting.Length == 0)
                return (WordChain.HeightOf(top), count);

            var (one, other) = (fitting[lots.Below(fitting.Length)], fitting[lots.Below(fitting.Length)]);
            var taken = one.Joint + one.Word.Length >= other.Joint + other.Word.Length ? one : other;
            left.Remove(taken.Word);
            (word, climbsRight, anchor) = (taken.Word, !climbsRight, anchor + taken.Joint);
            top = Math.Max(top, anchor + word.Length - 1);
        }

        return (WordChain.HeightOf(top), words);
    }
}
