using System.Numerics;
using System.Runtime.InteropServices;

namespace Petalwheel.Engine;

/// <summary>Fills the window beside the stage with what the stage shows up to here: mirrored, soft and dim, as if it went on behind frosted glass.</summary>
public sealed class StageSides : Component, IDrawn
{
    /// <summary>How bright it is at the stage's edge, and a stage further out.</summary>
    const float Near = 0.72f, Far = 0.5f;

    /// <summary>The stage casts a soft shadow, so wide.</summary>
    const float ShadowWidth = 40, ShadowAlpha = 0.4f;

    readonly List<Vertex> corners = [];

    public float Alpha { get; set; } = 1;

    void IDrawn.Draw(DrawList list, Brush brush)
    {
        var (size, window) = (Loop.Stage.Size, Loop.Stage.Window);
        if (Alpha <= 0 || window is { Left: > -1, Bottom: > -1 })
            return;

        brush = brush with { Place = Matrix3x2.Identity, Color = Color.White.WithAlpha(Alpha), Look = null };
        for (var column = (int)MathF.Floor(window.Left / size.X); column * size.X < window.Right; column++)
        {
            for (var row = (int)MathF.Floor(window.Bottom / size.Y); row * size.Y < window.Top; row++)
            {
                if ((column, row) != (0, 0))
                    Add(new Area(column * size.X, row * size.Y, (column + 1) * size.X, (row + 1) * size.Y), column % 2 != 0, row % 2 != 0);
            }
        }

        list.Quads(brush, Texture.Stage, CollectionsMarshal.AsSpan(corners), DrawKind.Mesh);
        corners.Clear();

        AddShadow(new Area(-ShadowWidth, 0, 0, size.Y), leftward: true);
        AddShadow(new Area(size.X, 0, size.X + ShadowWidth, size.Y), leftward: false);
        list.Quads(brush, Texture.White, CollectionsMarshal.AsSpan(corners), DrawKind.Mesh);
        corners.Clear();
    }

    void Add(Area tile, bool isMirrored, bool isUpsideDown)
    {
        var (left, right) = isMirrored ? (1, 0) : (0, 1);
        var (top, bottom) = isUpsideDown ? (1, 0) : (0, 1);
        corners.Add(new Vertex(tile.Left, tile.Top, left, top, ShadeAt(tile.Left)));
        corners.Add(new Vertex(tile.Right, tile.Top, right, top, ShadeAt(tile.Right)));
        corners.Add(new Vertex(tile.Right, tile.Bottom, right, bottom, ShadeAt(tile.Right)));
        corners.Add(new Vertex(tile.Left, tile.Bottom, left, bottom, ShadeAt(tile.Left)));
    }

    uint ShadeAt(float x)
    {
        var width = Loop.Stage.Size.X;
        var away = MathF.Max(MathF.Max(-x, x - width), 0) / width;
        var light = float.Lerp(Near, Far, MathF.Min(away, 1));
        return new Color(light, light, light).Packed;
    }

    void AddShadow(Area strip, bool leftward)
    {
        var (clear, dark) = (default(Color).Packed, new Color(0, 0, 0, ShadowAlpha).Packed);
        var (left, right) = leftward ? (clear, dark) : (dark, clear);
        corners.Add(new Vertex(strip.Left, strip.Top, 0.5f, 0.5f, left));
        corners.Add(new Vertex(strip.Right, strip.Top, 0.5f, 0.5f, right));
        corners.Add(new Vertex(strip.Right, strip.Bottom, 0.5f, 0.5f, right));
        corners.Add(new Vertex(strip.Left, strip.Bottom, 0.5f, 0.5f, left));
    }
}
