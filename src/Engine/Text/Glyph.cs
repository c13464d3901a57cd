namespace Petalwheel.Engine;

[Flags]
enum GlyphTraits : byte
{
    None,

    /// <summary>Takes room but shows nothing, and may hang over the end of a line.</summary>
    Blank = 1,

    /// <summary>Ends its line.</summary>
    NewLine = 2,

    /// <summary>A line may begin here.</summary>
    MayBegin = 4,

    /// <summary>Belongs to the sign before it, such as an accent.</summary>
    Joined = 8,
    HasColor = 16,

    /// <summary>A line that begins here lets the reader breathe before it.</summary>
    AfterPause = 32,
}

/// <summary>A shaped letter, in stage units as if nothing had been shrunk.</summary>
struct Glyph
{
    public FontFace Face;
    public ushort Id;
    public GlyphTraits Traits;

    /// <summary>The number of its letter in the text without tags.</summary>
    public int Start;

    public float Size, Advance, X, Y;
    public uint Color;
    public int Link;

    public readonly bool Is(GlyphTraits trait) => (Traits & trait) != 0;
}
