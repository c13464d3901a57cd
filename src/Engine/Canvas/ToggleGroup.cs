namespace Petalwheel.Engine;

/// <summary>Of its toggles at most one is on.</summary>
public sealed class ToggleGroup : Component
{
    /// <summary>A click on the one that is on switches it off.</summary>
    public bool MayBeNone { get; set; }
}
