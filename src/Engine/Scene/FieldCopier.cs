/*
 * Turns each class into two compiled delegates, one that constructs an instance and one that
 * carries its fields over, and caches the pair by exact type. A caller makes the empty twins of a
 * whole tree first and enters them in the CopyMap; only then may Copy run, since references are
 * looked up there as fields are copied. The treatment of a field is settled in two stages: by its
 * declared type while compiling, then, where that is not enough, by the type of the value on each
 * copy. Collections and records lead back into that second stage for their contents.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Linq.Expressions;
using System.Reflection;

namespace Petalwheel.Engine;

/// <summary>Copies the fields of one class. Its work is compiled once, so that a copy costs no reflection.</summary>
sealed class FieldCopier
{
    static readonly ConcurrentDictionary<Type, FieldCopier> copiers = new();

    readonly Func<object> make;
    readonly Action<object, object, CopyMap> copy;

    FieldCopier(Type type)
    {
        // Needs a constructor without parameters, and its initialisers run for each twin, so
        // fields that are passed over keep what it set.
        make = Expression.Lambda<Func<object>>(Expression.Convert(Expression.New(type), typeof(object))).Compile();
        copy = Compile(type);
    }

    public static FieldCopier For(Type type) => copiers.GetOrAdd(type, static type => new FieldCopier(type));

    public Component Make() => (Component)make();

    public void Copy(object from, object to, CopyMap map) => copy(from, to, map);

    static Action<object, object, CopyMap> Compile(Type type)
    {
        var from = Expression.Parameter(typeof(object));
        var to = Expression.Parameter(typeof(object));
        var map = Expression.Parameter(typeof(CopyMap));
        var steps = new List<Expression>();
        // Reflection does not return private fields of base classes, so each level is asked for
        // its own. The walk stops before Component, whose state the caller sets itself.
        for (var level = type; level != typeof(object) && level != typeof(Component); level = level.BaseType!)
        {
            var source = Expression.Convert(from, level);
            var target = Expression.Convert(to, level);
            foreach (var field in level.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            {
                if (StaysBehind(field))
                    continue;

                if (CopyField(field, Expression.Field(source, field), Expression.Field(target, field), map) is { } step)
                    steps.Add(step);
            }
        }

        // Keeps the block from being empty when a class has no field to copy.
        steps.Add(Expression.Empty());
        return Expression.Lambda<Action<object, object, CopyMap>>(Expression.Block(steps), from, to, map).Compile();
    }

    static Expression? CopyField(FieldInfo field, Expression from, Expression to, Expression map)
    {
        var type = field.FieldType;
        // Tested first, so that such an object is filled in place even when its field is readonly.
        if (type.IsAssignableTo(typeof(ICopyable)))
            return Call(nameof(CopyInto), from, to, map);

        if (type.IsAssignableTo(typeof(Delegate)))
            return null;

        // A readonly field cannot be assigned, so only the contents of its list, array or
        // dictionary are replaced; others stay as constructed.
        if (field.IsInitOnly)
            return type.IsAssignableTo(typeof(IList)) || type.IsAssignableTo(typeof(IDictionary)) ? Call(nameof(Refill), from, to, map) : null;

        return Expression.Assign(to, IsPlain(type) ? from : Expression.Convert(Call(nameof(CopyValue), from, map), type));
    }

    static MethodCallExpression Call(string name, params Expression[] arguments) => Expression.Call(
        typeof(FieldCopier).GetMethod(name, BindingFlags.Static | BindingFlags.NonPublic)!,
        arguments.Select(argument => argument.Type == typeof(CopyMap) ? argument : Expression.Convert(argument, typeof(object))));

    static bool StaysBehind(FieldInfo field)
    {
        if (field.IsDefined(typeof(NotCopiedAttribute)) || field.FieldType.IsDefined(typeof(NotCopiedAttribute)))
            return true;

        // Leads from the field behind an auto-property to the attribute on the property:
        // "<Speed>k__BackingField" gives "Speed". Without a matching property the field is copied.
        var property = field.Name.StartsWith('<')
            ? field.DeclaringType!.GetProperty(field.Name[1..field.Name.IndexOf('>')], BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
            : null;
        return property?.IsDefined(typeof(NotCopiedAttribute)) == true;
    }

    /// <summary>True for what can simply be taken over.</summary>
    static bool IsPlain(Type type) => Nullable.GetUnderlyingType(type) is { } inner
        ? IsPlain(inner)
        : type == typeof(string) || (type.IsValueType && !type.IsGenericType && !type.IsDefined(typeof(RecordAttribute)));

    static void CopyInto(object? from, object? to, CopyMap map)
    {
        if (from is not null)
            ((ICopyable?)to)?.CopyFrom(from, map);
    }

    /// <summary>
    /// The order of cases matters: arrays are also ILists, and read-only lists must be caught
    /// before Refilled would try to add to them. Unmarked classes fall through and are shared.
    /// </summary>
    static object? CopyValue(object? value, CopyMap map) => value switch
    {
        null => null,
        EngineObject thing => map.Find(thing),
        Array array => CopyArray(array, map),
        IList { IsReadOnly: true } list when value.GetType().IsGenericType => CopyArray(ArrayOf(list), map),
        IList or IDictionary when value.GetType().IsGenericType => Refilled(value, map),
        Delegate => null,
        _ when value.GetType().IsDefined(typeof(RecordAttribute), true) => CopyRecord(value, map),
        _ => value,
    };

    /// <summary>A list that cannot be written, as the compiler makes it of [1, 2], cannot be made anew either.</summary>
    static Array ArrayOf(IList list)
    {
        var array = Array.CreateInstance(list.GetType().GetGenericArguments()[0], list.Count);
        list.CopyTo(array, 0);
        return array;
    }

    static object CopyArray(Array array, CopyMap map)
    {
        // The clone is shallow, which is enough for plain elements; in one dimension, others are
        // then replaced one by one.
        var copy = (Array)array.Clone();
        if (array.Rank == 1 && !IsPlain(array.GetType().GetElementType()!))
        {
            for (var i = 0; i < copy.Length; i++)
                copy.SetValue(CopyValue(array.GetValue(i), map), i);
        }

        return copy;
    }

    static object CopyRecord(object value, CopyMap map)
    {
        var type = value.GetType();
        // Records do not enter the map, so two fields holding the same record get separate copies.
        var copy = Activator.CreateInstance(type, nonPublic: true)!;
        For(type).Copy(value, copy, map);
        return copy;
    }

    static object Refilled(object from, CopyMap map)
    {
        var copy = Activator.CreateInstance(from.GetType())!;
        Refill(from, copy, map);
        return copy;
    }

    static void Refill(object? from, object? to, CopyMap map)
    {
        // If either side is null no case applies, and the target keeps its contents.
        switch (from, to)
        {
            case (Array source, Array target):
                // An array cannot grow: with 5 source and 3 target elements, the first 3 are
                // copied.
                for (var i = 0; i < Math.Min(source.Length, target.Length); i++)
                    target.SetValue(CopyValue(source.GetValue(i), map), i);
                break;
            case (IList source, IList target):
                target.Clear();
                foreach (var item in source)
                    target.Add(CopyValue(item, map));
                break;
            case (IDictionary source, IDictionary target):
                // Entries made by the constructor must go first, or an equal key would make Add
                // throw.
                target.Clear();
                foreach (DictionaryEntry entry in source)
                    target.Add(CopyValue(entry.Key, map)!, CopyValue(entry.Value, map));
                break;
        }
    }
}
