using System.Numerics;

namespace Petalwheel.Engine;

public sealed partial class DrawList
{
    const uint White = 0xFFFFFFFF;

    /// <summary>A rectangle of plain colour.</summary>
    public void Fill(in Brush brush, Area area) => Picture(brush, Sprite.Plain, area);

    /// <summary>The whole picture, stretched into the area.</summary>
    public void Picture(in Brush brush, Sprite sprite, Area area)
    {
        if (area.IsEmpty || CutsHole(brush, sprite, area))
            return;

        var place = brush.Place;
        if (IsSharp(brush))
        {
            var corner = Vector2.Transform(new Vector2(area.Left, area.Top), place);
            place.Translation += Snap(corner) - corner;
        }

        sprite.Slot?.MarkDrawn(sprite.Slot.File.IsZoomed ? MathF.Sqrt(MathF.Abs(place.GetDeterminant())) * PixelsPerUnit * area.Height / sprite.Size.Y : 0);
        var (frame, rim) = (sprite.Frame, sprite.Rim);
        if (!rim.IsEmpty)
        {
            var scale = area.Size / sprite.Size;
            area = new Area(area.Left - rim.Left * scale.X, area.Bottom - rim.Bottom * scale.Y, area.Right + rim.Right * scale.X, area.Top + rim.Top * scale.Y);
            frame = new Vector4(0, 0, 1, 1);
        }

        if (sprite.Pieces.Length < 2)
        {
            Lay(brush, place, sprite.Texture, area, frame);
            Shine(brush.Look, area, place);
            return;
        }

        foreach (var (texture, part) in sprite.Pieces)
        {
            var (left, top) = (area.Left + area.Width * part.X, area.Top - area.Height * part.Y);
            var (right, bottom) = (area.Left + area.Width * part.Z, area.Top - area.Height * part.W);
            Lay(brush, place, texture, new Area(left, bottom, right, top), new Vector4(0, 0, 1, 1));
            Shine(brush.Look, area, place);
        }
    }

    /// <summary>
    /// A part of the picture in the same part of the area; both run from 0, 0 lower left to 1, 1 upper right. For bars that fill.
    /// </summary>
    public void Part(in Brush brush, Sprite sprite, Area area, Area part)
    {
        part = part.Overlap(new Area(0, 0, 1, 1));
        if (area.IsEmpty || part.IsEmpty)
            return;

        Span<Vertex> corners =
        [
            PointOf(sprite, area, new Vector2(part.Left, part.Top)), PointOf(sprite, area, new Vector2(part.Right, part.Top)),
            PointOf(sprite, area, new Vector2(part.Right, part.Bottom)), PointOf(sprite, area, new Vector2(part.Left, part.Bottom)),
        ];
        Quads(brush, sprite.Texture, corners, DrawKind.Picture);
    }

    /// <summary>The picture as far as a hand has swept that starts upright and turns clockwise once from 0 to 1, or the other way round.</summary>
    public void Pie(in Brush brush, Sprite sprite, Area area, float share, bool clockwise = true)
    {
        if (area.IsEmpty || !(share > 0))
            return;

        // Along the rim of the square, which the hand meets at its corners after an eighth, three eighths and so on.
        Span<Vertex> corners = stackalloc Vertex[7];
        Span<ushort> triangles = stackalloc ushort[15];
        corners[0] = PointOf(sprite, area, new Vector2(0.5f));
        var (count, end) = (1, MathF.Min(share, 1));
        for (var at = 0f; ; at = at == 0 ? 0.125f : at + 0.25f)
        {
            corners[count++] = PointOf(sprite, area, OnRim(MathF.Min(at, end)));
            if (at >= end)
                break;
        }

        for (var i = 0; i < count - 2; i++)
            (triangles[i * 3], triangles[i * 3 + 1], triangles[i * 3 + 2]) = (0, (ushort)(i + 1), (ushort)(i + 2));

        Mesh(brush, sprite.Texture, corners[..count], triangles[..((count - 2) * 3)], DrawKind.Picture);

        Vector2 OnRim(float turn)
        {
            var (sine, cosine) = MathF.SinCos(turn * MathF.Tau);
            var reach = 0.5f / MathF.Max(MathF.Abs(sine), MathF.Abs(cosine));
            return new Vector2(0.5f + (clockwise ? sine : -sine) * reach, 0.5f + cosine * reach);
        }
    }

