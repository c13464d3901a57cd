using System.Collections.Concurrent;
using System.Reflection;

namespace Petalwheel.Engine;

/// <summary>The component classes that templates may name, by their plain names.</summary>
public sealed class ClassBook
{
    static readonly ConcurrentDictionary<Assembly, Type[]> known = new();

    readonly Dictionary<string, Type> classes = [];
    readonly HashSet<Assembly> assemblies = [];

    public ClassBook() => Add(typeof(ClassBook).Assembly);

    public IEnumerable<string> Names => classes.Keys;

    /// <summary>Takes in all classes of a program part.</summary>
    public void Add(Assembly assembly)
    {
        assemblies.Add(assembly);
        foreach (var type in TypesOf(assembly))
        {
            if (type.IsAssignableTo(typeof(Component)) && !type.IsNested)
                Add(type);
        }
    }

    public void Add(params ReadOnlySpan<Type> types)
    {
        foreach (var type in types)
        {
            classes[type.Name] = type;
            if (type.GetCustomAttribute<MakesObjectAttribute>(inherit: false) is { Tag: { } tag })
                classes[tag] = type;
        }
    }

    /// <summary>
    /// Makes ready, on a thread that nobody waits for, what the first use of each class needs: its code, and what copies it. Else the first
    /// opening of a screen would take many times as long as the second.
    /// </summary>
    public Thread PrepareBeside()
    {
        var own = assemblies.ToArray();
        var thread = new Thread(() => GameLoop.Guard(null, () => ClassPreparation.Run(own))) { IsBackground = true, Name = "classes", Priority = ThreadPriority.Lowest };
        thread.Start();
        return thread;
    }

    public Type? Find(string name) => classes.GetValueOrDefault(name);

    /// <summary>The class whose tag makes an object; none when the tag is a part of the object around it.</summary>
    internal Type? FindObject(string tag) => Find(tag) is { } type && MakesObjectAttribute.Of(type) is { } mark && (mark.Tag ?? tag) == tag ? type : null;

    /// <summary>The class of that name, component or not, that is of this kind.</summary>
    internal Type? FindKind(Type kind, string name) =>
        assemblies.SelectMany(TypesOf).FirstOrDefault(type => type.Name == name && type.IsAssignableTo(kind) && !type.IsAbstract);

    static Type[] TypesOf(Assembly assembly) => known.GetOrAdd(assembly, static assembly => [.. assembly.GetTypes().Where(type => !type.IsGenericTypeDefinition)]);
}
