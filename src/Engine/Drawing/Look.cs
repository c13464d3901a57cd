namespace Petalwheel.Engine;

/// <summary>How a picture's colours are changed while it is drawn. Looks that only do what stands here cost nothing and share a batch with everything else.</summary>
public class Look(string name)
{
    public string Name { get; } = name;

    /// <summary>Multiplied with the colours; below 1 it darkens.</summary>
    public Color Tint { get; set; } = Color.White;

    /// <summary>0 leaves the colours, 1 takes them away.</summary>
    public float Grey { get; set; }

    /// <summary>0 leaves the colours, 1 is white.</summary>
    public float Flash { get; set; }

    /// <summary>It dims what lies below by its own colours instead of covering it. Needs a batch of its own.</summary>
    public bool Multiplies { get; set; }

    /// <summary>0 covers what lies below, 1 adds its light to it.</summary>
    public float Glow { get; set; }

    public override string ToString() => Name;
}
