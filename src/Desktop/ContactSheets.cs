/*
 * Shrinks picture files and lays them out on pages of sixteen with their names. Add loads a file
 * and keeps the small copy; Show builds one page as scene objects below a parent. Both measure by
 * Cell, so a sprite made by Add fits the grid of Show.
 */
using System.Numerics;
using Petalwheel.Engine;
using SkiaSharp;

namespace Petalwheel.Desktop;

/// <summary>Pages on which many pictures stand side by side, each with its name.</summary>
sealed class ContactSheets(GameLoop loop)
{
    const int Columns = 4, Rows = 4, Caption = 26;
    static readonly Vector2 gap = new(8, 4);

    readonly List<(string Name, Sprite Picture)> pictures = [];

    /// <summary>
    /// Rounds up, so a part-filled page counts: 16 pictures give 1, 17 give 2, none give 0.
    /// </summary>
    public int Count => (pictures.Count + Columns * Rows - 1) / (Columns * Rows);

    static Vector2 Cell => new((Stage.UsualSize.X - gap.X * (Columns + 1)) / Columns, (Stage.UsualSize.Y - gap.Y * (Rows + 1)) / Rows);

    public void Add(string name, string file)
    {
        using var whole = SKBitmap.Decode(file);
        // The smaller ratio keeps the proportions and leaves the caption its height. PixelsPerUnit
        // turns units into pixels; the sprite's size is divided by it again.
        var scale = loop.Stage.PixelsPerUnit * MathF.Min(Cell.X / whole.Width, (Cell.Y - Caption) / whole.Height);
        var info = new SKImageInfo((int)(whole.Width * scale), (int)(whole.Height * scale), SKColorType.Rgba8888, SKAlphaType.Premul);
        using var small = whole.Resize(info, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        var texture = new Texture(name, small.Width, small.Height, small.Bytes);
        pictures.Add((name, new Sprite(name, new Vector2(small.Width, small.Height) / loop.Stage.PixelsPerUnit, texture)));
    }

    public void Show(int number, SceneObject parent)
    {
        var ground = new SceneObject("Sheet", parent).Add<Picture>();
        (ground.Sprite, ground.Color) = (Sprite.Plain, Color.Parse("#FFF7E9"));
        (ground.Box.AnchorMin, ground.Box.AnchorMax) = (Vector2.Zero, Vector2.One);
        var grid = new SceneObject("Grid", ground.Object).Add<Grid>();
        (grid.Cell, grid.Gap, grid.Columns) = (Cell, gap, Columns);
        (grid.Box.Size, grid.Padding) = (Stage.UsualSize, new Borders(gap.X, gap.Y, gap.X, gap.Y));
        // Pages count from 0, so number 1 skips 16 pictures.
        foreach (var (name, sprite) in pictures.Skip(number * Columns * Rows).Take(Columns * Rows))
        {
            var cell = new SceneObject(name, grid.Object);
            var picture = new SceneObject("Picture", cell).Add<Picture>();
            picture.Sprite = sprite;
            picture.Box.AnchoredPosition = new Vector2(0, Caption / 2f);
            var caption = new SceneObject("Caption", cell).Add<Text>();
            (caption.Value, caption.FontSize, caption.SmallestSize, caption.Color) = (name[(name.LastIndexOf('/') + 1)..], 17, 10, Color.Parse("#4A2440"));
            (caption.Wraps, caption.Shrinks, caption.Box.Size) = (false, true, new Vector2(Cell.X, Caption));
            // In a cell 300 high this is -137, so the caption, 26 high, ends at the cell's edge,
            // -150.
            caption.Box.AnchoredPosition = new Vector2(0, (Caption - Cell.Y) / 2);
        }
    }
}
