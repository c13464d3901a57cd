namespace Petalwheel.Engine;

/// <summary>Fades everything below its object as one picture, and decides whether the player may use it.</summary>
public sealed class GroupFade : Component, IGate
{
    public float Alpha { get; set => field = float.IsNaN(value) ? field : Math.Clamp(value, 0, 1); } = 1;

    /// <summary>Off, no button below it answers. Touches are caught as before.</summary>
    public bool Clickable { get; set; } = true;

    bool IGate.IsOpen => Clickable;
}
