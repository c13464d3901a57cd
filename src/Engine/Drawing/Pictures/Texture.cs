using System.Runtime.InteropServices;

namespace Petalwheel.Engine;

/// <summary>
/// Pixels that the painter shows: premultiplied RGBA, rows from the top. The painter uploads what changed since it last looked.
/// </summary>
public sealed class Texture
{
    /// <summary>One white pixel: plain colour.</summary>
    public static readonly Texture White = new("white", 1, 1, new byte[] { 255, 255, 255, 255 });

    /// <summary>One clear pixel: what is drawn with it does not show yet.</summary>
    public static readonly Texture Empty = new("empty", 1, 1, new byte[4]);

    /// <summary>What is on the stage when this is drawn, small and soft. A painter without that shows the one dark pixel.</summary>
    public static readonly Texture Stage = new("stage", 1, 1, new byte[] { 0x2B, 0x15, 0x26, 255 });

    readonly List<(PixelArea Area, byte[] Pixels)> changes = [];
    Memory<byte>? memory;

    /// <summary>A clear one. It takes no memory as long as only the painter draws on it.</summary>
    public Texture(string name, int width, int height) => (Name, Width, Height, Copies) = (name, width, height, 1);

    /// <param name="copies">How many copies of the picture, each half as large as the one before, lie one after the other in the pixels.</param>
    public Texture(string name, int width, int height, Memory<byte> pixels, int copies = 1) : this(name, width, height)
    {
        if (pixels.Length != SmallerCopies.PixelsOf(width, height, copies) * 4)
            throw new ArgumentException($"{name}: {width} x {height} pixels are not {pixels.Length} bytes");

        (memory, Copies) = (pixels, copies);
    }

    public string Name { get; }
    public int Width { get; }
    public int Height { get; }

    /// <summary>The pixels are only needed until the painter has them.</summary>
    public bool IsPassing { get; init; }

    /// <summary>Empty once a passing texture has been uploaded.</summary>
    public Span<byte> Pixels => Memory.Span;

    /// <summary>More than one for a picture that is shown much smaller than it is.</summary>
    public int Copies { get; }

    /// <summary>What was written since the painter last uploaded.</summary>
    public ReadOnlySpan<(PixelArea Area, byte[] Pixels)> Changes => CollectionsMarshal.AsSpan(changes);

    /// <summary>Nobody shows it any more: the painter forgets it. Those that all share are never dropped.</summary>
    public bool IsDropped { get; private set; }

    /// <summary>The painter that holds a copy, and its handle for it.</summary>
    public object? Painter { get; private set; }
    public uint Handle { get; private set; }

    /// <summary>What it takes on the graphics card.</summary>
    internal long Bytes => SmallerCopies.PixelsOf(Width, Height, Copies) * 4L;

    internal Memory<byte> Memory => memory ??= IsPassing ? PixelMemory.Take(Width * Height * 4) : new byte[Width * Height * 4];

    /// <summary>Puts other pixels in the place of some.</summary>
    public void Write(PixelArea area, byte[] pixels)
    {
        if (Painter is not null)
            changes.Add((area, pixels));

        if (memory is { Length: 0 })
            return;

        var rowLength = area.Width * 4;
        for (var row = 0; row < area.Height; row++)
            pixels.AsSpan(row * rowLength, rowLength).CopyTo(Pixels[(((area.Top + row) * Width + area.Left) * 4)..]);
    }

    public void MarkUploaded(object painter, uint handle)
    {
        (Painter, Handle) = (painter, handle);
        changes.Clear();
        if (!IsPassing || memory is not { } pixels)
            return;

        PixelMemory.GiveBack(pixels);
        memory = Memory<byte>.Empty;
    }

    public void Drop() => IsDropped = this != White && this != Empty;

    public override string ToString() => $"{Name} {Width} x {Height}";
}
