using System.Collections.Concurrent;
using System.Reflection;

namespace Petalwheel.Engine;

/// <summary>
/// In a template the tag of this component makes an object that carries it, instead of being a part of the object around it.
/// Derived classes do the same under their own names, unless a tag is given: then only that tag does, and its attribute "class" names the derived one.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class MakesObjectAttribute(string? tag = null) : Attribute
{
    static readonly ConcurrentDictionary<Type, MakesObjectAttribute?> known = new();

    public string? Tag => tag;

    /// <summary>The object is a rectangle on the canvas that fills the one it is put into.</summary>
    public bool FillsCanvas { get; init; }

    /// <summary>Copies wait, switched off, until someone shows them.</summary>
    public bool StartsOff { get; init; }

    /// <summary>That of a class or of one that it is derived from.</summary>
    internal static MakesObjectAttribute? Of(Type type) => known.GetOrAdd(type, static type => type.GetCustomAttribute<MakesObjectAttribute>());
}

/// <summary>A short name under which templates know a field or property.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class WrittenAsAttribute(string name) : Attribute
{
    public string Name => name;
}
