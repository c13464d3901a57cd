/*
 * Packs letter pictures into one texture and gathers the quads that show them. TryPlace gives each
 * picture a spot in a row of fitting height or opens a new row below the last, and answers false
 * when the height left is too small. Add only queues four corners for a picture; Draw hands the
 * whole queue over as one batch and empties it, so Add must come first.
 */
using System.Runtime.InteropServices;

namespace Petalwheel.Engine;

/// <summary>A texture full of letters, laid in rows, and the quads that are waiting to be drawn with it.</summary>
sealed class GlyphPage(Texture texture)
{
    readonly List<Row> rows = [];
    readonly List<Vertex> corners = [];
    /// <summary>
    /// Top of the next new row; the rows fill the page from 0 to here without gaps.
    /// </summary>
    int free;
    /// <summary>
    /// Once set it stays set, since old pixels may lie under any row opened after a Clear.
    /// </summary>
    bool wasFull;

    public Texture Texture { get; } = texture;
    public long LastUsed { get; set; }

    public bool TryPlace(int width, int height, out int x, out int y)
    {
        var best = -1;
        for (var i = 0; i < rows.Count; i++)
        {
            var row = rows[i];
            // A row may be a third plus 4 pixels too tall: height 20 accepts rows of 20 to 30, and
            // the lowest of them wins.
            if (row.Height >= height && row.Height <= height + height / 3 + 4 && row.Used + width <= Texture.Width && (best < 0 || row.Height < rows[best].Height))
                best = i;
        }

        (x, y) = (0, 0);
        if (best < 0)
        {
            if (free + height > Texture.Height)
                return false;

            best = rows.Count;
            // Rounds up to a multiple of 4, so 21 becomes 24 and near heights can share the row,
            // but never past the page's end.
            rows.Add(new Row(free, Math.Min(height + 3 & ~3, Texture.Height - free), 0));
            free += rows[best].Height;
            if (wasFull)
                Wipe(rows[best]);
        }

        (x, y) = (rows[best].Used, rows[best].Top);
        rows[best] = rows[best] with { Used = x + width };
        return true;
    }

    public void Clear()
    {
        rows.Clear();
        (free, wasFull) = (0, true);
    }

    /// <summary>Adds a quad in the text's own space, y up.</summary>
    public void Add(in GlyphPicture picture, float left, float top, float unitsPerPixel, uint topColor, uint bottomColor)
    {
        var right = left + picture.Width * unitsPerPixel;
        // In the text y grows upwards, in the texture v grows downwards, hence the minus here and
        // the plus for v2.
        var bottom = top - picture.Height * unitsPerPixel;
        var (u, v) = (picture.X / (float)Texture.Width, picture.Y / (float)Texture.Height);
        var (u2, v2) = (u + picture.Width / (float)Texture.Width, v + picture.Height / (float)Texture.Height);
        corners.Add(new Vertex(left, top, u, v, topColor));
        corners.Add(new Vertex(right, top, u2, v, topColor));
        corners.Add(new Vertex(right, bottom, u2, v2, bottomColor));
        corners.Add(new Vertex(left, bottom, u, v2, bottomColor));
    }

    public void Draw(DrawList list, in Brush brush)
    {
        list.Quads(brush, Texture, CollectionsMarshal.AsSpan(corners));
        corners.Clear();
    }

    /// <summary>What an emptied page showed here would shine through at the edges.</summary>
    void Wipe(Row row) => Texture.Write(new PixelArea(0, row.Top, Texture.Width, row.Height), new byte[row.Height * Texture.Width * 4]);

    readonly record struct Row(int Top, int Height, int Used);
}
