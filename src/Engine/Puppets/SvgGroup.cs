using System.Xml.Linq;

namespace Petalwheel.Engine;

/// <summary>Cuts one group out of a drawing, in its place.</summary>
static class SvgGroup
{
    public static Stream Cut(Stream drawing, string id)
    {
        using var _ = drawing;
        var document = XDocument.Load(drawing);
        var group = document.Descendants().FirstOrDefault(element => element.Attribute("id")?.Value == id) ?? throw new InvalidDataException($"there is no group '{id}' in it");
        for (var level = group; level.Parent is { } parent; level = parent)
            parent.Elements().Where(element => element != level && element.Name.LocalName is not ("defs" or "clipPath" or "mask" or "linearGradient" or "radialGradient")).Remove();

        var cut = new MemoryStream();
        document.Save(cut);
        cut.Position = 0;
        return cut;
    }
}
