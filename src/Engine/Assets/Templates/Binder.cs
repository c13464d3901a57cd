using System.Collections.Concurrent;
using System.Reflection;

namespace Petalwheel.Engine;

/// <summary>
/// Fills this field with the child at a path below the component's object, or with a component on it: the field's type decides.
/// A missing child is an error, unless the field may be null.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class BindAttribute(string path = "") : Attribute
{
    public string Path => path;
}

/// <summary>Fills the fields marked with <see cref="BindAttribute"/>.</summary>
static class Binder
{
    static readonly ConcurrentDictionary<Type, Bond[]> bonds = new();

    /// <summary>Finds what is to be filled in a class, so that its first object need not wait for that.</summary>
    internal static void Prepare(Type type) => BondsOf(type);

    internal static void Fill(object target, SceneObject root, Action<string> report)
    {
        foreach (var bond in BondsOf(target.GetType()))
        {
            var child = bond.Path == "" ? root : root.Child(bond.Path);
            var part = child?.PartOf(bond.Type);
            bond.Set(target, part);
            if (part is not null || bond.MayBeMissing)
                continue;

            report(child is null
                ? $"{bond.Name} needs '{bond.Path}', which is not there{Spelling.Hint(bond.Path, PathsBelow(root))}"
                : $"{bond.Name} needs a {bond.Type.Name} on '{bond.Path}', which has {string.Join(", ", child.Components.Select(one => one.GetType().Name).DefaultIfEmpty("nothing"))}");
        }
    }

    /// <summary>The object itself, its place, or the first component of this kind.</summary>
    internal static object? PartOf(this SceneObject thing, Type type) =>
        type == typeof(SceneObject) ? thing :
        type.IsAssignableTo(typeof(Place)) ? type.IsInstanceOfType(thing.Place) ? thing.Place : null :
        thing.Get(type);

    internal static IEnumerable<string> PathsBelow(SceneObject thing, string start = "") =>
        thing.Children.SelectMany(child => PathsBelow(child, $"{start}{child.Name}/").Prepend(start + child.Name));

    static Bond[] BondsOf(Type type) => bonds.GetOrAdd(type, FindBonds);

    static Bond[] FindBonds(Type type)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var found = new List<Bond>();
        var nullability = new NullabilityInfoContext();
        for (var level = type; level is not null && level != typeof(object) && level != typeof(Component); level = level.BaseType)
        {
            foreach (var field in level.GetFields(own))
            {
                if (field.GetCustomAttribute<BindAttribute>() is { } bind)
                    found.Add(new Bond($"{type.Name}.{field.Name}", bind.Path, field.FieldType, nullability.Create(field).ReadState == NullabilityState.Nullable, field.SetValue));
            }

            foreach (var property in level.GetProperties(own))
            {
                if (property.GetCustomAttribute<BindAttribute>() is { } bind)
                    found.Add(new Bond($"{type.Name}.{property.Name}", bind.Path, property.PropertyType, nullability.Create(property).ReadState == NullabilityState.Nullable, property.SetValue));
            }
        }

        return [.. found];
    }

    sealed record Bond(string Name, string Path, Type Type, bool MayBeMissing, Action<object, object?> Set);
}
