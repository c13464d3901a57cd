using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>Distances from the four sides of a picture, in stage units.</summary>
public readonly record struct Borders(float Left, float Top, float Right, float Bottom)
{
    public bool IsEmpty => this == default;
}

/// <summary>A picture with its size on the stage. Its pixels may follow a few frames later, and come again after they have made room for others.</summary>
public sealed class Sprite(string name, Vector2 size, Texture texture, Borders borders = default)
{
    /// <summary>A filled rectangle, to be coloured by whoever draws it.</summary>
    public static readonly Sprite Plain = new("plain", new Vector2(100), Texture.White);

    /// <summary>The file's own name, without folders and ending.</summary>
    public string Name { get; } = name;

    /// <summary>In stage units.</summary>
    public Vector2 Size { get; } = size;

    /// <summary>What keeps its shape when the picture is stretched.</summary>
    public Borders Borders { get; } = borders;

    /// <summary>The first one, if it has several.</summary>
    public Texture Texture { get; private set; } = texture;

    /// <summary>None as long as <see cref="Texture"/> is all there is.</summary>
    internal PicturePiece[] Pieces { get; private set; } = [];

    /// <summary>Where the picture lies in the texture, 0 to 1: left, top, right, bottom.</summary>
    public Vector4 Frame { get; internal set; } = new(0, 0, 1, 1);

    /// <summary>What is drawn around the frame: a clear pixel, so that the edges stay smooth when the picture turns, and its shadow.</summary>
    public Borders Rim { get; internal set; }

    /// <summary>Asks for its pixels, as drawing it does. False as long as there is nothing to see of it.</summary>
    public bool IsReady
    {
        get
        {
            Slot?.MarkDrawn();
            return !IsMissing;
        }
    }

    /// <summary>Its first pixels are being made, and there is nothing to see of it. Does not ask for them.</summary>
    internal bool IsMissing => Slot is { IsWaiting: true, Scale: 0 };

    /// <summary>Where there is something to see, for one that no file tells it of.</summary>
    public AlphaMap? Alphas { get; init; }

    internal PictureSlot? Slot { get; init; }

    internal long Bytes
    {
        get
        {
            var bytes = 0L;
            foreach (var piece in Pieces)
                bytes += piece.Texture.Bytes;

            return bytes;
        }
    }

    /// <summary>Takes other pixels, or none, and lets go of the former ones.</summary>
    internal void Show(PicturePiece[] pieces)
    {
        foreach (var piece in Pieces)
            piece.Texture.Drop();

        (Pieces, Texture) = (pieces, pieces is [var first, ..] ? first.Texture : Texture.Empty);
    }

    /// <summary>Asks for its pixels, as drawing it at this scale does. True as long as they are made beside the frame, and all that depends on them can wait.</summary>
    internal bool IsOnItsWay(float pixelsPerUnit)
    {
        Slot?.MarkDrawn(pixelsPerUnit);
        return Slot is { IsWaiting: true, HasAlpha: false };
    }

    /// <summary>How much there is to see at a point, from 0, 0 lower left to 1, 1 upper right; coarse, for touches.</summary>
    public float AlphaAt(Vector2 at) => (Slot?.Alpha ?? Alphas)?.At(at) ?? 1;

    public override string ToString() => Name;
}
