/*
 * Makes changed copies of SVG drawings in memory. Recolor wraps a picture file so that the colours
 * are replaced each time it is opened, while Cut works at once on a stream, which it closes.
 */
using System.Text;
using System.Xml.Linq;

namespace Petalwheel.Engine;

/// <summary>Shows drawings in another way than they are stored.</summary>
static class SvgGroup
{
    /// <summary>The same drawing with some colours in the place of others.</summary>
    public static PictureFile Recolor(PictureFile file, IReadOnlyDictionary<string, string> colors) => file with { Open = () => Recolor(file.Open(), colors), MeasuredBy = file.MeasuredBy ?? file };

    /// <summary>One group alone, in its place.</summary>
    public static Stream Cut(Stream drawing, string id)
    {
        using var _ = drawing;
        var document = XDocument.Load(drawing);
        var group = document.Descendants().FirstOrDefault(element => element.Attribute("id")?.Value == id) ?? throw new InvalidDataException($"there is no group '{id}' in it");
        // Climbs from the group to the root and removes the siblings at each level. The ancestors
        // stay, with any transforms that place the group, and so do definitions that it may refer
        // to.
        for (var level = group; level.Parent is { } parent; level = parent)
            parent.Elements().Where(element => element != level && element.Name.LocalName is not ("defs" or "clipPath" or "mask" or "linearGradient" or "radialGradient")).Remove();

        var cut = new MemoryStream();
        document.Save(cut);
        // Without this the reader would begin at the end and get nothing.
        cut.Position = 0;
        return cut;
    }

    static MemoryStream Recolor(Stream drawing, IReadOnlyDictionary<string, string> colors)
    {
        using var reader = new StreamReader(drawing);
        var text = new StringBuilder(reader.ReadToEnd());
        // Replaces plain text with exact case, so a colour has to be given as the drawing spells
        // it.
        foreach (var (color, other) in colors)
            text.Replace(color, other);

        return new MemoryStream(Encoding.UTF8.GetBytes(text.ToString()));
    }
}
