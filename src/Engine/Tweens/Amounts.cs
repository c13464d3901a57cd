/*
 * Carries one to four numbers as doubles, so that the same arithmetic serves single values,
 * vectors and colours. Vectors come in through the constructors, with the parts they lack left at
 * 0, and go out through the As properties, which narrow to float.
 */
using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>Up to four numbers that change together: a place, a size, a colour.</summary>
public readonly record struct Amounts(double A, double B = 0, double C = 0, double D = 0)
{
    public Amounts(Vector2 value) : this(value.X, value.Y)
    {
    }

    public Amounts(Vector3 value) : this(value.X, value.Y, value.Z)
    {
    }

    public Amounts(Vector4 value) : this(value.X, value.Y, value.Z, value.W)
    {
    }

    /// <summary>
    /// Parts left at 0 add nothing, so (3, 4) from a Vector2 gives 5.
    /// </summary>
    public double Length => Math.Sqrt(A * A + B * B + C * C + D * D);
    public Vector2 AsVector2 => new((float)A, (float)B);
    public Vector3 AsVector3 => new((float)A, (float)B, (float)C);
    public Vector4 AsVector4 => new((float)A, (float)B, (float)C, (float)D);

    public static Amounts operator +(Amounts one, Amounts other) => new(one.A + other.A, one.B + other.B, one.C + other.C, one.D + other.D);
    public static Amounts operator -(Amounts one, Amounts other) => new(one.A - other.A, one.B - other.B, one.C - other.C, one.D - other.D);
    public static Amounts operator *(Amounts one, double by) => new(one.A * by, one.B * by, one.C * by, one.D * by);

    /// <summary>Exact at both ends.</summary>
    public static Amounts Between(Amounts from, Amounts to, double share) => share == 1 ? to : from + (to - from) * share;

    /// <summary>
    /// Math.Round takes halves to the even neighbour: 2.5 becomes 2, 3.5 becomes 4.
    /// </summary>
    public Amounts Rounded() => new(Math.Round(A), Math.Round(B), Math.Round(C), Math.Round(D));
}
