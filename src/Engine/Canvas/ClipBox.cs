namespace Petalwheel.Engine;

/// <summary>What lies below its object is seen and touched only inside its rectangle.</summary>
public sealed class ClipBox : Component
{
    /// <summary>Of the corners.</summary>
    public float Radius { get; set; }
}
