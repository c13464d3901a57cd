namespace Petalwheel.Engine;

/// <summary>Draws its object and all below it above or below the rest of the canvas, which has the order 0 in the default layer.</summary>
public sealed class DrawOrder : Component
{
    public SortingLayer SortingLayer { get; set; }
    public int SortingOrder { get; set; }

    /// <summary>Off, touches pass through everything below it.</summary>
    public bool TakesTouches { get; set; } = true;
}
