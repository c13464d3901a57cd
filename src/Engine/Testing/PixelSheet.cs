using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Petalwheel.Engine;

/// <summary>Pixels in plain memory that triangles are drawn on: premultiplied RGBA, rows from the top.</summary>
sealed class PixelSheet(int width, int height, Memory<byte> pixels)
{
    readonly Vector2 last = new(width - 1, height - 1);

    public PixelSheet(int width, int height) : this(width, height, new byte[width * height * 4])
    {
    }

    /// <summary>How much of a pixel may be drawn on, 0 to 1.</summary>
    public delegate float Stencil(Vector2 pixel);

    public int Width => width;
    public int Height => height;

    /// <summary>What is drawn dims what lies below instead of covering it.</summary>
    public bool Multiplies { get; set; }

    Span<uint> Pixels => MemoryMarshal.Cast<byte, uint>(pixels.Span);

    public void Fill(uint color) => Pixels.Fill(color);

    /// <summary>Lays another sheet of the same size over this one, in the colour and effects of a corner.</summary>
    public void Lay(PixelSheet other, in Vertex corner)
    {
        var (color, effects) = (Read(corner.Color), Read(corner.Effects));
        for (var i = 0; i < Pixels.Length; i++)
        {
            if (other.Pixels[i] != 0)
                Blend(i, Changed(Read(other.Pixels[i]), color, effects), null);
        }
    }

    /// <summary>A triangle whose corners are given in pixels, y down. A pixel on an edge belongs to one of its two neighbours only.</summary>
    public void Triangle(Texture texture, in Vertex a, in Vertex b, in Vertex c, Stencil? stencil)
    {
        var (p, q, r) = (new Vector2(a.X, a.Y), new Vector2(b.X, b.Y), new Vector2(c.X, c.Y));
        var area = Side(p, q, r);
        if (area < 0)
        {
            Triangle(texture, a, c, b, stencil);
            return;
        }

        if (!(area > 0))
            return;

        var from = Vector2.Clamp(Vector2.Min(p, Vector2.Min(q, r)), Vector2.Zero, last + Vector2.One);
        var to = Vector2.Clamp(Vector2.Max(p, Vector2.Max(q, r)), Vector2.Zero, last + Vector2.One);
        var (colorA, colorB, colorC) = (Read(a.Color), Read(b.Color), Read(c.Color));
        var effects = Read(a.Effects);
        for (var y = (int)from.Y; y < to.Y; y++)
        {
            for (var x = (int)from.X; x < to.X; x++)
            {
                var at = new Vector2(x + 0.5f, y + 0.5f);
                var (u, v, w) = (Side(q, r, at), Side(r, p, at), Side(p, q, at));
                if (!Covers(u, q, r) || !Covers(v, r, p) || !Covers(w, p, q))
                    continue;

                (u, v, w) = (u / area, v / area, w / area);
                var texel = Sample(texture, a.U * u + b.U * v + c.U * w, a.V * u + b.V * v + c.V * w);
                Blend(y * width + x, Changed(texel, colorA * u + colorB * v + colorC * w, effects), stencil);
            }
        }
    }

    public SKBitmap ToBitmap()
    {
        var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        pixels.Span.CopyTo(bitmap.GetPixelSpan());
        return bitmap;
    }

    /// <summary>Twice the area of the triangle, below 0 when it turns the other way.</summary>
    static float Side(Vector2 from, Vector2 to, Vector2 point) => (to.X - from.X) * (point.Y - from.Y) - (to.Y - from.Y) * (point.X - from.X);

    static bool Covers(float side, Vector2 from, Vector2 to) => side > 0 || (side == 0 && (to.Y < from.Y || (to.Y == from.Y && to.X > from.X)));

    static Vector4 Sample(Texture texture, float u, float v)
    {
        var x = Math.Clamp(u * texture.Width - 0.5f, 0, texture.Width - 1);
        var y = Math.Clamp(v * texture.Height - 0.5f, 0, texture.Height - 1);
        var (left, top) = ((int)x, (int)y);
        var (right, bottom) = (Math.Min(left + 1, texture.Width - 1), Math.Min(top + 1, texture.Height - 1));
        var texels = MemoryMarshal.Cast<byte, uint>(texture.Pixels);
        return Vector4.Lerp(
            Vector4.Lerp(Read(texels[top * texture.Width + left]), Read(texels[top * texture.Width + right]), x - left),
            Vector4.Lerp(Read(texels[bottom * texture.Width + left]), Read(texels[bottom * texture.Width + right]), x - left),
            y - top);
    }

    /// <summary>Effects: X grey, Y flash to white.</summary>
    static Vector4 Changed(Vector4 texel, Vector4 color, Vector4 effects)
    {
        var alpha = texel.W;
        if (effects.X > 0)
            texel = Vector4.Lerp(texel, new Vector4(Vector3.Dot(texel.AsVector3(), new Vector3(0.3f, 0.59f, 0.11f))), effects.X) with { W = alpha };

        texel *= color;
        return effects.Y > 0 ? Vector4.Lerp(texel, new Vector4(texel.W), effects.Y) : texel;
    }

    void Blend(int pixel, Vector4 color, Stencil? stencil)
    {
        if (stencil is not null)
            color *= stencil(new Vector2(pixel % width + 0.5f, pixel / width + 0.5f));

        var below = Read(Pixels[pixel]);
        Pixels[pixel] = Write((Multiplies ? color * below : color) + below * (1 - color.W));
    }

    static Vector4 Read(uint color) => new Vector4(color & 255, color >> 8 & 255, color >> 16 & 255, color >> 24) / 255;

    static uint Write(Vector4 color)
    {
        var bytes = Vector4.Clamp(color, Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
        return (uint)bytes.X | (uint)bytes.Y << 8 | (uint)bytes.Z << 16 | (uint)bytes.W << 24;
    }
}
