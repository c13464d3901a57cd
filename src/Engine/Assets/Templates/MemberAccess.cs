using System.Reflection;

namespace Petalwheel.Engine;

/// <summary>
/// Reads and writes a property through delegates. Reflection would make code of its own for every single property, in the frame that opens a
/// screen; this is made once for each type of value.
/// </summary>
abstract class MemberAccess
{
    public static Member Of(PropertyInfo property)
    {
        if (property.DeclaringType!.IsValueType)
            return new Member(property.Name, property.PropertyType, property.GetValue, property.SetValue);

        var access = (MemberAccess)Activator.CreateInstance(typeof(Delegates<,>).MakeGenericType(property.DeclaringType, property.PropertyType), property)!;
        return new Member(property.Name, property.PropertyType, access.Get, access.Set);
    }

    public abstract object? Get(object owner);
    public abstract void Set(object owner, object? value);

    sealed class Delegates<TOwner, TValue>(PropertyInfo property) : MemberAccess where TOwner : class
    {
        readonly Func<TOwner, TValue>? get = property.GetMethod?.CreateDelegate<Func<TOwner, TValue>>();
        readonly Action<TOwner, TValue> set = property.SetMethod!.CreateDelegate<Action<TOwner, TValue>>();

        public override object? Get(object owner) => get is null ? null : get((TOwner)owner);
        public override void Set(object owner, object? value) => set((TOwner)owner, (TValue)value!);
    }
}
