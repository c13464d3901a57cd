using System.Numerics;
using System.Runtime.InteropServices;

namespace Petalwheel.Engine;

/// <summary>Fills the window beside the stage with what the stage shows up to here: its edges go on outwards, soft and dim, as if behind frosted glass.</summary>
public sealed class StageSides : Component, IDrawn
{
    /// <summary>How bright it is at the stage's edge, and a stage further out.</summary>
    const float Near = 0.85f, Far = 0.55f;

    /// <summary>The stage casts a soft shadow, so wide.</summary>
    const float ShadowWidth = 40, ShadowAlpha = 0.35f;

    /// <summary>So long it takes to come over the world.</summary>
    const double Seconds = 0.25;

    /// <summary>How much of the stage, from its edge inwards, is spread over a stage's width outside.</summary>
    public float Spread = 0.5f;

    readonly List<Vertex> corners = [];
    double shownSince;

    float Alpha => (Loop.Visuals.MainCamera is null ? 1 : (float)Math.Min((Clocks.Real - shownSince) / Seconds, 1)) * (Object.GetAbove<GroupFade>()?.Alpha ?? 1);

    protected internal override void OnEnabled() => shownSince = Clocks.Real;

    void IDrawn.Draw(DrawList list, Brush brush)
    {
        // The stage touches the window's edges above and below, or left and right.
        var (size, window) = (Loop.Stage.Size, Loop.Stage.Window);
        var alpha = Alpha;
        if (alpha <= 0 || window is { Left: > -1, Bottom: > -1 })
            return;

        var isWide = window.Left < 0;
        var (first, second) = isWide ? (window with { Right = 0 }, window with { Left = size.X }) : (window with { Top = 0 }, window with { Bottom = size.Y });
        brush = brush with { Place = Matrix3x2.Identity, Color = Color.White.WithAlpha(alpha), Look = null };
        Fill(list, brush, Texture.Stage, GoOn, first, second);
        Fill(list, brush, Texture.White, Shade, isWide ? first with { Left = -ShadowWidth } : first with { Bottom = -ShadowWidth },
            isWide ? second with { Right = size.X + ShadowWidth } : second with { Top = size.Y + ShadowWidth });
    }

    void Fill(DrawList list, in Brush brush, Texture texture, Func<Vector2, Vertex> cornerAt, params ReadOnlySpan<Area> areas)
    {
        corners.Clear();
        foreach (var area in areas)
        {
            corners.Add(cornerAt(new Vector2(area.Left, area.Top)));
            corners.Add(cornerAt(new Vector2(area.Right, area.Top)));
            corners.Add(cornerAt(new Vector2(area.Right, area.Bottom)));
            corners.Add(cornerAt(new Vector2(area.Left, area.Bottom)));
        }

        list.Quads(brush, texture, CollectionsMarshal.AsSpan(corners), DrawKind.Mesh);
    }

    Vertex GoOn(Vector2 point)
    {
        var on = point / Loop.Stage.Size;
        var away = Vector2.Abs(on - Vector2.Clamp(on, Vector2.Zero, Vector2.One));
        var light = float.Lerp(Near, Far, MathF.Min(away.X + away.Y, 1));
        return new Vertex(point.X, point.Y, Inwards(on.X), 1 - Inwards(on.Y), new Color(light, light, light).Packed);
    }

    float Inwards(float on) => on < 0 ? -on * Spread : on > 1 ? 1 - (on - 1) * Spread : on;

    Vertex Shade(Vector2 point)
    {
        var isAtEdge = Vector2.Distance(point, Vector2.Clamp(point, Vector2.Zero, Loop.Stage.Size)) < 1;
        return new Vertex(point.X, point.Y, 0.5f, 0.5f, (isAtEdge ? new Color(0, 0, 0, ShadowAlpha) : default).Packed);
    }
}
