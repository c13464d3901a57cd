namespace Petalwheel.Engine;

/// <summary>
/// Pixels that the painter shows: premultiplied RGBA, rows from the top. The painter uploads the rows that changed since it last looked.
/// </summary>
public sealed class Texture(string name, int width, int height, bool mipmaps = false)
{
    /// <summary>One white pixel: plain colour.</summary>
    public static readonly Texture White = Single("white", 255);

    /// <summary>One clear pixel: what is drawn with it does not show yet.</summary>
    public static readonly Texture Empty = Single("empty", 0);

    public string Name { get; } = name;
    public int Width { get; } = width;
    public int Height { get; } = height;

    /// <summary>For pictures that are shown much smaller than they are.</summary>
    public bool Mipmaps { get; } = mipmaps;

    public byte[] Pixels { get; } = new byte[width * height * 4];

    /// <summary>Rows that changed since the painter last uploaded: from <see cref="ChangedFrom"/> up to, not including, <see cref="ChangedTo"/>.</summary>
    public int ChangedFrom { get; private set; }
    public int ChangedTo { get; private set; } = height;

    /// <summary>The painter's own handle; 0 until it has uploaded the pixels.</summary>
    public uint Handle { get; set; }

    public void MarkChanged(int fromRow, int toRow)
    {
        (ChangedFrom, ChangedTo) = ChangedFrom == ChangedTo ? (fromRow, toRow) : (Math.Min(ChangedFrom, fromRow), Math.Max(ChangedTo, toRow));
    }

    public void MarkUploaded() => ChangedFrom = ChangedTo = 0;

    static Texture Single(string name, byte value)
    {
        var texture = new Texture(name, 1, 1);
        texture.Pixels.AsSpan().Fill(value);
        return texture;
    }
}
