/*
 * Checks how a scroll area answers to fingers, the wheel, written positions and changes of its
 * content. MakeArea gives a window 600 high over content of the asked length, so a length of 2000
 * leaves offsets from 0 to 1400. Offset counts from the start of the content, while Position is a
 * share that is 1 at the start and 0 at the end. The tests send touches through the host, let
 * frames run and read the offset; Fling does a whole throw.
 */
using System.Numerics;

namespace Petalwheel.Engine.Tests;

public sealed class ScrollTests : IDisposable
{
    readonly TestHost host = new();

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData(15)]
    [InlineData(30)]
    [InlineData(60)]
    public void A_flung_list_glides_and_comes_back_from_beyond_its_end(double frameRate)
    {
        host.FrameRate = frameRate;
        var area = MakeArea(2000);

        Fling(area, 200);
        var thrown = area.Offset.Y;
        host.Run(3);
        Assert.InRange(area.Offset.Y, thrown + 100, 1399);

        var (highest, steps) = (0f, 0);
        Fling(area, 450);
        // Frames run one at a time, because the peak beyond the end would be gone after a Run of
        // three seconds.
        for (; steps < 3 * frameRate; steps++)
        {
            host.Frame();
            highest = MathF.Max(highest, area.Offset.Y);
        }

        Assert.InRange(highest, 1401, 1700);
        Assert.Equal(1400, area.Offset.Y);
    }

    /// <summary>
    /// The finger pulls 200 down from offset 0, so the list would stand at -200 if nothing held it.
    /// Elastic follows part of the way and returns, Clamped does not move, Free stays where it was
    /// left.
    /// </summary>
    [Theory]
    [InlineData(ScrollEdge.Elastic, -130, -40, 0)]
    [InlineData(ScrollEdge.Clamped, 0, 0, 0)]
    [InlineData(ScrollEdge.Free, -201, -199, -200)]
    public void Its_ends_hold_as_told(ScrollEdge edge, float least, float most, float atRest)
    {
        var area = MakeArea(2000);
        (area.Edge, area.Glides) = (edge, false);
        var start = area.Box.StageCenter;

        host.Down(start);
        host.Frame();
        host.MoveTo(start - new Vector2(0, 200));
        host.Frame();
        Assert.InRange(area.Offset.Y, least, most);

        host.Up();
        host.Run(2);
        Assert.Equal(atRest, area.Offset.Y, 0.01);
    }

    [Fact]
    public void A_position_may_be_written_before_the_rows_and_comes_into_range_at_the_end_of_the_frame()
    {
        var area = MakeArea(0);
        var told = new List<float>();
        area.Changed += position => told.Add(position.Y);

        // Written while the content has no length yet, the value stands until the end of the
        // frame, when it is held to 1000 - 600 = 400.
        area.Content!.AnchoredPosition = new Vector2(0, 5000);
        area.Content.Height = 1000;
        Assert.Equal(5000, area.Offset.Y);
        host.Frame();
        Assert.Equal(400, area.Offset.Y);
        Assert.Equal(0, told[^1]);

        // (1 - 0.75) * 400 = 100, told at once without a frame. NaN is passed over and leaves the
        // offset.
        area.Position = new Vector2(0, 0.75f);
        Assert.Equal(0.75f, told[^1]);
        Assert.Equal(100, area.Offset.Y);
        area.Position = new Vector2(0, float.NaN);
        Assert.Equal(100, area.Offset.Y);
    }

    [Fact]
    public void A_finger_ends_what_scrolls_by_itself()
    {
        var area = MakeArea(2000);
        area.ScrollTo(Vector2.Zero, 1);
        host.Run(0.3);

        var start = area.Box.StageCenter;
        host.Down(start);
        host.MoveTo(start + new Vector2(0, 10));
        host.Frame();
        var held = area.Offset.Y;
        // The scroll had run for 0.3 of its second, so it would still be moving in this time if
        // the finger had not ended it.
        host.Run(0.5);

        Assert.Equal(held, area.Offset.Y);
        host.Up();
    }

    [Fact]
    public void A_list_may_shrink_away_under_the_finger()
    {
        var area = MakeArea(2000);
        var start = area.Box.StageCenter;
        host.Down(start);
        host.MoveTo(start + new Vector2(0, 20));
        host.Frame();
        var held = area.Offset.Y;
        // At scale zero a stage point has no place within the area, as the way back would divide
        // by zero. The move and the release happen in that state, and the offset must still be a
        // number in range.
        area.Place.LocalScale = Vector3.Zero;
        host.MoveTo(start + new Vector2(0, 60));
        host.Frame();
        host.Up();
        area.Place.LocalScale = Vector3.One;
        host.Run(3);

        Assert.InRange(area.Offset.Y, held, 1400);
    }

    [Fact]
    public void A_pull_that_an_inner_list_cannot_follow_moves_the_outer_one()
    {
        var outer = MakeArea(2000);
        var inner = new SceneObject("inner", outer.Content!.Object).Add<Picture>().Object.Add<ScrollArea>();
        (inner.Horizontal, inner.Vertical, inner.Box.Size, inner.Box.Anchor, inner.Box.Pivot) = (true, false, new Vector2(400, 600), new Vector2(0.5f, 1), new Vector2(0.5f, 1));
        inner.Content = new SceneObject("pages", inner.Object).Box;
        inner.Content.Width = 1200;
        host.Frame();
        var middle = inner.Box.StageCenter;

        // The inner pages are 1200 wide in a window of 400 and go sideways, so this pull is
        // theirs; the upright one below passes to the outer area.
        host.Drag(middle, middle + new Vector2(-200, 0));
        Assert.True(inner.Offset.X > 150 && outer.Offset.Y == 0);

        host.Run(3);
        var rest = inner.Offset.X;
        host.Drag(middle, middle + new Vector2(0, 200));
        Assert.True(inner.Offset.X == rest && outer.Offset.Y > 150);

        host.Run(3);
        rest = outer.Offset.Y;
        host.Wheel(middle, 1);
        host.Run(1);
        Assert.InRange(rest - outer.Offset.Y, 100, 120);

        // It may go away under the finger that pulls the outer one.
        host.Down(middle);
        host.MoveTo(middle + new Vector2(0, 40));
        host.Frame();
        // The inner area was the one touched, and it vanishes before the release. The wheel
        // afterwards shows that the outer area is not left held.
        inner.Object.Active = false;
        host.Up();
        host.Run(3);
        rest = outer.Offset.Y;
        host.Wheel(outer.Box.StageCenter, 1);
        host.Run(1);
        Assert.InRange(rest - outer.Offset.Y, 100, 120);
    }

    [Fact]
    public void An_area_from_a_template_finds_its_rows_and_the_width_for_them()
    {
        host.Loop.Assets.Add("Letters.xml", """
            <ScrollArea size="400 600">
              <Object name="Viewport">
                <Column name="Content" gap="10" padding="0 20 0 20">
                  <Button name="First" sprite="plain" size="300 500"/>
                  <Text value="Once upon a time there was a house whose garden had been forgotten by everybody but the bees." width="380"/>
                  <Button name="Last" sprite="plain" size="300 500"/>
                </Column>
              </Object>
            </ScrollArea>
            """);

        var area = host.Open("Letters").Get<ScrollArea>()!;
        Assert.Equal((400, 400), (area.Window!.Width, area.Content!.Width));
        // The text's height is asked for because it depends on how the words wrap. The last button
        // begins at 540 plus that height, and so out of the window.
        Assert.Equal(20 + 500 + 10 + host.Find("Viewport/Content/Text").Box.Height + 10 + 500 + 20, area.Content.Height, 0.01);
        Assert.False(host.Shows("Viewport/Content/Last"));

        area.Position = Vector2.Zero;
        host.Frame();
        Assert.True(host.Shows("Viewport/Content/Last") && !host.Shows("Viewport/Content/First"));
        host.Press("Viewport/Content/Last");
    }

    /// <summary>
    /// Moves the finger up by way within 0.2 seconds at any frame rate: at 15 frames a second it
    /// goes a third, two thirds, then all of it. Min holds it at the end if rounding adds a step.
    /// The release follows the last move with no frame of rest between them.
    /// </summary>
    void Fling(ScrollArea area, float way)
    {
        var start = area.Box.StageCenter - new Vector2(0, 250);
        host.Down(start);
        for (var time = 0.0; time < 0.2; time += 1 / host.FrameRate)
        {
            host.Frame();
            host.MoveTo(start + new Vector2(0, way * MathF.Min(1, (float)((time + 1 / host.FrameRate) / 0.2))));
        }

        host.Up();
        host.Frame();
    }

    ScrollArea MakeArea(float length)
    {
        var area = new SceneObject("list", host.Root).Add<Picture>().Object.Add<ScrollArea>();
        area.Box.Size = new Vector2(400, 600);
        area.Content = new SceneObject("content", area.Object).Box;
        area.Content.Height = length;
        host.Frame();
        return area;
    }
}
