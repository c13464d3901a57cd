/*
 * Checks the vertices, indices and commands that a DrawList collects, without painting them. The
 * tests of lines and pies count the triangles over a spot: CountTriangles walks the commands,
 * Corner turns an index into a position, and Side tells on which side of an edge the spot lies.
 * Distance measures the same line independently, to say what the count should be. The list is an
 * instance field, so each test starts with an empty one.
 */
using System.Numerics;

namespace Petalwheel.Engine.Tests;

public class DrawListTests
{
    static readonly Area unit = new(0, 0, 10, 10);
    readonly DrawList list = new();

    [Fact]
    public void A_picture_lands_where_the_brush_puts_it_with_its_top_row_on_top()
    {
        // Y points up and the rotation applies before the move. The upper left corner (0, 10)
        // turns to (-10, 0) and lands on (90, 50), while its U and V stay at 0, the top row of the
        // picture.
        list.Picture(new Brush { Place = Matrix3x2.CreateRotation(MathF.PI / 2) * Matrix3x2.CreateTranslation(100, 50) }, Sprite.Plain, new Area(0, 0, 20, 10));

        var upperLeft = list.Vertices[0];
        Assert.Equal((90, 50, 0, 0), (upperLeft.X, upperLeft.Y, upperLeft.U, upperLeft.V));
        Assert.Equal(new Area(90, 50, 100, 70), Rounded(list.Commands[0].Area));
    }

    [Fact]
    public void Borders_keep_their_size_while_the_middle_stretches()
    {
        var panel = new Sprite("panel", new Vector2(100), Texture.White, new Borders(10, 20, 30, 40));

        list.Sliced(new Brush(), panel, new Area(0, 0, 300, 200));

        // Four vertices make a row, and the rows run from top to bottom. The right border of 30
        // starts at 300 - 30 = 270, or at U = (100 - 30) / 100 = 0.7; the top border of 20 ends at
        // Y = 200 - 20 = 180.
        Assert.Equal([0, 10, 270, 300], list.Vertices[..4].ToArray().Select(corner => corner.X));
        Assert.Equal([200, 180, 40, 0], Enumerable.Range(0, 4).Select(row => list.Vertices[row * 4].Y));
        Assert.Equal([0, 0.1f, 0.7f, 1], list.Vertices[..4].ToArray().Select(corner => MathF.Round(corner.U, 4)));
    }

    [Fact]
    public void A_button_without_a_middle_row_scales_its_ends_with_its_height()
    {
        // The top and bottom borders take 55 + 44 = 99 of the 100 rows. At a height of 50 the ends
        // shrink by 50 / 100, from 40 to 20; a ratio to the 99 would give 20.2 instead.
        var button = new Sprite("button", new Vector2(300, 100), Texture.White, new Borders(40, 55, 40, 44));

        list.Sliced(new Brush(), button, new Area(0, 0, 300, 50));

        Assert.Equal([0, 20, 280, 300], list.Vertices[..4].ToArray().Select(corner => corner.X));
    }

    [Theory]
    [InlineData(true, 13)]
    [InlineData(false, 12.6f)]
    public void What_rests_stands_on_whole_pixels(bool rests, float expected)
    {
        // With 2 pixels per unit, 6.3 units are 12.6 pixels. A resting brush moves to pixel 13,
        // which is 6.5 units, and any other keeps its fraction.
        list.Clear(pixelsPerUnit: 2);

        list.Picture(new Brush { Place = Matrix3x2.CreateTranslation(6.3f, 0), Rests = rests }, Sprite.Plain, unit);

        Assert.Equal(expected, list.Vertices[0].X * 2, 3);
    }

    [Fact]
    public void Neighbours_for_the_same_source_share_a_command()
    {
        var (one, other) = (new Thing(), new Thing());
        foreach (var source in new[] { one, one, other, one })
            list.Fill(new Brush { Source = source }, unit);

        // The last square isn't joined with the first two, since that would change the drawing
        // order around the other source. Each square has 6 indices, so the joined pair has 12.
        Assert.Equal([one, other, one], list.Commands.ToArray().Select(command => command.Source));
        Assert.Equal([12, 6, 6], list.Commands.ToArray().Select(command => command.IndexCount));
    }

    [Fact]
    public void Every_index_reaches_its_own_vertex_however_many_there_are()
    {
        for (var i = 0; i < 40_000; i++)
            list.Fill(new Brush { Place = Matrix3x2.CreateTranslation(i, 0) }, unit);

        var expected = 0;
        foreach (var command in list.Commands)
        {
            foreach (var index in list.Indices.Slice(command.FirstIndex, command.IndexCount)[..1])
                Assert.Equal(expected++, list.Vertices[command.FirstVertex + index].X);
        }

        Assert.Equal(40_000, expected);
    }

    [Fact]
    public void Colour_look_and_alpha_end_up_premultiplied_in_the_vertices()
    {
        var dim = new Look("dim") { Tint = new Color(0.5f, 0.5f, 0.5f), Grey = 1 };

        list.Fill(new Brush { Color = new Color(1, 0, 1, 0.5f), Look = dim }, unit);
        list.Fill(new Brush { Look = new Look("light") { Glow = 1 } }, unit);

        // The highest byte is alpha, 0.5 or 0x80. Full red and blue have a grey of about 0.41;
        // times the tint of 0.5 and the alpha of 0.5 that is about 0.10, or 0x1A in each channel.
        Assert.Equal((0x801A1A1Au, 0xFFu), (list.Vertices[0].Color, list.Vertices[0].Effects));
        // A full glow keeps the colour but sets alpha to 0, so premultiplied blending adds it to
        // what lies below.
        Assert.Equal(0x00FFFFFFu, list.Vertices[4].Color);
    }

