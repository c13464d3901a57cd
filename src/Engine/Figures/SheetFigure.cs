using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>
/// Shows a model of sheets in the world, bent by the skeleton above it, and together with it whatever it wears. All sheets are drawn from back to
/// front by their layer, so the order of dressing does not show.
/// </summary>
public sealed class SheetFigure : Visual
{
    /// <summary>Names of a look's values: hides all, a drawing on the same canvas that hides what it covers, and one that is laid over a sheet.</summary>
    public const string HidesAll = "_IsHideAll", Mask = "_UV2Mask", Overlay = "_AddSock";

    /// <summary>More than that cannot be seen on flat sheets.</summary>
    const float WidestTurn = 35;

    [NotCopied] readonly List<Worn> worn = [];
    [NotCopied] readonly HashSet<string> hidden = [];
    [NotCopied] Vertex[] corners = new Vertex[256];
    [NotCopied] Look? ownLook;

    public SheetModel? Model
    {
        get;
        set
        {
            field = value;
            Wear([]);
        }
    }

    /// <summary>Degrees that the figure has turned to its left: near sheets move further than far ones.</summary>
    public float Facing { get; set => field = Math.Clamp(value, -WidestTurn, WidestTurn); }

    public bool FlipX { get; set; }

    /// <summary>How far its own model is moved on the canvas, to the right and down: a hat upon much hair sits higher.</summary>
    public Vector2 Shift { get; set; }

    /// <summary>The look of its own model, on this figure alone.</summary>
    public Look OwnLook => ownLook ??= new Look(Model?.Name ?? "figure");

    public override Area Bounds => Skeleton is { } skeleton
        ? new Area(-skeleton.Origin.X, skeleton.Origin.Y - skeleton.Canvas.Y, skeleton.Canvas.X - skeleton.Origin.X, skeleton.Origin.Y).Through(Matrix3x2.CreateScale(1 / Visuals.PictureUnits))
        : default;

    /// <summary>Everything that is drawn, from back to front.</summary>
    internal IEnumerable<Sheet> Seen => worn.Where(piece => !hidden.Contains(piece.Sheet.name)).Select(static piece => piece.Sheet);

    Skeleton? Skeleton => Object.GetAbove<Skeleton>();

    /// <summary>Shows these besides its own model, each with its own look, in place of what it wore.</summary>
    public void Wear(IEnumerable<SheetFigure> parts)
    {
        var all = parts.Prepend(this).Where(static part => part.Model is not null).ToArray();
        var pieces = all.SelectMany(static part => part.Model!.Sheets, static (part, sheet) => new Worn(sheet, part))
            .Where(piece => !Array.Exists(all, other => other != piece.Part && other.Model!.Covers.Contains(piece.Sheet.name)))
            .OrderBy(static piece => piece.Sheet.layer).ToArray();
        worn.Clear();
        worn.AddRange(pieces);
    }

    /// <summary>Whatever is worn at a place is not seen.</summary>
    public void Hide(string place, bool isHidden = true)
    {
        if (isHidden)
            hidden.Add(place);
        else
            hidden.Remove(place);
    }

    protected internal override void OnCreated() => Wear([]);

    /// <summary>Whether a touch meets something drawn, as it stands when nothing bends it.</summary>
    protected internal override bool IsMetAt(Vector2 point)
    {
        const float leastAlpha = 0.1f;
        if (Skeleton is not { } skeleton || !Bounds.Contains(point))
            return false;

        var at = (point - new Vector2(Bounds.Left, Bounds.Bottom)) / Bounds.Size;
        return worn.Exists(piece => piece.Sheet.SpriteFor(Loop)?.AlphaAt(at) >= leastAlpha);
    }

    protected override void Paint(DrawList list, in Brush brush)
    {
        if (Skeleton is not { } skeleton)
            return;

        const float unit = 1 / Visuals.PictureUnits;
        var own = brush;
        own.Place = Matrix3x2.CreateTranslation(-skeleton.Origin) * Matrix3x2.CreateScale(FlipX ? -unit : unit, -unit) * brush.Place;
        foreach (var piece in worn)
        {
            var look = piece.Part.OwnLook;
            if (look[HidesAll] > 0 || hidden.Contains(piece.Sheet.name) || piece.Sheet.SpriteFor(Loop) is not { } sprite)
                continue;

            own.Look = brush.Look ?? look;
            Draw(list, own, skeleton, piece, sprite, sprite, look.PictureOf(Mask));
            if (look.PictureOf(Overlay) is { } overlay)
                Draw(list, own, skeleton, piece, sprite, overlay, look.PictureOf(Mask));
        }
    }

    void Draw(DrawList list, in Brush brush, Skeleton skeleton, in Worn piece, Sprite shape, Sprite picture, Sprite? mask)
    {
        const uint white = 0xFFFFFFFF;
        var scale = MathF.Sqrt(MathF.Abs(brush.Place.GetDeterminant())) * list.PixelsPerUnit;
        if (shape.IsOnItsWay(scale) || picture.IsOnItsWay(scale) || mask?.IsOnItsWay(scale) == true)
            return;

        var (sheet, shift) = (piece.Sheet, piece.Part.Shift);
        var grid = sheet.GridFor(skeleton, shape, mask is not null);
        if (corners.Length < grid.Points.Length)
            corners = new Vertex[grid.Points.Length * 2];

        var (frame, canvas) = (picture.Frame, skeleton.Canvas);
        for (var i = 0; i < grid.Points.Length; i++)
        {
            var point = grid.Points[i];
            var share = point / canvas;
            var color = mask is null ? white : (uint)((1 - mask.AlphaAt(share with { Y = 1 - share.Y })) * 255) * 0x01010101;
            corners[i] = new Vertex(point.X + shift.X, point.Y + shift.Y, frame.X + (frame.Z - frame.X) * share.X, frame.Y + (frame.W - frame.Y) * share.Y, color);
        }

        for (var bone = 0; bone < sheet.bones.Length; bone++)
        {
            if (skeleton.Find(sheet.bones[bone].name) is { } joint)
                Bend(corners.AsSpan(0, grid.Points.Length), joint, grid.Weights[bone]);
        }

        if (Facing != 0)
            Turn(corners.AsSpan(0, grid.Points.Length), skeleton.Origin.X, sheet.depth);

        list.Mesh(brush, picture.Texture, corners.AsSpan(0, grid.Points.Length), grid.Triangles);
    }

    /// <summary>Turns each point by its share of the angle, so that limbs keep their thickness.</summary>
    static void Bend(Span<Vertex> points, Bone bone, float[] weights)
    {
        var (angle, shift, joint) = (-bone.Angle, bone.Shift, bone.Joint);
        if (angle == 0 && shift == default)
            return;

        for (var i = 0; i < points.Length; i++)
        {
            var weight = weights[i];
            if (weight == 0)
                continue;

            var (sin, cos) = MathF.SinCos(angle * weight);
            var (x, y) = (points[i].X - joint.X, points[i].Y - joint.Y);
            points[i].X = joint.X + x * cos - y * sin + shift.X * weight;
            points[i].Y = joint.Y + x * sin + y * cos + shift.Y * weight;
        }
    }

    void Turn(Span<Vertex> points, float middle, float depth)
    {
        var (sin, cos) = MathF.SinCos(Facing * MathF.PI / 180);
        for (var i = 0; i < points.Length; i++)
            points[i].X = middle + (points[i].X - middle) * cos + depth * sin;
    }

    readonly record struct Worn(Sheet Sheet, SheetFigure Part);
}
