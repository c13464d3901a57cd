using HarfBuzzSharp;
using SkiaSharp;

namespace Petalwheel.Engine;

/// <summary>One weight of a font family. Measures are shares of the font size.</summary>
public sealed class FontFace
{
    /// <summary>Without ligatures: each letter can be typed, spaced and tapped by itself.</summary>
    static readonly Feature[] features = [Off("liga"), Off("clig"), Off("dlig")];

    readonly Font shape;
    readonly int unitsPerEm;

    internal FontFace(int number, string family, int weight, SKTypeface typeface, Blob file)
    {
        Number = number;
        Family = family;
        Weight = weight;
        Typeface = typeface;
        var face = new Face(file, 0);
        unitsPerEm = face.UnitsPerEm;
        shape = new Font(face);
        shape.SetFunctionsOpenType();
        shape.SetScale(unitsPerEm, unitsPerEm);
        using var font = new SKFont(typeface, 1000);
        CapHeight = font.Metrics.CapHeight / 1000;
    }

    public string Family { get; }
    public int Weight { get; }

    /// <summary>Height of a capital letter.</summary>
    public float CapHeight { get; }

    internal int Number { get; }
    internal SKTypeface Typeface { get; }

    /// <summary>Leans over although the family has no italic letters.</summary>
    internal bool IsSlanted { get; init; }

    /// <summary>How much of <see cref="GlyphAtlas.Thickness"/> it is drawn heavier than the family has it.</summary>
    internal float Thickening { get; init; }

    /// <summary>How large its letters are drawn beside those of the other families.</summary>
    internal float Scale { get; init; } = 1;

    /// <summary>How wide its outlines are beside those of the other families.</summary>
    internal float OutlineScale { get; init; } = 1;

    public bool Has(int codePoint) => shape.TryGetNominalGlyph((uint)codePoint, out _);

    public override string ToString() => $"{Family} {Weight}";

    /// <summary>Turns letters into glyphs whose advances are in <see cref="Unit"/>.</summary>
    internal void Shape(HarfBuzzSharp.Buffer letters) => shape.Shape(letters, features);

    internal float Unit => Scale / unitsPerEm;

    static Feature Off(string tag) => new(Tag.Parse(tag), 0);
}
