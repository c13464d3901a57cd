/*
 * Maps plain class names and tags to component types. Add fills the dictionary, from a whole
 * assembly or from single types, and Find and Names read it.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Petalwheel.Engine;

/// <summary>The component classes that templates may name, by their plain names.</summary>
public sealed class ClassBook
{
    /// <summary>
    /// Shared by all books, so that a second book does not scan the same assembly again.
    /// </summary>
    static readonly ConcurrentDictionary<Assembly, Type[]> known = new();

    readonly Dictionary<string, Type> classes = [];

    public ClassBook() => Add(typeof(ClassBook).Assembly);

    public IEnumerable<string> Names => classes.Keys;

    /// <summary>Takes in all component classes of a program part.</summary>
    public void Add(Assembly assembly) => Add(known.GetOrAdd(assembly, static assembly =>
        [.. assembly.GetTypes().Where(type => type.IsAssignableTo(typeof(Component)) && !type.IsNested && !type.IsGenericTypeDefinition)]));

    public void Add(params ReadOnlySpan<Type> types)
    {
        foreach (var type in types)
        {
            // The last type added under a name or tag takes the entry, so the order of Add calls
            // decides between two of the same name.
            classes[type.Name] = type;
            if (type.GetCustomAttribute<MakesObjectAttribute>(inherit: false) is { Tag: { } tag })
                classes[tag] = type;
        }
    }

    public Type? Find(string name) => classes.GetValueOrDefault(name);
}
