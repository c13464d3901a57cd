using System.Numerics;

namespace Petalwheel.Engine.Desktop;

/// <summary>What is drawn on, and how the units of the draw list fall on its pixels.</summary>
/// <param name="Buffer">0 is the window.</param>
/// <param name="Texture">The colours of a buffer that is not the window.</param>
/// <param name="PixelsPerUnit">Scale of the units.</param>
/// <param name="Corner">Where their origin lies, in pixels from the lower left.</param>
/// <param name="HasTopFirst">Rows are stored from the top, as in every texture that was loaded.</param>
readonly record struct PaintTarget(uint Buffer, uint Texture, int Width, int Height, float PixelsPerUnit, Vector2 Corner, bool HasTopFirst)
{
    /// <summary>From units to the square from -1, -1 to 1, 1 that the graphics card draws: factors, then offsets.</summary>
    public Vector4 View
    {
        get
        {
            var (x, y) = (2f / Width, 2f / Height);
            var view = new Vector4(x * PixelsPerUnit, y * PixelsPerUnit, x * Corner.X - 1, y * Corner.Y - 1);
            return HasTopFirst ? view * new Vector4(1, -1, 1, -1) : view;
        }
    }

    /// <summary>The same, so many pixels to the right and towards the last row.</summary>
    public PaintTarget Shifted(int x, int y) => this with { Corner = Corner + new Vector2(x, HasTopFirst ? -y : y) };

    /// <summary>The whole pixels of an area, both edges rounded: x, y from the first row, width, height.</summary>
    public (int X, int Y, int Width, int Height) PixelsOf(Area area)
    {
        var (left, right) = (Round(area.Left, Corner.X, Width), Round(area.Right, Corner.X, Width));
        var (bottom, top) = (Round(area.Bottom, Corner.Y, Height), Round(area.Top, Corner.Y, Height));
        return (left, HasTopFirst ? Height - top : bottom, Math.Max(0, right - left), Math.Max(0, top - bottom));
    }

    /// <summary>An area of whole pixels around this one, wide enough for soft edges.</summary>
    public Area Around(Area area)
    {
        var (to, scale) = (Corner, PixelsPerUnit);
        return new Area(Edge(area.Left, to.X, -1), Edge(area.Bottom, to.Y, -1), Edge(area.Right, to.X, 1), Edge(area.Top, to.Y, 1));

        float Edge(float units, float corner, float outwards) => (MathF.Round(units * scale + corner + outwards) - corner) / scale;
    }

    int Round(float units, float corner, int most) => (int)Math.Clamp(MathF.Round(units * PixelsPerUnit + corner), 0, most);
}
