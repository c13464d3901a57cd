using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>Everything in the world that answers to touches.</summary>
public sealed class Touchables
{
    readonly GameLoop loop;
    readonly List<TouchShape> shapes = [];

    internal Touchables(GameLoop owner) => loop = owner;

    /// <summary>Leaves only these, while something special is going on.</summary>
    public Predicate<TouchShape>? Only { get; set; }

    /// <summary>The foremost one at a point of the stage, as the main camera sees it.</summary>
    public TouchShape? At(Vector2 screen)
    {
        if (loop.Visuals.MainCamera is not { } camera)
            return null;

        TouchShape? top = null;
        var ahead = Visuals.GroundAhead(camera);
        foreach (var shape in shapes)
        {
            if (Only?.Invoke(shape) != false && (camera.Layers >> shape.Object.RenderLayer & 1) != 0 && shape.IsMetAt(screen, camera) && (top is null || shape.IsBefore(top, ahead)))
                top = shape;
        }

        return top;
    }

    internal void Add(TouchShape shape) => shapes.Add(shape);

    internal void Remove(TouchShape shape) => shapes.Remove(shape);
}