    /// <summary>The picture at its own size, again and again from the upper left on.</summary>
    public void Tiled(in Brush brush, Sprite sprite, Area area)
    {
        if (area.IsEmpty)
            return;

        Span<Vertex> corners = stackalloc Vertex[4];
        var (width, height) = (sprite.Size.X, sprite.Size.Y);
        for (var top = area.Top; top > area.Bottom + 0.01f; top -= height)
        {
            for (var left = area.Left; left < area.Right - 0.01f; left += width)
            {
                var tile = new Area(left, top - height, left + width, top);
                var right = MathF.Min(1, (area.Right - left) / width);
                var bottom = MathF.Max(0, 1 - (top - area.Bottom) / height);
                corners[0] = PointOf(sprite, tile, new Vector2(0, 1));
                corners[1] = PointOf(sprite, tile, new Vector2(right, 1));
                corners[2] = PointOf(sprite, tile, new Vector2(right, bottom));
                corners[3] = PointOf(sprite, tile, new Vector2(0, bottom));
                Quads(brush, sprite.Texture, corners, DrawKind.Picture);
            }
        }
    }

    /// <summary>
    /// The picture with its borders kept and only the middle stretched. Where a piece has no middle to stretch (a button is stretched
    /// sideways only), all of it takes the scale of that side.
    /// </summary>
    public void Sliced(in Brush brush, Sprite sprite, Area area)
    {
        if (sprite.Borders.IsEmpty)
        {
            Picture(brush, sprite, area);
            return;
        }

        if (area.IsEmpty)
            return;

        var place = brush.Place;
        if (IsSharp(brush) && place is { M11: 1, M22: 1 })
            (area, place) = (SnapEdges(area.Through(place), sprite), Matrix3x2.Identity);

        sprite.Slot?.MarkDrawn();
        var (size, borders, frame, rim) = (sprite.Size, sprite.Borders, sprite.Frame, sprite.Rim);
        var scale = BorderScale(size, borders, area);
        var texture = new Vector2(frame.Z - frame.X, frame.W - frame.Y) / size;

        ReadOnlySpan<float> x = [area.Left - rim.Left * scale, area.Left + borders.Left * scale, area.Right - borders.Right * scale, area.Right + rim.Right * scale];
        ReadOnlySpan<float> y = [area.Top + rim.Top * scale, area.Top - borders.Top * scale, area.Bottom + borders.Bottom * scale, area.Bottom - rim.Bottom * scale];
        ReadOnlySpan<float> u = [frame.X - rim.Left * texture.X, frame.X + borders.Left * texture.X, frame.Z - borders.Right * texture.X, frame.Z + rim.Right * texture.X];
        ReadOnlySpan<float> v = [frame.Y - rim.Top * texture.Y, frame.Y + borders.Top * texture.Y, frame.W - borders.Bottom * texture.Y, frame.W + rim.Bottom * texture.Y];

        var paint = new Paint(brush);
        var color = paint.On(White);
        var first = Reserve(brush, DrawKind.Picture, sprite.Texture, paint, 16, 54, out var corners, out var index);
        for (var i = 0; i < 16; i++)
        {
            var at = Vector2.Transform(new Vector2(x[i & 3], y[i >> 2]), place);
            corners[i] = new Vertex(at.X, at.Y, u[i & 3], v[i >> 2], color, paint.Effects);
        }

        for (int row = 0, i = 0; row < 3; row++)
        {
            for (var column = 0; column < 3; column++, i += 6)
            {
                var corner = first + row * 4 + column;
                index[i] = index[i + 3] = (ushort)corner;
                index[i + 1] = (ushort)(corner + 1);
                index[i + 2] = index[i + 4] = (ushort)(corner + 5);
                index[i + 5] = (ushort)(corner + 4);
            }
        }

        Cover(corners);
        Shine(brush.Look, area, place);
    }

