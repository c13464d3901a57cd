using System.Numerics;

namespace Petalwheel.Core;

/// <summary>A stretch of numbers. Lists of them are sorted and do not overlap.</summary>
public readonly record struct RangeData(float RangeMin, float RangeMax)
{
    public bool IsBetweenRange(float val) => val >= RangeMin && val <= RangeMax;
}

public static partial class MathHelper
{
    /// <summary>What two sorted lists of ranges have in common.</summary>
    public static List<RangeData> GetIntersections(IReadOnlyList<RangeData> rangeDatas0, IReadOnlyList<RangeData> rangeDatas1)
    {
        List<RangeData> shared = [];
        for (int i = 0, j = 0; i < rangeDatas0.Count && j < rangeDatas1.Count;)
        {
            var (one, other) = (rangeDatas0[i], rangeDatas1[j]);
            if (other.RangeMax >= one.RangeMin && one.RangeMax >= other.RangeMin)
                shared.Add(new RangeData(Math.Max(one.RangeMin, other.RangeMin), Math.Min(one.RangeMax, other.RangeMax)));

            if (one.RangeMax <= other.RangeMax)
                i++;

            if (other.RangeMax <= one.RangeMax)
                j++;
        }

        return shared;
    }
}

public static partial class MathUtil
{
    public static float Remap(float currentValue, float iMin, float iMax, float oMin, float oMax) => (currentValue - iMin) * (oMax - oMin) / (iMax - iMin) + oMin;
}

public static partial class CommonUtil
{
    /// <summary>
    /// How far a milestone bar is filled: a head, then for each node a marker of width <paramref name="buffer"/> with a stretch of width
    /// <paramref name="step"/> between two of them.
    /// </summary>
    public static float NormalProgress(int targetCount, int[] nodes, float head, float buffer, float step, float pre)
    {
        var node = Array.FindIndex(nodes, count => count >= targetCount);
        if (node < 0)
            return FullBar(nodes.Length, head, buffer, step) + pre;

        if (node == 0)
            return (nodes[0] == 0 ? head : head * targetCount / nodes[0]) + pre;

        var way = (targetCount - nodes[node - 1]) * step / (nodes[node] - nodes[node - 1]);
        return head + way + node * buffer + (node - 1) * step + pre;
    }

    static float FullBar(int count, float head, float buffer, float step) => count * buffer + (count - 1) * step + head;
}

public static partial class Utils
{
    /// <summary>The one source of chance, which tests seed.</summary>
    public static Random Random => GameLoop.Current.Random;

    /// <summary>Draws a key by the weights; the last key when all are 0.</summary>
    public static int RandomByWeight(Dictionary<int, int> idWeights)
    {
        var keys = idWeights.Keys.ToArray();
        if (keys.Length == 0)
            return 0;

        return idWeights.Values.Sum() <= 0 ? keys[^1] : keys[RandomByWeight([.. idWeights.Values])];
    }

    /// <summary>Draws an index by the weights; 0 when all are 0.</summary>
    public static int RandomByWeight(IReadOnlyList<int> weightList)
    {
        var drawn = Random.Next(Math.Max(1, weightList.Sum()));
        for (var i = 0; i < weightList.Count; i++)
        {
            drawn -= weightList[i];
            if (drawn < 0)
                return i;
        }

        return 0;
    }

    /// <summary>The middle between two points, moved sideways.</summary>
    public static Vector3 GetMiddlePoint(Vector3 begin, Vector3 end, float delta)
    {
        var way = end - begin;
        var across = new Vector3(-way.Y, way.X, 0);
        return (begin + end) / 2 + (across == Vector3.Zero ? across : Vector3.Normalize(across) * delta);
    }
}
