using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>The parts of a picture that keep their shape when it is stretched, in stage units from each side.</summary>
public readonly record struct Borders(float Left, float Top, float Right, float Bottom)
{
    public bool IsEmpty => this == default;
}

/// <summary>A picture with its size on the stage. Its pixels may follow a few frames later.</summary>
public sealed class Sprite(string name, Vector2 size, Texture texture, Borders borders = default)
{
    /// <summary>A filled rectangle, to be coloured by whoever draws it.</summary>
    public static readonly Sprite Plain = new("plain", new Vector2(100), Texture.White);

    /// <summary>The file's own name, without folders and ending.</summary>
    public string Name { get; } = name;

    /// <summary>In stage units.</summary>
    public Vector2 Size { get; } = size;

    public Borders Borders { get; } = borders;

    public Texture Texture { get; internal set; } = texture;

    /// <summary>Where the picture lies in the texture, 0 to 1: left, top, right, bottom.</summary>
    public Vector4 Frame { get; internal set; } = new(0, 0, 1, 1);

    /// <summary>Clear pixels around the frame that are drawn too, in stage units: they keep the edges smooth when the picture turns.</summary>
    public float Rim { get; internal set; }

    public override string ToString() => Name;
}
