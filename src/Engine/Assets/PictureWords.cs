/*
 * Translates between words such as "size=128" and the settings of a PictureFile. Read applies the
 * words one after another, each giving a changed copy of the record, and Write goes the other way,
 * leaving out settings that have their default. A word or value that does not fit ends Read with a
 * FormatException.
 */
using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>How a picture is brought onto the stage, in words: <c>size=128 crop=10,0,10,0 tint=#F2808F shadow=6,6,0.33 borders=32,32,32,36</c>.</summary>
static class PictureWords
{
    /// <summary>
    /// Serves only the spelling hint, so a word added to the switch in Read belongs here too.
    /// </summary>
    static readonly string[] known = ["size", "crop", "tint", "shadow", "borders", "zoomed"];

    public static PictureFile Read(PictureFile file, IEnumerable<string> words)
    {
        foreach (var word in words)
        {
            var cut = word.IndexOf('=');
            // Only the first "=" cuts. A word without one gets an empty value, which is enough for
            // "zoomed", where the value is not looked at.
            var (name, value) = cut < 0 ? (word, "") : (word[..cut], word[(cut + 1)..]);
            // A word given twice counts as it was last written. A single size number stands for
            // both sides: size=128 gives 128 by 128, size=128x64 gives width 128 and height 64.
            file = name switch
            {
                "size" => file with { Size = value.Split('x') is [var width, var height] ? new Vector2(Number(width), Number(height)) : new Vector2(Number(value)) },
                "crop" => file with { Crop = Sides(value) },
                "tint" => file with { Tint = Color.Parse(value) },
                "shadow" => file with { Shadow = ReadShadow(value) },
                "borders" => file with { Borders = Sides(value) },
                "zoomed" => file with { IsZoomed = true },
                _ => throw new FormatException($"'{name}' says nothing about a picture{Spelling.Hint(name, known)}"),
            };
        }

        return file;
    }

    /// <summary>
    /// The order of the words is fixed here, whatever order Read met them in, and a size is written
    /// with both sides: size=128 comes back as size=128x128.
    /// </summary>
    public static string Write(PictureFile file)
    {
        List<string> words = [];
        if (file.Size is { } size)
            words.Add($"size={size.X}x{size.Y}");

        if (!file.Crop.IsEmpty)
            words.Add($"crop={file.Crop.Left},{file.Crop.Top},{file.Crop.Right},{file.Crop.Bottom}");

        if (file.Tint != Color.White)
            words.Add($"tint={file.Tint}");

        if (file.Shadow != default)
            words.Add($"shadow={file.Shadow.Drop},{file.Shadow.Softness},{file.Shadow.Strength}");

        if (!file.Borders.IsEmpty)
            words.Add($"borders={file.Borders.Left},{file.Borders.Top},{file.Borders.Right},{file.Borders.Bottom}");

        if (file.IsZoomed)
            words.Add("zoomed");

        return string.Join(' ', words);
    }

    static Borders Sides(string text) => text.Split(',') is [var left, var top, var right, var bottom]
        ? new Borders(Number(left), Number(top), Number(right), Number(bottom))
        : throw new FormatException($"'{text}' is not left,top,right,bottom");

    /// <summary>
    /// "none" gives the default shadow, which takes back one set by an earlier word and which Write
    /// leaves out.
    /// </summary>
    static SoftShadow ReadShadow(string text) => text.Split(',') switch
    {
        ["none"] => default,
        [var drop, var softness, var strength] => new SoftShadow(Number(drop), Number(softness), Number(strength)),
        _ => throw new FormatException($"'{text}' is no shadow: write none, or how far down, how soft and how strong"),
    };

    static float Number(string text) =>
        float.TryParse(text, out var number) ? number : throw new FormatException($"'{text}' is not a number");
}
