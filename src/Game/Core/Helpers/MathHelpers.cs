using System.Numerics;
using System.Security.Cryptography;

namespace Petalwheel.Core;

/// <summary>A stretch of numbers. Lists of them are sorted and do not overlap.</summary>
public readonly record struct RangeData(float RangeMin, float RangeMax)
{
    public bool IsBetweenRange(float val) => val >= RangeMin && val <= RangeMax;
}

/// <summary>An upright box in the world.</summary>
public readonly record struct Bounds(Vector3 Center, Vector3 Size);

public static class MathHelper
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

    /// <summary>How many halvings bring a number to 0.</summary>
    public static int GetBitCount(long x) => x <= 0 ? 0 : 64 - BitOperations.LeadingZeroCount((ulong)x);
}

public static class MathUtil
{
    public static float Remap(float currentValue, float iMin, float iMax, float oMin, float oMax) => (currentValue - iMin) * (oMax - oMin) / (iMax - iMin) + oMin;

    public static float Remap01(float currentValue, float iMin, float iMax) => Remap(currentValue, iMin, iMax, 0, 1);

    /// <summary>Flat in at least one direction.</summary>
    public static bool IsBoundsInvalide(Bounds bounds)
    {
        const float least = 1e-6f;
        var size = Vector3.Abs(bounds.Size);
        return size.X < least || size.Y < least || size.Z < least;
    }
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

    /// <summary>The same, over the marker once its node is reached, and where the marker ends.</summary>
    public static Float2 NormalProgressToFloat2(int targetCount, int[] nodes, float head, float buffer, float step, float pre)
    {
        var fill = NormalProgress(targetCount, nodes, head, buffer, step, pre);
        var node = Array.FindIndex(nodes, count => count >= targetCount);
        return node < 0
            ? new Float2(fill, fill)
            : new Float2(nodes[node] == targetCount ? fill + buffer : fill, node * step + head + (node + 1) * buffer);
    }

    /// <summary>A soft curve that leans towards the second point.</summary>
    public static Vector3[] GetBezierCurveWithThreePoints(int vertexCount, Vector3 point_1, Vector3 point_2, Vector3 point_3)
    {
        List<Vector3> curve = [];
        for (var t = 0f; t <= 1; t += 1f / vertexCount)
            curve.Add(Vector3.Lerp(Vector3.Lerp(point_1, point_2, t), Vector3.Lerp(point_2, point_3, t), t));

        return [.. curve, point_3];
    }

    static float FullBar(int count, float head, float buffer, float step) => count * buffer + (count - 1) * step + head;
}

public static partial class Utils
{
    /// <summary>The one source of chance, which tests seed.</summary>
    public static Random Random => GameLoop.Current.Random;

    public static int GetRandomSeed() => BitConverter.ToInt32(RandomNumberGenerator.GetBytes(4));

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

    /// <summary>The whole numbers from one to another in random order.</summary>
    public static List<int> GetRandomList(int beginInt, int endInt)
    {
        List<int> numbers = [.. Enumerable.Range(beginInt, Math.Max(0, endInt - beginInt + 1))];
        numbers.Shuffle();
        return numbers;
    }

    /// <summary>The middle between two points, moved sideways.</summary>
    public static Vector3 GetMiddlePoint(Vector3 begin, Vector3 end, float delta)
    {
        var way = end - begin;
        var across = new Vector3(-way.Y, way.X, 0);
        return (begin + end) / 2 + (across == Vector3.Zero ? across : Vector3.Normalize(across) * delta);
    }

    /// <summary>A point on the way, moved along the way's direction turned by an angle.</summary>
    public static Vector3 GetMiddlePointByDir(Vector3 start, Vector3 end, float ratio, float offset, float angle)
    {
        var way = end - start;
        var direction = way == Vector3.Zero ? way : Vector3.Transform(Vector3.Normalize(way), Matrix4x4.CreateRotationZ(-angle * MathF.PI / 180));
        return start + way * ratio + direction * offset;
    }

    /// <summary>Turns a building to the nearest quarter.</summary>
    public static void AmendBuildingRotation(Place building)
    {
        var turn = building.LocalTurn;
        var degrees = (turn.Y % 360 + 360) % 360;
        building.LocalTurn = turn with { Y = degrees switch { <= 45 => 0, <= 135 => 90, <= 225 => 180, <= 315 => 270, _ => 0 } };
    }
}
