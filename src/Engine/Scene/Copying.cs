using System.Diagnostics.CodeAnalysis;

namespace Petalwheel.Engine;

/// <summary>State that a copied component does not take along: what is running, cached or lent.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class NotCopiedAttribute : Attribute;

/// <summary>A plain class or struct that belongs to the component that holds it: copies get their own, with references aimed at the copied tree.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class RecordAttribute : Attribute;

/// <summary>An object inside a component that knows itself how it is copied, such as a signal or a text layout.</summary>
public interface ICopyable
{
    void CopyFrom(object original, CopyMap map);
}

/// <summary>Leads from the objects of a tree to those of its copy. What lies outside the tree leads to itself.</summary>
public sealed class CopyMap
{
    readonly Dictionary<EngineObject, EngineObject> copies = [];

    [return: NotNullIfNotNull(nameof(original))]
    public T? Find<T>(T? original) where T : EngineObject =>
        original is not null && copies.TryGetValue(original, out var copy) ? (T)copy : original;

    internal void Add(EngineObject original, EngineObject copy) => copies.Add(original, copy);
}
