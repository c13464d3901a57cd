using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>Where things come to stand: one below the other, or beside each other in a row.</summary>
public sealed partial class PanelGui
{
    const int ScrollBarWidth = 6, WheelStep = 60;

    readonly List<Group> groups = [];

    /// <summary>How high each group was in the last pass: it scrolls before what it holds is known.</summary>
    readonly List<int> heights = [];
    int groupNumber;

    /// <summary>Lies between two things in pixels.</summary>
    public int Spacing { get; set; }

    /// <summary>The room that is left where the next thing goes.</summary>
    public int RoomWidth => groups[^1] is var group && group.IsRow ? Math.Max(0, group.Left + group.Width - group.X) : group.Width;

    /// <summary>Things below each other. All groups end with the block that a <c>using</c> stands in, or with the pass.</summary>
    public GroupEnd Column(int width = 0) => Open(isRow: false, width);

    public GroupEnd Row(int width = 0) => Open(isRow: true, width);

    /// <summary>A column that begins at a place of its own and moves nothing else.</summary>
    public GroupEnd At(int x, int y, int width, int height = 0)
    {
        var end = Begin(new Group { X = x, Y = y, Left = x, Top = y, Width = width, Clip = groups[0].Clip, Floats = true });
        if (height > 0)
            Claim(new PanelRect(x, y, width, height));

        return end;
    }

    /// <summary>A window on a longer column, moved by the wheel or a finger; the caller keeps the offset.</summary>
    public GroupEnd Scroll(ref int offset, int width, int height)
    {
        width = width > 0 ? width : RoomWidth;
        var (x, y) = Next;
        var view = new PanelRect(x, y, width, height);
        var contentHeight = groupNumber < heights.Count ? heights[groupNumber] : 0;
        if (Hits(view, input.IsPressed ? input.PressedAt : input.Pointer))
            offset -= (int)(input.Wheel * WheelStep + input.Dragged.Y);

        if (contentHeight > 0)
            offset = Math.Clamp(offset, 0, Math.Max(0, contentHeight - height));

        Claim(view);
        if (contentHeight > height)
        {
            var bar = Math.Max(20, height * height / contentHeight);
            Fill(new PanelRect(view.Right - ScrollBarWidth, y + (height - bar) * offset / (contentHeight - height), ScrollBarWidth, bar), EdgeColor, rounded: false);
        }

        list.ClipIn(brush, AreaOf(view));
        return Begin(groups[^1] with
        {
            X = x, Y = y - offset, Left = x, Top = y - offset, Width = width - 2 * ScrollBarWidth, IsRow = false, Reach = default,
            Clip = groups[^1].Clip.Overlap(view), View = view,
        });
    }

    (int X, int Y) Next => (groups[^1].X, groups[^1].Y);

    GroupEnd Open(bool isRow, int width)
    {
        width = width > 0 ? width : RoomWidth;
        var (x, y) = Next;
        return Begin(groups[^1] with { X = x, Y = y, Left = x, Top = y, Width = width, IsRow = isRow, Reach = default, View = default, Floats = false });
    }

    GroupEnd Begin(Group group)
    {
        group.Number = groupNumber++;
        groups.Add(group);
        return new GroupEnd(this, groups.Count - 1);
    }

    /// <summary>Ends all groups down to this depth.</summary>
    void Close(int depth)
    {
        while (groups.Count > depth)
        {
            var group = groups[^1];
            groups.RemoveAt(groups.Count - 1);
            var (width, height) = (Math.Max(group.Reach.Right, group.X - Spacing) - group.Left, Math.Max(group.Reach.Bottom, group.Y - (group.IsRow ? 0 : Spacing)) - group.Top);
            while (heights.Count <= group.Number)
                heights.Add(0);

            heights[group.Number] = Math.Max(0, height);
            if (group.View.Height > 0)
            {
                list.ClipOut();
                Place(group.View.Width, group.View.Height);
            }
            else if (!group.Floats && groups.Count > 0)
                Place(width, height);
        }
    }

    /// <summary>Takes the next place in the present group.</summary>
    PanelRect Place(int width, int height)
    {
        var group = groups[^1];
        var place = new PanelRect(group.X, group.Y, width, height);
        if (group.IsRow)
            group.X += width + Spacing;
        else
            group.Y += height + Spacing;

        group.Reach = (Math.Max(group.Reach.Right, place.Right), Math.Max(group.Reach.Bottom, place.Bottom));
        groups[^1] = group;
        return place;
    }

    bool Hits(PanelRect place, Vector2 point) => place.Contains(point) && groups[^1].Clip.Contains(point);

    public readonly struct GroupEnd(PanelGui gui, int depth) : IDisposable
    {
        public void Dispose() => gui.Close(depth);
    }

    record struct Group
    {
        public int X, Y, Left, Top, Width, Number;
        public bool IsRow, Floats;
        public (int Right, int Bottom) Reach;
        public PanelRect Clip, View;
    }
}
