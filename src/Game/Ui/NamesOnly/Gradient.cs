/*
 * Colours a text through its own two colour settings and anything else by rewriting corner colours
 * by height in Edit. Setters and OnCreated go through Apply, which acts only on a text.
 */
using System.Numerics;

namespace Petalwheel.Ui;

/// <summary>Colours the picture or text on its object from one colour above to another below.</summary>
public sealed class Gradient : VertexEffect
{
    public Color topColor { get; set => Apply(field = value); } = Color.White;
    public Color bottomColor { get; set => Apply(field = value); } = Color.Black;

    protected override void OnCreated() => Apply(topColor);

    protected override void Edit(Span<Vertex> corners, in Matrix3x2 place)
    {
        if (Object.Get<Text>() is not null || !Matrix3x2.Invert(place, out var back))
            return;

        var (top, bottom) = (float.NegativeInfinity, float.PositiveInfinity);
        foreach (ref readonly var corner in corners)
        {
            var height = HeightOf(corner, back);
            (top, bottom) = (MathF.Max(top, height), MathF.Min(bottom, height));
        }

        foreach (ref var corner in corners)
        {
            // With heights from 0 to 100, a corner at 25 lies a quarter of the way from
            // bottomColor to topColor. Equal heights would divide by zero, so they take topColor.
            var color = top > bottom ? Color.Between(bottomColor, topColor, (HeightOf(corner, back) - bottom) / (top - bottom)) : topColor;
            // The top byte is the corner's own alpha and scales the gradient's: 128 about halves
            // it.
            corner.Color = color.WithAlpha(color.A * (corner.Color >> 24) / byte.MaxValue).Packed;
        }
    }

    static float HeightOf(in Vertex corner, in Matrix3x2 back) => Vector2.Transform(new Vector2(corner.X, corner.Y), back).Y;

    /// <summary>A text colours each line by itself.</summary>
    void Apply(Color changed)
    {
        if (Object?.Get<Text>() is { } text)
            (text.Color, text.BottomColor) = (topColor, bottomColor);
    }
}
