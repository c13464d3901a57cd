using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>
/// A body or a garment for figures that can be dressed: a drawing whose groups are named after the places where they are worn
/// (<see cref="SheetLayers"/>). Shared by all who wear it.
/// </summary>
public sealed class SheetModel
{
    /// <summary>The drawing's own name.</summary>
    public string Name { get; internal init; } = "";

    internal Sheet[] Sheets { get; init; } = [];

    /// <summary>Tells garments of one kind apart whose shapes cover, or need to have covered, different parts of others.</summary>
    public int Variant { get; internal init; }

    /// <summary>Places whose other garments are not seen while this one is worn: wide sleeves below those of a coat.</summary>
    internal string[] Covers { get; init; } = [];

    /// <summary>The names of all that bends it.</summary>
    public IEnumerable<string> Bones => Sheets.SelectMany(static sheet => sheet.bones).Select(static bone => bone.name).Distinct();
}

/// <summary>What is drawn at one place, on a canvas that all share.</summary>
[Record]
public sealed class Sheet
{
    /// <summary>Of the place where it is worn.</summary>
    public string name = "";

    /// <summary>Higher ones are drawn over lower ones, whatever garment they belong to.</summary>
    public int layer;

    /// <summary>How far it lies before the middle of the body, in canvas units. It shows when the figure turns.</summary>
    public float depth;

    /// <summary>What bends it, the tip of a limb first.</summary>
    public SheetBone[] bones = [];

    SheetGrid? coarse, fine;
    string picture = "";
    Sprite? sprite;
    bool isLoaded;

    /// <summary>Another drawing at the same place.</summary>
    internal Sheet Showing(string drawing) => new() { name = name, picture = drawing, layer = layer, depth = depth, bones = bones };

    internal Sprite? SpriteFor(GameLoop loop)
    {
        if (!isLoaded && loop.Assets.FindPicture(picture) is { } file)
            sprite = loop.Pictures.Make(file with { IsZoomed = true, IsTrimmed = true, IsBent = true });
        else if (!isLoaded)
            Log.Warning($"There is no picture {picture}");

        isLoaded = true;
        return sprite;
    }

    /// <summary>A mask needs finer squares than a bend.</summary>
    internal SheetGrid GridFor(Skeleton skeleton, Sprite drawn, bool isMasked) => isMasked
        ? fine ??= new SheetGrid(this, skeleton, drawn, cell: 6)
        : coarse ??= new SheetGrid(this, skeleton, drawn, bones.Any(static bone => !bone.whole) ? 20 : float.PositiveInfinity);
}

/// <summary>A bone that moves a drawing beyond its joint, or all of it.</summary>
[Record]
public sealed class SheetBone
{
    public string name = "";

    /// <summary>How much of the bone's turn it follows: a skirt less than the leg in it.</summary>
    public float share = 1;

    /// <summary>It does not bend at the joint but follows as a whole.</summary>
    public bool whole;
}

/// <summary>The small squares that a drawing is bent in: only where there is something to see, and only one if nothing bends it.</summary>
sealed class SheetGrid
{
    public SheetGrid(Sheet sheet, Skeleton skeleton, Sprite drawn, float cell)
    {
        var seen = SeenPart(drawn.Slot!.Alpha);
        var (columns, rows) = (Math.Max(1, (int)MathF.Ceiling(seen.Width / cell)), Math.Max(1, (int)MathF.Ceiling(seen.Height / cell)));
        Points = new Vector2[(columns + 1) * (rows + 1)];
        for (var i = 0; i < Points.Length; i++)
            Points[i] = new Vector2(seen.Left + seen.Width * (i % (columns + 1)) / columns, seen.Bottom + seen.Height * (i / (columns + 1)) / rows);

        Triangles = new ushort[columns * rows * 6];
        for (var i = 0; i < columns * rows; i++)
        {
            var corner = i / columns * (columns + 1) + i % columns;
            ReadOnlySpan<int> square = [corner, corner + 1, corner + columns + 2, corner, corner + columns + 2, corner + columns + 1];
            for (var k = 0; k < square.Length; k++)
                Triangles[i * 6 + k] = (ushort)square[k];
        }

        Weights = Array.ConvertAll(sheet.bones, bone => Array.ConvertAll(Points, point => bone.share * (bone.whole ? 1 : skeleton.Find(bone.name)?.WeightAt(point) ?? 0)));
    }

    /// <summary>On the canvas, from its upper left corner down.</summary>
    public Vector2[] Points { get; }
    public ushort[] Triangles { get; }

    /// <summary>For each bone of the sheet, how much it moves each point.</summary>
    public float[][] Weights { get; }

    static Area SeenPart(AlphaMap alphas)
    {
        var (left, top, right, bottom) = (alphas.Width, alphas.Height, 0, 0);
        for (var i = 0; i < alphas.Alphas.Length; i++)
        {
            if (alphas.Alphas[i] == 0)
                continue;

            var (x, y) = (i % alphas.Width, i / alphas.Width);
            (left, top, right, bottom) = (Math.Min(left, x), Math.Min(top, y), Math.Max(right, x + 1), Math.Max(bottom, y + 1));
        }

        return right > left ? new Area(left * AlphaMap.Cell, top * AlphaMap.Cell, right * AlphaMap.Cell, bottom * AlphaMap.Cell) : default;
    }
}
