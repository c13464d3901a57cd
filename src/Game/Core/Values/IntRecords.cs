/*
 * Holds small groups of two to seven ints in mutable public fields. Int2 alone overrides equality
 * and hashing, so that separate pairs with the same numbers find the same dictionary entry; the
 * wider classes compare by reference. The shorter constructors set the fields they leave out to 0.
 */
namespace Petalwheel.Core;

/// <summary>A pair that compares by its values, so that it can be a key.</summary>
public class Int2(int f1, int f2)
{
    public int field1 = f1, field2 = f2;

    public Int2() : this(0, 0)
    {
    }

    /// <summary>The first part of the second; the largest number when that is 0.</summary>
    public float DivFloat() => field2 == 0 ? float.MaxValue : (float)field1 / field2;

    /// <summary>
    /// Needs a pair that is not null; the overload for objects tests the type first and answers
    /// false for null.
    /// </summary>
    public bool Equals(Int2 other) => field1 == other.field1 && field2 == other.field2;

    public override bool Equals(object? obj) => obj is Int2 other && Equals(other);

    /// <summary>
    /// Changing a field while the pair is a key leaves it filed under its old hash. Order counts:
    /// (1, 2) gives 397 ^ 2 = 399, (2, 1) gives 794 ^ 1 = 795.
    /// </summary>
    public override int GetHashCode() => unchecked(field1 * 397) ^ field2;

    public override string ToString() => $"field1: {field1}, field2: {field2}";
}

public class Int3(int f1, int f2, int f3)
{
    public int field1 = f1, field2 = f2, field3 = f3;

    public Int3(int field1, int field2) : this(field1, field2, 0)
    {
    }

    public Int3(int field1) : this(field1, 0, 0)
    {
    }

    public Int3() : this(0, 0, 0)
    {
    }

    public override string ToString() => $"field1: {field1}, field2: {field2}, field3: {field3}";
}

public class Int4(int f1, int f2, int f3, int f4)
{
    public int field1 = f1, field2 = f2, field3 = f3, field4 = f4;

    public Int4(int f1, int f2) : this(f1, f2, 0, 0)
    {
    }
}

public class Int5(int f1, int f2, int f3, int f4, int f5)
{
    public int field1 = f1, field2 = f2, field3 = f3, field4 = f4, field5 = f5;
}

public class Int6(int f1, int f2, int f3, int f4, int f5, int f6)
{
    public int field1 = f1, field2 = f2, field3 = f3, field4 = f4, field5 = f5, field6 = f6;
}

public class Int7(int f1, int f2, int f3, int f4, int f5, int f6, int f7)
{
    public int field1 = f1, field2 = f2, field3 = f3, field4 = f4, field5 = f5, field6 = f6, field7 = f7;
}