    /// <summary>A part of a texture, stretched into the area.</summary>
    void Lay(in Brush brush, in Matrix3x2 place, Texture texture, Area area, Vector4 frame)
    {
        var paint = new Paint(brush);
        var corners = ReserveQuads(brush, DrawKind.Picture, texture, paint, 1);
        var color = paint.On(White);
        corners[0] = Corner(place, area.Left, area.Top, frame.X, frame.Y);
        corners[1] = Corner(place, area.Right, area.Top, frame.Z, frame.Y);
        corners[2] = Corner(place, area.Right, area.Bottom, frame.Z, frame.W);
        corners[3] = Corner(place, area.Left, area.Bottom, frame.X, frame.W);
        Cover(corners);

        Vertex Corner(in Matrix3x2 place, float x, float y, float u, float v)
        {
            var at = Vector2.Transform(new Vector2(x, y), place);
            return new Vertex(at.X, at.Y, u, v, color, paint.Effects);
        }
    }

    /// <summary>Draws the picture around the hole that its look leaves, if it leaves one.</summary>
    bool CutsHole(in Brush brush, Sprite sprite, Area area)
    {
        if (brush.Look is not { Hole: > 0 } look)
            return false;

        var radius = look.Hole * area.Height / 2;
        ClipIn(brush, Area.Around(new Vector2(radius * 2)).Moved(area.Center), radius, hole: true);
        Picture(brush with { Look = null }, sprite, area);
        ClipOut();
        return true;
    }

    /// <summary>Tells the last command where the band of light is.</summary>
    void Shine(Look? look, Area area, in Matrix3x2 place)
    {
        if (look?.Sweep is not { } sweep)
            return;

        ref var command = ref commands[commandCount - 1];
        command.Sweep = sweep.At(Seconds);
        Matrix3x2.Invert(Matrix3x2.CreateScale(area.Size) * Matrix3x2.CreateTranslation(area.Left, area.Bottom) * place, out command.FromStage);
    }

    static float BorderScale(Vector2 size, Borders borders, Area area)
    {
        const float noMiddle = 2;
        var (across, upright) = (borders.Left + borders.Right, borders.Top + borders.Bottom);
        if (size.Y - upright <= noMiddle)
            return MathF.Min(area.Height / size.Y, area.Width / across);

        if (size.X - across <= noMiddle)
            return MathF.Min(area.Width / size.X, area.Height / upright);

        return MathF.Min(1, MathF.Min(area.Width / across, area.Height / upright));
    }

    /// <summary>A point of the area with the point of the picture that belongs there, both told from 0, 0 lower left to 1, 1 upper right.</summary>
    static Vertex PointOf(Sprite sprite, Area area, Vector2 at)
    {
        sprite.Slot?.MarkDrawn();
        var frame = sprite.Frame;
        return new Vertex(
            area.Left + area.Width * at.X, area.Bottom + area.Height * at.Y,
            frame.X + (frame.Z - frame.X) * at.X, frame.W + (frame.Y - frame.W) * at.Y, White);
    }

    /// <summary>Whether whole pixels can make it sharper: it rests and is not turned.</summary>
    static bool IsSharp(in Brush brush) => brush.Rests && brush.Place is { M12: 0, M21: 0, M11: > 0, M22: > 0 };

    /// <summary>
    /// Moves the edges so that the pixels at the right and lower border fall on whole ones too: these begin where the picture's size ends, which can be within a pixel.
    /// </summary>
    Area SnapEdges(Area area, Sprite sprite)
    {
        var size = sprite.Size * PixelsPerUnit;
        var (right, lower) = (size.X - MathF.Floor(size.X + 0.001f), size.Y - MathF.Floor(size.Y + 0.001f));
        return new Area(
            MathF.Round(area.Left * PixelsPerUnit) / PixelsPerUnit,
            (MathF.Round(area.Bottom * PixelsPerUnit + lower) - lower) / PixelsPerUnit,
            (MathF.Round(area.Right * PixelsPerUnit - right) + right) / PixelsPerUnit,
            MathF.Round(area.Top * PixelsPerUnit) / PixelsPerUnit);
    }

    /// <summary>Tells the last command how far these corners reach.</summary>
    void Cover(ReadOnlySpan<Vertex> corners)
    {
        var (left, bottom, right, top) = Area.Nothing;
        for (var i = 0; i < corners.Length; i++)
        {
            ref readonly var corner = ref corners[i];
            left = MathF.Min(left, corner.X);
            right = MathF.Max(right, corner.X);
            bottom = MathF.Min(bottom, corner.Y);
            top = MathF.Max(top, corner.Y);
        }

        ref var command = ref commands[commandCount - 1];
        command.Area = command.Area.Join(new Area(left, bottom, right, top));
    }
}
