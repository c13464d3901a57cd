/*
 * Replays a draw list in software, command by command, onto pixel sheets held in memory. Each
 * public entry ends in the private Paint, which sets the current target and hands the commands to
 * Follow in order; plain ones become triangles, the rest change where and through which clips is
 * drawn. Target, stacks and clip list carry over from one command to the next, so In and Out
 * commands must come in nested pairs, and one painter can't serve two paintings at once.
 */
using System.Numerics;
using SkiaSharp;

namespace Petalwheel.Engine;

/// <summary>Executes a draw list without a window or a graphics card: pictures for tests. It shows what the window shows, only slower.</summary>
public sealed class SoftPainter : IPainter
{
    readonly Stack<Target> targets = new();
    readonly Stack<PixelSheet> below = new();
    Target target = new(new PixelSheet(1, 1), 1, default, []);

    /// <summary>Paints the whole window of a stage.</summary>
    public SKBitmap Paint(DrawList list, Stage stage, Color background = default)
    {
        var sheet = new PixelSheet((int)stage.WindowSize.X, (int)stage.WindowSize.Y);
        sheet.Fill(background.Packed);
        Paint(list, new Target(sheet, stage.PixelsPerUnit, stage.Corner, []));
        return sheet.ToBitmap();
    }

    public byte[] Paint(DrawList list, int width, int height)
    {
        var pixels = new byte[width * height * 4];
        // The sheet wraps this array instead of copying it, so what is drawn is already in the
        // result.
        Paint(list, new Target(new PixelSheet(width, height, pixels), 1, default, []));
        return pixels;
    }

    public void Save(string path, DrawList list, Stage stage, Color background = default)
    {
        using var bitmap = Paint(list, stage, background);
        using var file = File.Create(path);
        bitmap.Encode(file, SKEncodedImageFormat.Png, 100);
    }

    void Paint(DrawList list, Target on)
    {
        target = on;
        foreach (ref readonly var command in list.Commands)
            Follow(list, command);
    }

    void Follow(DrawList list, in DrawCommand command)
    {
        switch (command.Kind)
        {
            case DrawKind.ClipIn:
                target.Clips.Add(command);
                break;
            case DrawKind.ClipOut:
                // Clips nest, so the one that ends is the one added last.
                target.Clips.RemoveAt(target.Clips.Count - 1);
                break;
            case DrawKind.GroupIn:
                below.Push(target.Sheet);
                // The copy shares its clip list with the outer target, so clips go on working
                // inside the group. The new sheet is all zero, and Lay skips pixels left that way.
                target = target with { Sheet = new PixelSheet(target.Sheet.Width, target.Sheet.Height) };
                break;
            case DrawKind.GroupOut:
                var group = target.Sheet;
                target = target with { Sheet = below.Pop() };
                target.Sheet.Multiplies = command.Look?.Multiplies ?? false;
                // Only the colour and effects of the group's first corner count. No stencil is
                // needed, as clips were applied while the group was drawn.
                target.Sheet.Lay(group, list.Vertices[command.FirstVertex + list.Indices[command.FirstIndex]]);
                break;
            case DrawKind.SheetIn:
                targets.Push(target);
                // Clips from outside don't reach in here: the list is new, and scale and corner
                // start afresh.
                target = new Target(new PixelSheet(command.Sheet!.Width, command.Sheet.Height, command.Sheet.Texture.Memory), 1, default, []);
                target.Sheet.Fill(0);
                break;
            case DrawKind.SheetOut:
                target = targets.Pop();
                break;
            default:
                DrawTriangles(list, command);
                break;
        }
    }

    void DrawTriangles(DrawList list, in DrawCommand command)
    {
        var corners = list.Vertices[command.FirstVertex..];
        var indices = list.Indices.Slice(command.FirstIndex, command.IndexCount);
        var stencil = target.Clips.Count > 0 ? (PixelSheet.Stencil)target.Shows : null;
        // The setting stays on the sheet, so each command must set it anew.
        target.Sheet.Multiplies = command.Look?.Multiplies ?? false;
        for (var i = 0; i < indices.Length; i += 3)
        {
            target.Sheet.Triangle(command.Texture ?? Texture.White,
                target.OnSheet(corners[indices[i]]), target.OnSheet(corners[indices[i + 1]]), target.OnSheet(corners[indices[i + 2]]), stencil);
        }
    }

    /// <summary>Where is being drawn, how large a unit is there, where the origin lies, and what may be seen.</summary>
    sealed record Target(PixelSheet Sheet, float Scale, Vector2 Corner, List<DrawCommand> Clips)
    {
        /// <summary>
        /// Turns y over: with scale 2, corner (10, 0) and height 100, (5, 20) lands on (20, 60).
        /// Shows undoes this.
        /// </summary>
        public Vertex OnSheet(Vertex vertex) => vertex with { X = vertex.X * Scale + Corner.X, Y = Sheet.Height - (vertex.Y * Scale + Corner.Y) };

        /// <summary>The share of a pixel that all clips leave.</summary>
        public float Shows(Vector2 pixel)
        {
            var place = (new Vector2(pixel.X, Sheet.Height - pixel.Y) - Corner) / Scale;
            var share = 1f;
            foreach (var clip in Clips)
            {
                // Distance to a rounded box, below 0 inside. For size 10 by 10 and radius 2, a
                // place 5 right of the centre gives (2, -3), then 2 + 0 - 2 = 0: on the edge.
                var outside = Vector2.Abs(Vector2.Transform(place, clip.FromStage) - clip.Shape.Center) - clip.Shape.Size / 2 + new Vector2(clip.Radius);
                var distance = Vector2.Max(outside, Vector2.Zero).Length() + MathF.Min(MathF.Max(outside.X, outside.Y), 0) - clip.Radius;
                // Edges fade over one pixel: 0.5 on the edge, 0.25 a quarter pixel outside. A hole
                // turns the sign.
                share *= Math.Clamp(0.5f - distance * Scale * (clip.IsHole ? -1 : 1), 0, 1);
            }

            return share;
        }
    }
}
