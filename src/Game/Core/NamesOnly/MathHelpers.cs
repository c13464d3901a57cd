// The game itself calls nothing in this folder: it stays for its names. Each summary tells what to use instead.

using System.Numerics;
using System.Security.Cryptography;

namespace Petalwheel.Core;

/// <summary>An upright box in the world.</summary>
public readonly record struct Bounds(Vector3 Center, Vector3 Size);

/// <summary>See <see cref="BitOperations"/>.</summary>
public static partial class MathHelper
{
    /// <summary>How many halvings bring a number to 0.</summary>
    public static int GetBitCount(long x) => x <= 0 ? 0 : 64 - BitOperations.LeadingZeroCount((ulong)x);
}

public static partial class MathUtil
{
    public static float Remap01(float currentValue, float iMin, float iMax) => Remap(currentValue, iMin, iMax, 0, 1);

    /// <summary>Flat in at least one direction.</summary>
    public static bool IsBoundsInvalide(Bounds bounds)
    {
        const float least = 1e-6f;
        var size = Vector3.Abs(bounds.Size);
        return size.X < least || size.Y < least || size.Z < least;
    }
}

/// <summary>Bars are filled by <see cref="NormalProgress"/>, and things move along a <see cref="Course"/>.</summary>
public static partial class CommonUtil
{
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
}

/// <summary>Chance comes from <see cref="Random"/>, which tests seed.</summary>
public static partial class Utils
{
    public static int GetRandomSeed() => BitConverter.ToInt32(RandomNumberGenerator.GetBytes(4));

    /// <summary>The whole numbers from one to another in random order.</summary>
    public static List<int> GetRandomList(int beginInt, int endInt)
    {
        List<int> numbers = [.. Enumerable.Range(beginInt, Math.Max(0, endInt - beginInt + 1))];
        numbers.Shuffle();
        return numbers;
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