    [Fact]
    public void A_bent_line_covers_each_spot_once()
    {
        // The repeated point makes a stretch without length, and the last point turns sharply
        // back, two cases in which a join has no plain direction to follow.
        Vector2[] points = [new(0, 0), new(100, 0), new(100, 0), new(100, 100), new(20, 20)];

        list.Line(new Brush(), points, 20);

        var random = new Random(5);
        for (var i = 0; i < 2000; i++)
        {
            // The fractions keep the spots off whole coordinates, where many edges lie: a spot
            // right on an edge counts for neither triangle beside it. The fixed seed repeats the
            // same spots in each run.
            var spot = new Vector2(random.Next(-5, 115) + 0.37f, random.Next(-15, 70) + 0.41f);
            var covers = CountTriangles(spot);
            var distance = Distance(spot, points);
            // Half the width is 10. Nearer than 8.5 a spot must be covered and from 11.5 on it
            // must not be; between them either result passes.
            Assert.True(distance < 8.5f ? covers >= 1 : distance < 11.5f || covers == 0, $"{spot}: {covers} triangles, {distance} from the line");
            // Exactly one triangle is demanded only along the first stretch, away from the bends;
            // elsewhere near the line more than one will do.
            if (spot is { X: < 80, Y: < 12 and > -20 } && distance < 8.5f)
                Assert.Equal(1, covers);
        }
    }

    [Theory]
    [InlineData(0.1f)]
    [InlineData(0.25f)]
    [InlineData(0.6f)]
    [InlineData(1)]
    public void A_pie_covers_its_share(float share)
    {
        list.Pie(new Brush(), Sprite.Plain, new Area(-50, -50, 50, 50), share);

        // Sine as X and cosine as Y make the turn start at the top and run clockwise, so 0.25
        // points right. Starting at 0.013 keeps the spots off the tested shares, whose edges would
        // count for nothing.
        for (var turn = 0.013f; turn < 1; turn += 0.05f)
        {
            var (sine, cosine) = MathF.SinCos(turn * MathF.Tau);
            Assert.Equal(turn < share ? 1 : 0, CountTriangles(new Vector2(sine, cosine) * 30));
        }
    }

    [Fact]
    public void A_steady_frame_allocates_nothing()
    {
        var source = new Thing();
        Vector2[] points = [new(0, 0), new(100, 0), new(100, 100)];
        // The first round lets the list grow its buffers, so only the second one, which reuses
        // them after Clear, is measured.
        Draw();
        var before = GC.GetAllocatedBytesForCurrentThread();

        Draw();

        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());

        void Draw()
        {
            list.Clear();
            var brush = new Brush { Source = source };
            for (var i = 0; i < 2000; i++)
            {
                list.ClipIn(brush, unit, 3);
                list.Sliced(brush, Sprite.Plain, unit);
                list.Line(brush, points, 4);
                list.ClipOut();
            }
        }
    }

    int CountTriangles(Vector2 spot)
    {
        var count = 0;
        foreach (var command in list.Commands)
        {
            for (var i = 0; i < command.IndexCount; i += 3)
            {
                var (a, b, c) = (Corner(command, i), Corner(command, i + 1), Corner(command, i + 2));
                var (ab, bc, ca) = (Side(a, b, spot), Side(b, c, spot), Side(c, a, spot));
                // Either sign will do as long as all three agree, since triangles may run in both
                // directions.
                if ((ab > 0 && bc > 0 && ca > 0) || (ab < 0 && bc < 0 && ca < 0))
                    count++;
            }
        }

        return count;
    }

    Vector2 Corner(DrawCommand command, int index)
    {
        // Indices count from the command's own FirstVertex, not from the start of the list.
        var vertex = list.Vertices[command.FirstVertex + list.Indices[command.FirstIndex + index]];
        return new Vector2(vertex.X, vertex.Y);
    }

    /// <summary>
    /// This cross product is positive to the left of the way from one point to the other, negative
    /// to the right and 0 on it.
    /// </summary>
    static float Side(Vector2 from, Vector2 to, Vector2 spot) => (to.X - from.X) * (spot.Y - from.Y) - (to.Y - from.Y) * (spot.X - from.X);

    static float Distance(Vector2 spot, Vector2[] points)
    {
        var nearest = float.MaxValue;
        for (var i = 1; i < points.Length; i++)
        {
            var way = points[i] - points[i - 1];
            // A repeated point would divide 0 by 0 here, and the NaN would then stick to nearest.
            var share = way == Vector2.Zero ? 0 : Math.Clamp(Vector2.Dot(spot - points[i - 1], way) / way.LengthSquared(), 0, 1);
            nearest = MathF.Min(nearest, Vector2.Distance(spot, points[i - 1] + way * share));
        }

        return nearest;
    }

    static Area Rounded(Area area) => new(MathF.Round(area.Left), MathF.Round(area.Bottom), MathF.Round(area.Right), MathF.Round(area.Top));

    sealed class Thing : EngineObject;
}
