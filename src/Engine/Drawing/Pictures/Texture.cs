namespace Petalwheel.Engine;

/// <summary>
/// Pixels that the painter shows: premultiplied RGBA, rows from the top. The painter uploads the rows that changed since it last looked.
/// </summary>
public sealed class Texture
{
    /// <summary>One white pixel: plain colour.</summary>
    public static readonly Texture White = new("white", 1, 1, [255, 255, 255, 255]);

    /// <summary>One clear pixel: what is drawn with it does not show yet.</summary>
    public static readonly Texture Empty = new("empty", 1, 1, [0, 0, 0, 0]);

    /// <summary>What is on the stage when this is drawn, small and soft. A painter without that shows the one dark pixel.</summary>
    public static readonly Texture Stage = new("stage", 1, 1, [0x2B, 0x15, 0x26, 255]);

    public Texture(string name, int width, int height) : this(name, width, height, new byte[width * height * 4])
    {
    }

    /// <param name="copies">How many copies of the picture, each half as large as the one before, lie one after the other in the pixels.</param>
    public Texture(string name, int width, int height, byte[] pixels, int copies = 1)
    {
        if (pixels.Length != SmallerCopies.PixelsOf(width, height, copies) * 4)
            throw new ArgumentException($"{name}: {width} x {height} pixels are not {pixels.Length} bytes");

        (Name, Width, Height, Pixels, Copies, ChangedTo) = (name, width, height, pixels, copies, height);
    }

    public string Name { get; }
    public int Width { get; }
    public int Height { get; }

    /// <summary>The pixels are only needed until the painter has them.</summary>
    public bool IsPassing { get; init; }

    /// <summary>Empty once a passing texture has been uploaded.</summary>
    public byte[] Pixels { get; private set; }

    /// <summary>More than one for a picture that is shown much smaller than it is.</summary>
    public int Copies { get; }

    /// <summary>Rows that changed since the painter last uploaded: from <see cref="ChangedFrom"/> up to, not including, <see cref="ChangedTo"/>.</summary>
    public int ChangedFrom { get; private set; }
    public int ChangedTo { get; private set; }

    /// <summary>Nobody shows it any more: the painter forgets it. Those that all share are never dropped.</summary>
    public bool IsDropped { get; private set; }

    /// <summary>The painter that holds a copy, and its handle for it.</summary>
    public object? Painter { get; private set; }
    public uint Handle { get; private set; }

    public void MarkChanged(int fromRow, int toRow)
    {
        (ChangedFrom, ChangedTo) = ChangedFrom == ChangedTo ? (fromRow, toRow) : (Math.Min(ChangedFrom, fromRow), Math.Max(ChangedTo, toRow));
    }

    public void MarkUploaded(object painter, uint handle)
    {
        (Painter, Handle, ChangedFrom, ChangedTo) = (painter, handle, 0, 0);
        if (IsPassing)
            Pixels = [];
    }

    public void Drop() => IsDropped = this != White && this != Empty;

    public override string ToString() => $"{Name} {Width} x {Height}";
}
