using System.Xml.Linq;

namespace Petalwheel.Engine;

/// <summary>
/// The places on a body where something can be worn, with their depth and the bones that bend what lies there. They stand in the file "Avatar/Layers".
/// A garment then is a single drawing with a group for each place. Its first tag may say <c>data-variant="2"</c> and <c>data-covers="sleeve-left"</c>.
/// </summary>
public sealed class SheetLayers : DataAsset
{
    public Sheet[] sheets = [];

    [NotSaved, NotCopied] readonly Dictionary<string, SheetModel?> models = [];

    /// <summary>The garment that is drawn at a path; none when there is no drawing.</summary>
    internal SheetModel? ModelOf(string drawing)
    {
        if (!models.TryGetValue(drawing, out var model))
            models.Add(drawing, model = GameLoop.Current.Assets.FindPicture(drawing) is { } file ? Read(drawing, file) : null);

        return model;
    }

    SheetModel Read(string drawing, PictureFile file)
    {
        using var stream = file.Open();
        var root = XDocument.Load(stream).Root!;
        var groups = root.Elements().Where(static part => part.Name.LocalName == "g").Select(static part => part.Attribute("id")?.Value ?? "").ToArray();
        foreach (var name in groups.Except(sheets.Select(static sheet => sheet.name)))
            Log.Error($"{file.Place}: nothing is worn at '{name}'{Spelling.Hint(name, sheets.Select(static sheet => sheet.name))}");

        return new SheetModel
        {
            Name = file.Name,
            Variant = (int?)root.Attribute("data-variant") ?? 0,
            Covers = ((string?)root.Attribute("data-covers"))?.Split(' ', StringSplitOptions.RemoveEmptyEntries) ?? [],
            Sheets = [.. sheets.Where(sheet => groups.Contains(sheet.name)).Select(sheet => sheet.Showing($"{drawing}#{sheet.name}"))],
        };
    }
}
