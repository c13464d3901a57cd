namespace Petalwheel.Engine;

/// <summary>Something that the player can use: it answers to the pointer, sinks when it is pressed, and can be greyed.</summary>
public abstract class Control : Component
{
    /// <summary>Whether the player may use it. Its look stays as it is.</summary>
    public bool Clickable { get; set; } = true;

    /// <summary>Drawn in the tones of what cannot be used now. It can still be clickable, to tell why.</summary>
    public bool Greyed { get; set; }

    /// <summary>What sinks when it is pressed; without one the whole object does.</summary>
    public Graphic? Target { get; set; }
}
