using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>A shadow straight below a picture: how far down it falls, how soft it is (one standard deviation) and how strong, 0 to 1.</summary>
public readonly record struct SoftShadow(float Drop, float Softness, float Strength)
{
    public static readonly Color Plum = Color.Parse("#4A2440");

    /// <summary>How far it can be seen from the picture's edge.</summary>
    public float Reach => Strength > 0 ? Softness * 2.6f : 0;
}

/// <summary>A picture as it is stored, SVG, PNG or WebP, and how it is brought onto the stage.</summary>
/// <param name="Name">What its sprite is called.</param>
/// <param name="Place">Where it comes from, for messages.</param>
/// <param name="Open">Gives the content anew each time, on any thread.</param>
public sealed record PictureFile(string Name, string Place, Func<Stream> Open)
{
    public static PictureFile At(string file) => new(Path.GetFileNameWithoutExtension(file), file, () => File.OpenRead(file));

    /// <summary>A picture that is not on the disk: one that came through the network, or that the game took.</summary>
    public static PictureFile Of(string name, byte[] content) => new(name, name, () => new MemoryStream(content, writable: false));

    public bool IsVector { get; init; } = Place.EndsWith(".svg", StringComparison.OrdinalIgnoreCase);

    /// <summary>A drawing that is as large and sooner open, such as the whole one of which it shows a group.</summary>
    public PictureFile? MeasuredBy { get; init; }

    /// <summary>Cut off from each side, in the file's own units.</summary>
    public Borders Crop { get; init; }

    /// <summary>Size on the stage; without it one unit of the file (a pixel, where it has pixels) is one stage unit.</summary>
    public Vector2? Size { get; init; }

    public Borders Borders { get; init; }
    public SoftShadow Shadow { get; init; }
    public Color Tint { get; init; } = Color.White;

    /// <summary>Art that a camera comes near to and goes away from: it has enough pixels for the nearest view, and smaller copies of itself.</summary>
    public bool IsZoomed { get; init; }

    /// <summary>It is drawn on a grid that bends, and has to stay in one piece.</summary>
    public bool IsBent { get; init; }

    /// <summary>A small thing on a large canvas: only what can be seen is kept.</summary>
    public bool IsTrimmed { get; init; }
}
