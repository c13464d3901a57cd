/*
 * Plain groups of two to seven floats, each filled by its constructor and open to change
 * afterwards.
 */
namespace Petalwheel.Core;

/// <summary>
/// Being a class, it is shared by reference: a change through one variable shows in the others, and
/// two objects with equal numbers are not equal.
/// </summary>
public class Float2(float f1, float f2)
{
    public float field1 = f1, field2 = f2;
}

public class Float3(float f1, float f2, float f3)
{
    public float field1 = f1, field2 = f2, field3 = f3;
}

public class Float4(float f1, float f2, float f3, float f4)
{
    public float field1 = f1, field2 = f2, field3 = f3, field4 = f4;
}

public class Float5(float f1, float f2, float f3, float f4, float f5)
{
    public float field1 = f1, field2 = f2, field3 = f3, field4 = f4, field5 = f5;
}

public class Float6(float f1, float f2, float f3, float f4, float f5, float f6)
{
    public float field1 = f1, field2 = f2, field3 = f3, field4 = f4, field5 = f5, field6 = f6;
}

public class Float7(float f1, float f2, float f3, float f4, float f5, float f6, float f7)
{
    public float field1 = f1, field2 = f2, field3 = f3, field4 = f4, field5 = f5, field6 = f6, field7 = f7;
}
