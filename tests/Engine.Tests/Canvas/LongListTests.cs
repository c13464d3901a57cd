/*
 * Checks a scrolling list that gives cells to the rows in view and uses them again for others. All
 * tests but one build it with MakeList: a window 600 high over rows 100 high with gaps of 10, so
 * that row n begins at 110 * n unless a test changes the sizes. A test sets up the Rows source,
 * calls Reload to have it read, then scrolls or jumps and compares indexes, cells and positions.
 */
using System.Numerics;

namespace Petalwheel.Engine.Tests;

public sealed class LongListTests : IDisposable
{
    readonly TestHost host = new();

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_thousand_rows_flung_from_end_to_end_need_few_cells_and_no_memory()
    {
        var (list, source) = MakeList(1000);
        list.Reload();
        var way = list.Area.Range.Y;

        // The compiler makes its best of the code only after a while, longer on a busy machine.
        var taken = 1L;
        for (var pass = 0; pass < 20 && taken > 0; pass++)
            taken = Travel(way);

        Assert.Equal(0, taken);
        // A window of 600 touches seven rows at most: at offset 95 it still holds the end of row 0
        // and already the start of row 6.
        Assert.InRange(list.Object.Child("Container")!.Children.Count, 7, 8);
        // One pass meets each of the 1000 rows about once, so this asks for two passes in which
        // cells were really filled.
        Assert.True(source.Filled >= 2000);

        long Travel(float length)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var step = 0; step <= 500; step++)
            {
                // The range is 109990 - 600 = 109390, so a step is about 219, less than the
                // window, and a pass leaps over no row.
                list.Area.Offset = new Vector2(0, length * step / 500);
                host.Frame();
            }

            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
    }

    [Fact]
    public void Cells_show_the_rows_that_can_be_seen_where_they_belong()
    {
        var (list, source) = MakeList(40);
        // Rows 1, 2 and 3 now begin at 110, 420 and 530. Row 2 has no cell but keeps its space,
        // and row 4 at 640 is out of sight.
        source.SizeOf = row => row == 1 ? 300 : 100;
        source.Gaps.Add(2);
        var told = new List<string>();
        // The template row is inactive, so a question mark would betray a cell announced before it
        // was switched on.
        list.CellShown += cell => told.Add($"+{cell.DataIndex}{(cell.Object.Active ? "" : "?")}");
        list.CellRecycled += cell => told.Add($"-{cell.Object.Name}");

        list.Reload();
        Assert.Equal(["+0", "+1", "+3"], told);
        Assert.Null(list.CellAt(2));
        Assert.Equal((0, 3), (list.FirstIndex, list.LastIndex));
        Assert.Equal(new Vector2(0, -530 - 50), list.CellAt(3)!.Box.AnchoredPosition with { X = 0 });
        Assert.Equal(400, list.CellAt(3)!.Box.Width);

        list.JumpTo(20);
        Assert.Equal((20, 25), (list.FirstIndex, list.LastIndex));
        Assert.Equal("Cell 20", list.CellAt(20)!.Object.Name);
        Assert.Null(list.Object.Child("Container/Cell 0"));
    }

    [Fact]
    public void A_list_that_is_filled_before_it_was_ever_seen_is_as_long_as_its_rows()
    {
        // The root is inactive and no frame runs, so the length has to come from the source's
        // count and sizes.
        host.Loop.Assets.Add("Hidden.xml", "<Object active='false' size='400 600'><LongList name='List' anchor='stretch'><Panel name='Cell' size='400 100' with='ListCell'/></LongList></Object>");
        var list = host.Loop.Assets.Copy("Hidden", host.Root)!.Child<LongList>("List")!;
        list.Source = new Rows { Count = 30 };
        list.Reload();
        Assert.Equal(30 * 100 - 600, list.Area.Range.Y);
    }

    [Fact]
    public void No_row_is_missing_after_the_first_jump_or_a_way_beyond_the_end()
    {
        var (list, _) = MakeList(100);
        list.Reload();
        list.JumpTo(50);
        Assert.Equal(50, list.FirstIndex);

        // With 0 the list loads at its end: the window begins at 10390, within row 94. Pushed 300
        // further, it has to come back to that row.
        list.Reload(0);
        var first = list.FirstIndex;
        list.Area.Offset += new Vector2(0, 300);
        host.Run(1);
        Assert.Equal(first, list.FirstIndex);
    }

    [Fact]
    public void A_window_that_grows_shows_more_rows()
    {
        var (list, _) = MakeList(100);
        list.Reload();
        var last = list.LastIndex;
        list.Object.Box.Height += 220;
        host.Run(0.1);
        Assert.Equal(last + 2, list.LastIndex);
    }

    [Fact]
    public void Jumps_arrive_where_they_were_told_and_stop_at_the_ends()
    {
        var (list, _) = MakeList(100);
        list.Reload(0);
        Assert.Equal(99, list.LastIndex);

        list.JumpTo(-3);
        Assert.Equal(0, list.Area.Offset.Y);

        list.JumpTo(50, listOffset: 0.5f, cellOffset: 0.5f);
        Assert.Equal(list.Area.Box.StageCenter.Y, list.CellAt(50)!.Box.StageCenter.Y, 0.01);

        var arrived = -1;
        // Of 100 rows none has the number 500: the offset stops at the end of the range, but done
        // hears the number that was asked for.
        list.JumpTo(500, seconds: 0.5, ease: Ease.InQuart, done: row => arrived = row);
        Assert.Equal(-1, arrived);
        host.Run(0.6);
        Assert.Equal((500, list.Area.Range.Y), (arrived, list.Area.Offset.Y));
    }

    [Fact]
    public void A_mirrored_list_begins_at_the_bottom()
    {
        var (list, _) = MakeList(100);
        list.Object.Place.LocalScale = new Vector3(1, -1, 1);
        list.Reload();

        var bottom = list.CellAt(0)!.Box.StageCenter.Y;
        Assert.Equal(list.Area.Box.StageCenter.Y - 300 + 50, bottom, 0.01);
        var start = list.Area.Box.StageCenter;
        // Turned over, the list moves on when it is pulled down; the upper bound leaves room for
        // gliding after the release.
        host.Drag(start, start - new Vector2(0, 150));
        Assert.InRange(list.Area.Offset.Y, 140, 400);
    }

    [Fact]
    public void A_cleared_list_is_empty_until_it_is_loaded_again_and_a_copy_goes_its_own_way()
    {
        var (list, source) = MakeList(100);
        list.Reload();
        var copy = list.Object.Copy().Get<LongList>()!;
        list.Clear();
        list.Area.Offset = new Vector2(0, 500);
        host.Frame();
        Assert.Equal(-1, list.FirstIndex);

        copy.JumpTo(30);
        Assert.Equal(30, copy.CellAt(30)!.DataIndex);
        Assert.True(copy.CellAt(30)!.Object.IsBelow(copy.Object));
        source.Count = 2;
        list.Reload();
        Assert.Equal(1, list.LastIndex);
    }

    (LongList List, Rows Source) MakeList(int count)
    {
        var thing = new SceneObject("list", host.Root).Add<Picture>().Object;
        thing.Box.Size = new Vector2(400, 600);
        var area = thing.Add<ScrollArea>();
        area.Content = new SceneObject("Container", thing).Box;
        var row = new SceneObject("Cell", thing) { Active = false };
        row.Box.Height = 100;
        row.Add<ListCell>();
        new SceneObject("Text", row).Add<Text>().Value = "x";
        var list = thing.Add<LongList>();
        (list.Row, list.Gap) = (row, 10);
        var source = new Rows { Count = count };
        list.Source = source;
        host.Frame();
        return (list, source);
    }

    sealed class Rows : IListSource
    {
        /// <summary>
        /// Made beforehand, so that naming a cell allocates nothing while memory is measured. Its
        /// length also limits Count to 1000.
        /// </summary>
        static readonly string[] names = [.. Enumerable.Range(0, 1000).Select(row => $"Cell {row}")];

        public int Count, Filled;
        public List<int> Gaps = [];
        public Func<int, float> SizeOf = _ => 100;

        public int GetNumberOfCells(LongList list) => Count;
        public float GetCellViewSize(LongList list, int dataIndex) => SizeOf(dataIndex);

        /// <summary>
        /// Null leaves the row without a cell. A cell taken from the list may have shown another
        /// row before, so its name is set each time.
        /// </summary>
        public ListCell? GetCellView(LongList list, int dataIndex)
        {
            if (Gaps.Contains(dataIndex))
                return null;

            var cell = list.TakeCell<ListCell>();
            cell.Object.Name = names[dataIndex];
            Filled++;
            return cell;
        }
    }
}
