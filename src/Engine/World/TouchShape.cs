using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>
/// Lets a thing of the world be touched: where something is to be seen of it and of what hangs below, or inside an outline of its own.
/// </summary>
public sealed class TouchShape : Component
{
    [NotCopied] Visual[] visuals = [];
    [NotCopied] Place? ground;
    [NotCopied] long treeVersion = -1;

    /// <summary>Corners in its own space. Four make a box; one with a radius makes a circle, two make a capsule.</summary>
    public Vector2[] Outline { get; set; } = [];

    /// <summary>How far around the outline a touch still counts.</summary>
    public float Radius { get; set; }

    /// <summary>The outline lies on the ground, its second numbers leading away from the viewer, instead of standing upright.</summary>
    public bool LiesFlat { get; set; }

    protected internal override void OnEnabled() => Loop.Touchables.Add(this);

    protected internal override void OnDisabled() => Loop.Touchables.Remove(this);

    internal bool IsMetAt(Vector2 screen, ViewCamera camera)
    {
        LookAround();
        if (Outline.Length > 0)
            return Outlines.Distance(Outline, OwnPoint(screen, camera)) <= Radius;

        foreach (var visual in visuals)
        {
            if (visual is { IsRunning: true, Color.A: > 0 } && visual.IsMetAt(PointOn(visual.Place, screen, camera)))
                return true;
        }

        return false;
    }

    /// <summary>Whether it is drawn over another one.</summary>
    internal bool IsBefore(TouchShape other, Vector3 ahead)
    {
        var (mine, its) = (Layer, other.Layer);
        if (mine != its)
            return mine.CompareTo(its) > 0;

        var nearer = Vector3.Dot(other.ground!.Position - ground!.Position, ahead);
        return nearer == 0 ? ActivationNumber > other.ActivationNumber : nearer > 0;
    }

    (SortingLayer, int) Layer => visuals.Length > 0 ? (visuals[0].SortingLayer, visuals[0].SortingOrder) : default;

    Vector2 OwnPoint(Vector2 screen, ViewCamera camera)
    {
        if (!LiesFlat)
            return PointOn(Place, screen, camera);

        var point = Place.FromWorldPoint(camera.ToGround(screen, Place.Position.Y));
        return new Vector2(point.X, point.Z);
    }

    static Vector2 PointOn(Place card, Vector2 screen, ViewCamera camera) =>
        Matrix3x2.Invert(camera.ToCard(card), out var fromScreen) ? Vector2.Transform(screen, fromScreen) : new Vector2(float.NaN);

    void LookAround()
    {
        if (treeVersion == Loop.TreeVersion)
            return;

        treeVersion = Loop.TreeVersion;
        visuals = [.. Object.GetAllBelow<Visual>()];
        if (visuals.Length == 0 && Object.GetAbove<Visual>() is { } above)
            visuals = [above];

        ground = Object.GetAbove<GroundPoint>()?.Place ?? (visuals.Length > 0 ? visuals[0].Place : Place);
    }
}
