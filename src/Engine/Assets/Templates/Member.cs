/*
 * Finds the fields and properties of a type by the names that text uses for them, along with
 * delegates that read and write them. Find, NamesOf and Prepare share one static cache, which
 * MembersOf fills by calling Collect at the first question about a type. Collect goes from the
 * type up through its bases and files what qualifies under its own name and under the one that a
 * WrittenAsAttribute gives.
 */
using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Petalwheel.Engine;

/// <summary>A field or property that a text file may set. Those that the <see cref="Binder"/> fills are none.</summary>
sealed record Member(string Name, Type Type, Func<object, object?> Get, Action<object, object?> Set)
{
    static readonly ConcurrentDictionary<Type, Dictionary<string, Member>> members = new();

    /// <summary>The member of that name; "size" also finds "Size".</summary>
    public static Member? Find(Type type, string name)
    {
        var known = MembersOf(type);
        // The exact spelling wins: with a field size and a property Size, "size" gives the field.
        // Capital reads the first letter, so the name must not be empty.
        return known.GetValueOrDefault(name) ?? known.GetValueOrDefault(Capital(name));
    }

    public static IEnumerable<string> NamesOf(Type type) => MembersOf(type).Keys.Select(name => char.ToLowerInvariant(name[0]) + name[1..]);

    /// <summary>Finds them all, so that the first template that names the type need not.</summary>
    public static void Prepare(Type type)
    {
        foreach (var member in MembersOf(type).Values)
        {
            RuntimeHelpers.PrepareDelegate(member.Get);
            RuntimeHelpers.PrepareDelegate(member.Set);
        }
    }

    static string Capital(string name) => char.ToUpperInvariant(name[0]) + name[1..];

    static Dictionary<string, Member> MembersOf(Type type) => members.GetOrAdd(type, Collect);

    static Dictionary<string, Member> Collect(Type type)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var found = new Dictionary<string, Member>();
        for (var level = type; level is not null && level != typeof(object); level = level.BaseType)
        {
            foreach (var property in level.GetProperties(own))
            {
                if (IsOpen(property))
                    Add(property, MemberAccess.Of(property));
            }

            // The properties of Component are in by now; its fields stay out of reach of text.
            if (level == typeof(Component))
                break;

            foreach (var field in level.GetFields(own))
            {
                // An auto-property has a backing field named like <Size>k__BackingField; without
                // the test for '<' text could reach a property that IsOpen turned down.
                if (!field.IsInitOnly && !field.Name.StartsWith('<') && !field.IsDefined(typeof(NotCopiedAttribute)) && !field.IsDefined(typeof(BindAttribute)))
                    Add(field, new Member(field.Name, field.FieldType, field.GetValue, field.SetValue));
            }
        }

        return found;

        void Add(MemberInfo info, Member member)
        {
            // The walk starts at the most derived type and the first entry stays, so a redeclared
            // member hides the one of its base.
            found.TryAdd(member.Name, member);
            if (info.GetCustomAttribute<WrittenAsAttribute>() is { } written)
                found.TryAdd(written.Name, member);
        }
    }

    /// <summary>Whoever may read it may also write it.</summary>
    static bool IsOpen(PropertyInfo property) =>
        property.SetMethod is { } set && property.GetIndexParameters().Length == 0 && !property.IsDefined(typeof(NotCopiedAttribute)) && !property.IsDefined(typeof(BindAttribute)) &&
        (property.GetMethod is not { } get || (get.Attributes & MethodAttributes.MemberAccessMask) == (set.Attributes & MethodAttributes.MemberAccessMask));
}
