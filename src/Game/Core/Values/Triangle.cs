namespace Petalwheel.Core;

/// <summary>Three values that belong together; with ints a reward or a cost: goods, count, extra id. Two are equal only when they are the same object.</summary>
public sealed class Triangle<T1, T2, T3>(T1 v1, T2 v2, T3 v3)
{
    public T1 V1 = v1;
    public T2 V2 = v2;
    public T3 V3 = v3;

    public Triangle(T1 v1, T2 v2) : this(v1, v2, default!)
    {
    }

    public Triangle(T1 v1) : this(v1, default!, default!)
    {
    }

    public Triangle() : this(default!, default!, default!)
    {
    }

    public override string ToString() => $"{V1}:{V2}:{V3}";
}
