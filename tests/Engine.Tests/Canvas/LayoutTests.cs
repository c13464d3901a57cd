/*
 * Checks that sizes and places are right as soon as they are read, without waiting for a frame,
 * for columns, rows, grids, scroll areas and stretched boxes. The tests build small trees with Add
 * below the host's root, change them and compare boxes with sums worked out by hand. The last test
 * does the same with random changes: MakeTree builds two equal trees, Do applies the same deeds to
 * both, and reading one of them in between must not alter the outcome. Places in a container are
 * measured from its top left corner to the middle of the child, with y pointing up.
 */
using System.Numerics;
using CsCheck;

namespace Petalwheel.Engine.Tests;

public sealed class LayoutTests : IDisposable
{
    readonly TestHost host = new();

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData("Yes.", 1)]
    [InlineData("The kettle has gone, the door stands open, and on the table lies a note that nobody in the house admits to have written.", 4)]
    [InlineData("茶壶不见了，门开着，桌子上放着一张纸条，家里没有人承认写过它，也没有人知道它是从哪里来的。", 3)]
    public void A_dialog_is_as_high_as_its_text_in_the_call_that_sets_it(string value, int lines)
    {
        // Borders are left, top, right, bottom, so the width is 20 + 400 + 20 = 440 and the height
        // adds 30 above and 40 below.
        var dialog = Add<Column>(host.Root);
        (dialog.Padding, dialog.Gap) = (new Borders(20, 30, 20, 40), 10);
        var text = Add<Text>(dialog.Object);
        text.Box.Width = 400;
        var button = Add<Button>(dialog.Object);
        button.Box.Size = new Vector2(200, 80);

        text.Value = value;

        var line = text.FontSize * 1.3f;
        Assert.Equal(lines * line, text.Box.Height, 0.01);
        Assert.Equal(new Vector2(440, 30 + lines * line + 10 + 80 + 40), dialog.Box.Size);
        // From the top down: 30 of padding, the text, a gap of 10 and half of the button's 80.
        Assert.Equal(-30 - lines * line - 10 - 40, button.Box.AnchoredPosition.Y, 0.01);
        // The same button seen from below: the dialog is centred on 640, so its lower edge is half
        // its height under that, then come 40 of padding and half the button.
        Assert.Equal(640 - dialog.Box.Height / 2 + 40 + 40, button.Box.StageCenter.Y, 0.01);
    }

    [Fact]
    public void Rows_below_a_hidden_screen_stand_right_before_it_is_shown()
    {
        // Switched off and left so for the whole test, and no frame is run: the layout must come
        // from reading alone.
        var screen = new SceneObject("Screen", host.Root) { Active = false };
        screen.Box.Size = new Vector2(720, 1280);
        var area = Add<ScrollArea>(screen);
        area.Box.Size = new Vector2(600, 500);
        var rows = Add<Column>(area.Object);
        area.Content = rows.Box;
        for (var i = 0; i < 20; i++)
            Add<Picture>(rows.Object).Box.Size = new Vector2(600, 100);

        area.Position = Vector2.Zero;

        // Twenty rows of 100 make 2000 in an area of 500. Position zero is the lower end, so the
        // content is lifted by the 1500 that don't fit.
        Assert.Equal(1500, rows.Box.AnchoredPosition.Y);
        // Nineteen rows lie above the last one, and its middle is 50 further down: 1900 + 50.
        Assert.Equal(-1950, rows.Object.Children[19].Box.AnchoredPosition.Y);
        // The area is centred on 640 and 500 high, so its lower edge is at 390, and the last row
        // stands on it.
        Assert.Equal(390 + 50, rows.Object.Children[19].Box.StageCenter.Y);
    }

    [Fact]
    public void A_row_copied_away_in_the_call_that_made_it_stands_where_it_would_have_stood()
    {
        var column = Add<Column>(host.Root);
        var rows = Enumerable.Range(0, 3).Select(_ => Add<Picture>(column.Object).Box).ToArray();
        Array.ForEach(rows, row => row.Size = new Vector2(100, 50));

        // The plain copy keeps the place the column gave the third row: half its width across, two
        // rows of 50 and half a row down. Keeping the world place instead gives the same point on
        // the stage.
        Assert.Equal(new Vector2(50, -125), rows[2].Object.Copy(host.Root).Box.AnchoredPosition);
        Assert.Equal(rows[2].StageCenter, rows[2].Object.Copy(host.Root, keepWorldPlace: true).Box.StageCenter);
    }

    [Fact]
    public void A_container_can_be_emptied_and_filled_anew_in_one_call()
    {
        var column = Add<Column>(host.Root);
        for (var i = 0; i < 3; i++)
            Add<Picture>(column.Object).Box.Size = new Vector2(100, 50);

        Assert.Equal(150, column.Box.Height);
        // Destroyed rows must stop counting within the same call. Otherwise the column would be
        // 150 + 70 high and the new row would stand below the old ones.
        foreach (var row in column.Object.Children)
            row.Destroy();

        var next = Add<Picture>(column.Object).Box;
        next.Size = new Vector2(100, 70);

        Assert.Equal((70, -35), (column.Box.Height, next.AnchoredPosition.Y));
    }

    [Fact]
    public void A_container_that_is_switched_off_leaves_its_children_alone_until_it_is_on_again()
    {
        var column = Add<Column>(host.Root);
        var things = Enumerable.Range(0, 3).Select(_ => Add<Picture>(column.Object).Box).ToArray();
        Array.ForEach(things, thing => thing.Size = new Vector2(100));

        column.Enabled = false;
        things[0].Object.Destroy();
        things[1].AnchoredPosition += new Vector2(30, 0);
        // The gap of the destroyed first row stays open and the shift of 30 is kept: 50 + 30 = 80.
        // Enabling the column again closes the gap and overwrites the shift.
        Assert.Equal([new Vector2(80, -150), new Vector2(50, -250)], things[1..].Select(thing => thing.AnchoredPosition));

        column.Enabled = true;
        Assert.Equal([new Vector2(50, -50), new Vector2(50, -150)], things[1..].Select(thing => thing.AnchoredPosition));
    }

    [Fact]
    public void A_picture_takes_the_size_of_its_first_sprite_and_keeps_it()
    {
        var picture = Add<Picture>(host.Root);
        picture.Sprite = new Sprite("first", new Vector2(60, 40), Texture.White);
        picture.Sprite = new Sprite("second", new Vector2(600, 400), Texture.White);
        // The first sprite sets the size and the second changes just the picture. A size set by
        // hand stays as well, until TakeNativeSize asks for that of the present sprite.
        Assert.Equal(new Vector2(60, 40), picture.Box.Size);

        picture.Box.Width = 90;
        Assert.Equal(new Vector2(90, 40), picture.Box.Size);
        picture.TakeNativeSize();
        Assert.Equal(new Vector2(600, 400), picture.Box.Size);
    }

    [Fact]
    public void A_screen_keeps_its_offsets_when_it_comes_below_its_layer()
    {
        var layer = new SceneObject("Layer", host.Root);
        (layer.Box.AnchorMin, layer.Box.AnchorMax) = (Vector2.Zero, Vector2.One);
        var screen = new SceneObject("Screen", null, onCanvas: true);
        (screen.Box.AnchorMin, screen.Box.AnchorMax, screen.Box.OffsetMin, screen.Box.OffsetMax) = (Vector2.Zero, Vector2.One, new Vector2(10, 20), new Vector2(-30, -40));
        // Read before the move and written back after it, so that the offsets count from the
        // layer's edges whatever the change of parent did to them.
        var (min, max) = (screen.Box.OffsetMin, screen.Box.OffsetMax);

        screen.SetParent(layer, keepWorldPlace: false);
        (screen.Box.OffsetMin, screen.Box.OffsetMax) = (min, max);

        // The layer measures from its middle, so half the stage is added to count from the corner:
        // the left is 10, the bottom 20, the right 720 - 30 and the top 1280 - 40.
        Assert.Equal(new Area(10, 20, 690, 1240), screen.Box.BoundsIn(layer.Box).Moved(new Vector2(360, 640)));
        host.Loop.Stage.Fit(new Vector2(720, 1560), new Vector2(720, 1560));
        host.Frame();
        // A taller stage stretches the screen by itself: 720 - 10 - 30 = 680 and 1560 - 20 - 40 =
        // 1500.
        Assert.Equal(new Vector2(680, 1500), screen.Box.Size);
    }

    [Fact]
    public void A_grid_wraps_where_its_room_ends()
    {
        var grid = Add<Grid>(host.Root);
        (grid.Cell, grid.Gap, grid.Padding, grid.Align) = (new Vector2(66), new Vector2(5), new Borders(10, 10, 10, 10), new Vector2(0, 1));
        for (var i = 0; i < 8; i++)
            Add<Picture>(grid.Object);

        // Room for exactly three cells with two gaps and both paddings, 228. Eight pictures then
        // need three rows, which makes the grid as high as it is wide.
        grid.Box.Width = 3 * 66 + 2 * 5 + 20;
        Assert.Equal(3 * 66 + 2 * 5 + 20, grid.Box.Height);
        // The eighth picture is the second in the third row. One step is 66 + 5 = 71, so it is one
        // step across and two down, plus padding and half a cell.
        Assert.Equal(new Vector2(10 + 71 + 33, -10 - 142 - 33), grid.Object.Children[7].Box.AnchoredPosition);

        grid.Columns = 4;
        // Four columns put eight pictures into two rows, even though the width has room for just
        // three.
        Assert.Equal(2 * 66 + 5 + 20, grid.Box.Height);

        grid.RowCounts = [2, 3, 3];
        Assert.Equal(3 * 66 + 2 * 5 + 20, grid.Box.Height);
        // The first row now holds two of the three possible cells and is centred, so it starts
        // half a step, 71 / 2, further right.
        Assert.Equal(new Vector2(10 + 71 / 2f + 33, -10 - 33), grid.Object.Children[0].Box.AnchoredPosition);
    }

    /// <summary>Whatever was read before and changed since: reading gives what a tree gives that is built in its final state at once.</summary>
    [Fact]
    public void Reading_in_between_never_leaves_an_old_layout()
    {
        // Each deed is a kind from 0 to 6, a box from 0 to 9 for the ten boxes of MakeTree, and a
        // value from 1 to 9.
        Gen.Select(Gen.Int[0, 6], Gen.Int[0, 9], Gen.Int[1, 9]).Array[1, 40].Sample(deeds =>
        {
            var (read, unread) = (MakeTree(), MakeTree());
            foreach (var (deed, thing, value) in deeds)
            {
                Do(read, deed, thing, value);
                Do(unread, deed, thing, value);
                // Asks each box after each deed, which makes it reckon its layout early. The other
                // tree is read for the first time at the end.
                read.ForEach(box => _ = box.StageCenter + box.Size);
            }

            Assert.Equal(Shown(unread), Shown(read));
            // All runs share the one host, so both trees are removed at once and don't pile up in
            // the scene. For the same reason the samples run on a single thread.
            read[0].Object.DestroyNow();
            unread[0].Object.DestroyNow();
        }, iter: 300, threads: 1);

        // Boxes that are hidden are left out of the comparison.
        static IEnumerable<(Vector2, Vector3)> Shown(List<Box> boxes) => boxes.Where(box => box.Object.IsActiveInTree).Select(box => (box.Size, box.Position));
    }

    List<Box> MakeTree()
    {
        var root = Add<Column>(host.Root);
        // The order matters to Do: 0 is the root, 1, 4 and 7 are the containers below it, and
        // after each of them come its two pictures.
        List<Box> boxes = [root.Box];
        for (var i = 0; i < 3; i++)
        {
            Container row = i == 1 ? Add<Column>(root.Object) : Add<Row>(root.Object);
            boxes.Add(row.Box);
            for (var k = 0; k < 2; k++)
            {
                var picture = Add<Picture>(row.Object);
                // Sizes differ from container to container and within each, so a swapped or
                // misplaced picture shows in the numbers.
                picture.Sprite = new Sprite("x", new Vector2(10 + i, 20 + k), Texture.White);
                boxes.Add(picture.Box);
            }
        }

        return boxes;
    }

    static void Do(List<Box> boxes, int deed, int which, int value)
    {
        var box = boxes[which];
        switch (deed)
        {
            case 0: box.Size = new Vector2(value * 10, value * 7); break;
            case 1: box.Object.Active = !box.Object.Active; break;
            case 2: box.Object.Position = value; break;
            // Values 3, 6 and 9 lead to the root, a remainder of 1 to box 4 and of 2 to box 7. The
            // root itself is not moved.
            case 3 when which > 0: box.Object.SetParent(boxes[value % 3 == 0 ? 0 : 1 + value % 3 * 3].Object, keepWorldPlace: false); break;
            // Pictures have no container, so this deed does nothing for them. Both trees skip it
            // alike, which keeps them comparable.
            case 4 when box.Object.Get<Container>() is { } container: container.Padding = new Borders(value, 0, 0, value); break;
            case 5: box.Pivot = new Vector2(value / 9f, 0.5f); break;
            case 6: box.Height = value * 3; break;
        }
    }

    static T Add<T>(SceneObject parent) where T : Component, new() => new SceneObject(typeof(T).Name, parent).Add<T>();
}
