using System.Numerics;
using System.Text;
using System.Text.RegularExpressions;

namespace Petalwheel.Engine;

/// <summary>
/// One drawing made of several, the first at the bottom. The line of the art list gives its size and where the upper left corner of each lies. What reaches
/// beyond is cut off.
/// <code>
/// Texture/Rooms/hall = pile 704x400 Rooms/floor@0,0 Rooms/chair@120.5,80
/// </code>
/// A style in one of them gives the colours of that name to all: <c>.sky{fill:#8F86DD}</c> changes <c>class="sky" fill="#6CC0EF"</c>.
/// </summary>
static partial class PicturePile
{
    public static bool IsPart(string word) => word.Contains('@');

    public static PictureFile Read(string size, IEnumerable<string> parts, Func<string, PictureFile?> findOwn)
    {
        var area = Pair(size, 'x');
        var drawings = parts.Select(part => part.Split('@') is [var name, var corner]
            ? (File: findOwn(name) ?? throw new FormatException($"there is no picture {name}"), Corner: Pair(corner, ','))
            : throw new FormatException($"'{part}' is no part of a pile: write picture@x,y")).ToArray();
        if (drawings.Length == 0)
            throw new FormatException("a pile needs parts: picture@x,y");

        if (Array.Find(drawings, static drawing => !drawing.File.IsVector).File is { } other)
            throw new FormatException($"{other.Name} is no SVG: only drawings can lie in a pile");

        return drawings[0].File with { Open = () => Open(Draw(area, drawings)), MeasuredBy = drawings[0].File with { Open = () => Open(Draw(area, [])) } };
    }

    static MemoryStream Open(string drawing) => new(Encoding.UTF8.GetBytes(drawing));

    static string Draw(Vector2 area, (PictureFile File, Vector2 Corner)[] drawings)
    {
        var text = new StringBuilder();
        text.Append($"<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"{area.X}\" height=\"{area.Y}\" viewBox=\"0 0 {area.X} {area.Y}\">");
        text.Append($"<clipPath id=\"frame\"><rect width=\"{area.X}\" height=\"{area.Y}\"/></clipPath><g clip-path=\"url(#frame)\">");
        foreach (var (number, (file, corner)) in drawings.Index())
        {
            using var reader = new StreamReader(file.Open());
            var drawing = reader.ReadToEnd();
            var start = RootTag().Match(drawing);
            var box = ViewBox().Match(start.Value);
            var origin = box.Success ? new Vector2(Number(box.Groups[1].Value), Number(box.Groups[2].Value)) : Vector2.Zero;
            var place = corner - origin;
            text.Append($"<g transform=\"translate({place.X} {place.Y})\">");

            // Each drawing counts its colours and shadows from the start: in one file they must not meet.
            text.Append(Name().Replace(drawing[(start.Index + start.Length)..drawing.LastIndexOf("</svg>", StringComparison.Ordinal)], $"$1d{number}-"));
            text.Append("</g>");
        }

        return Paint(text.Append("</g></svg>").ToString());
    }

    /// <summary>Writes the colours in. A drawing that still has its style takes a second to read.</summary>
    static string Paint(string drawing)
    {
        if (!drawing.Contains("<style>"))
            return drawing;

        var colors = NamedColor().Matches(drawing).ToDictionary(static rule => rule.Groups[1].Value, static rule => rule.Groups[2].Value);
        return Colored().Replace(Style().Replace(drawing, ""), place => colors.TryGetValue(place.Groups[1].Value, out var color) ? $"{place.Groups[2]}\"{color}\"" : place.Value);
    }

    static Vector2 Pair(string text, char between) =>
        text.Split(between) is [var first, var second] ? new Vector2(Number(first), Number(second)) : throw new FormatException($"'{text}' is not number{between}number");

    static float Number(string text) =>
        float.TryParse(text, out var number) ? number : throw new FormatException($"'{text}' is not a number");

    [GeneratedRegex(@"<svg\b[^>]*>")]
    private static partial Regex RootTag();

    [GeneratedRegex(@"\bviewBox=""([-\d.]+)[\s,]+([-\d.]+)")]
    private static partial Regex ViewBox();

    [GeneratedRegex(@"(\bid=""|url\(#|href=""#)")]
    private static partial Regex Name();

    [GeneratedRegex(@"\.([\w-]+)\{[\w-]+:(#\w+)\}")]
    private static partial Regex NamedColor();

    [GeneratedRegex(@"<style>.*?</style>", RegexOptions.Singleline)]
    private static partial Regex Style();

    [GeneratedRegex(@"\bclass=""([\w-]+)"" ([\w-]+=)""#\w+""")]
    private static partial Regex Colored();
}
