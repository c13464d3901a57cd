using HarfBuzzSharp;
using SkiaSharp;

namespace Petalwheel.Engine;

/// <summary>
/// The fonts of the game: a folder for each family, in it a folder for each weight ("baloo-2/800ExtraBold"), read when first asked for.
/// A letter that a font lacks is taken from the families named in <see cref="Reserves"/>.
/// </summary>
public sealed class FontBook(string folder)
{
    /// <summary>Chinese letters fill their whole square and look larger than Latin ones of the same size.</summary>
    const float ChineseScale = 0.94f;
    const string Chinese = "ZCOOL KuaiLe";

    /// <summary>Playful strokes run together where Chinese letters are small, and an outline as wide as a Latin one fills them.</summary>
    const string PlainChinese = "Noto Sans SC";
    const int PlainChineseWeight = 700;
    const float PlayfulFrom = 32;
    const float ChineseOutline = 0.68f;

    /// <summary>What players read rather than look at is written in this one.</summary>
    const string RunningText = "Nunito";

    /// <summary>Of what thickened letters gain; with all of it the gaps in dense ones close.</summary>
    const float ChineseThickness = 0.4f;

    /// <summary>A family whose heaviest letters are lighter than wished by more than this is drawn thicker.</summary>
    const int NoticeableWeight = 200;

    /// <summary>It is large: a copy of the game that has not fetched it yet does without.</summary>
    readonly bool hasPlainChinese = Directory.Exists(FolderOf(folder, PlainChinese));

    readonly Dictionary<(string Family, int Weight, bool Italic), FontFace> faces = [];
    readonly Dictionary<(string File, bool IsSlanted, bool IsThickened), FontFace> facesByFile = [];

    public FontBook() : this(ArtPackages.Find("@expo-google-fonts"))
    {
    }

    /// <summary>Families that help out, the first one that has the letter.</summary>
    public static IReadOnlyList<string> Reserves { get; } = [RunningText, Chinese, "Baloo 2"];

    internal Shaper Shaper => field ??= new Shaper(this);
    internal GlyphAtlas Atlas { get; } = new();

    /// <summary>The face of a family whose weight comes nearest.</summary>
    public FontFace Find(string family, int weight, bool italic = false)
    {
        if (faces.TryGetValue((family, weight, italic), out var face))
            return face;

        face = Load(family, weight, italic);
        faces.Add((family, weight, italic), face);
        return face;
    }

    internal FontFace FindChinese(int weight, bool italic) => Find(Chinese, weight, italic);

    /// <summary>The face itself, or the plain one that stands in for it in running text and where letters are small.</summary>
    internal FontFace ForReading(FontFace face, FontFace wished, float size, bool italic) =>
        face.Family == Chinese && hasPlainChinese && (size < PlayfulFrom || wished.Family == RunningText) ? Find(PlainChinese, PlainChineseWeight, italic) : face;

    /// <summary>The face that draws this letter: the wished one, unless it lacks it and another has it.</summary>
    public FontFace FaceFor(int codePoint, FontFace wished, bool italic = false)
    {
        if (wished.Has(codePoint))
            return wished;

        foreach (var family in Reserves)
        {
            if (Find(family, wished.Weight, italic) is var face && face.Has(codePoint))
                return face;
        }

        return wished;
    }

    internal void BeginFrame() => Atlas.Frame++;

    FontFace Load(string family, int weight, bool italic)
    {
        var folderOfFamily = FolderOf(folder, family);
        var files = Directory.Exists(folderOfFamily) ? Directory.GetFiles(folderOfFamily, "*.ttf", SearchOption.AllDirectories) : [];
        var nearest = files
            .Select(file => (File: file, Weight: WeightOf(file), Italic: file.Contains("Italic")))
            .OrderBy(found => found.Italic == italic ? 0 : 1)
            .ThenBy(found => Math.Abs(found.Weight - weight))
            .FirstOrDefault();
        if (nearest.File is null)
        {
            Log.Error($"There is no font '{family}' in {folder}");
            return family == Reserves[0] ? Open("", family, weight, false, false) : Find(Reserves[0], weight, italic);
        }

        return Open(nearest.File, family, nearest.Weight, italic && !nearest.Italic, weight - nearest.Weight > NoticeableWeight);
    }

    FontFace Open(string file, string family, int weight, bool isSlanted, bool isThickened)
    {
        if (facesByFile.TryGetValue((file, isSlanted, isThickened), out var face))
            return face;

        var typeface = file == "" ? null : SKTypeface.FromFile(file);
        if (typeface is null && file != "")
            Log.Error($"This font cannot be read: {file}");

        face = new FontFace(facesByFile.Count, family, weight, typeface ?? SKTypeface.Default, typeface is null ? Blob.Empty : DataOf(typeface, file))
        {
            Scale = family == Chinese ? ChineseScale : 1,
            OutlineScale = family is Chinese or PlainChinese ? ChineseOutline : 1,
            IsSlanted = isSlanted,
            Thickening = !isThickened ? 0 : family == Chinese ? ChineseThickness : 1,
        };
        facesByFile.Add((file, isSlanted, isThickened), face);
        return face;
    }

    /// <summary>What Skia has mapped into memory. Reading a Chinese font anew would stop the game when the first of its letters appears.</summary>
    static Blob DataOf(SKTypeface typeface, string file)
    {
        var data = typeface.OpenStream();
        return data?.GetMemoryBase() is { } start && start != 0 ? new Blob(start, data.Length, MemoryMode.ReadOnly, data.Dispose) : Blob.FromFile(file);
    }

    static string FolderOf(string folder, string family) => Path.Combine(folder, family.ToLowerInvariant().Replace(' ', '-'));

    static int WeightOf(string file) =>
        int.TryParse(Path.GetFileName(Path.GetDirectoryName(file.AsSpan()))[..3], out var weight) ? weight : 400;
}
