using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>The actor hangs from another object and keeps its place as seen from there.</summary>
public sealed class SetParent : TimelineItem, IActorItem, ISerializeObjectField
{
    public SceneObject? parent;

    /// <summary>It stands exactly at the parent instead.</summary>
    public bool fits;

    string[] ISerializeObjectField.ScenePaths { get; set; } = [];
    SceneObject? ISerializeObjectField.Target { get => parent; set => parent = value; }

    protected internal override void Trigger()
    {
        if (!parent.Exists())
            return;

        Actor.SetParent(parent, keepWorldPlace: false);
        if (fits)
            (Actor.Place.LocalPosition, Actor.Place.LocalTurn, Actor.Place.LocalScale) = (Vector3.Zero, Vector3.Zero, Vector3.One);
    }
}
