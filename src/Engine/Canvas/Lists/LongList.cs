using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>A list on a <see cref="ScrollArea"/> that has cells only for the rows that can be seen, and uses them again.</summary>
public sealed class LongList : Component
{
    const string SpareName = "spare";

    /// <summary>Where each row begins, and behind the last one the end of all.</summary>
    readonly List<float> starts = [];

    /// <summary>One after the other from <see cref="first"/> on; none where the source gave none.</summary>
    readonly List<ListCell?> cells = [];
    readonly List<ListCell> spares = [];
    int first;
    [NotCopied] float filledRoom;
    [NotCopied] bool isConnected, isFilling;

    public Signal Scrolled = new();

    /// <summary>A cell has come into view: it has its number and is active.</summary>
    public Signal<ListCell> CellShown = new();

    /// <summary>A cell has gone out of view and waits for its next row.</summary>
    public Signal<ListCell> CellRecycled = new();

    /// <summary>The cell that copies are made of.</summary>
    public SceneObject? Row { get; set; }

    /// <summary>Between two neighbours.</summary>
    public float Gap { get; set; }

    /// <summary>Kept free at the ends.</summary>
    public Borders Padding { get; set; }

    public IListSource? Source { get; set; }

    public ScrollArea Area => Get<ScrollArea>() ?? throw new InvalidOperationException($"{Object.Path} has a LongList but no ScrollArea.");

    public int Count => Math.Max(0, starts.Count - 1);

    /// <summary>The number of the first row that can be seen; -1 when there is none.</summary>
    public int FirstIndex => cells.Count > 0 ? first : -1;
    public int LastIndex => cells.Count > 0 ? first + cells.Count - 1 : -1;

    bool IsSideways => Area is { Horizontal: true, Vertical: false };

    /// <summary>Asks the source anew and shows the rows at a position of the area: 1 is the top, 0 the bottom; sideways 0 is the left. All cells are there when it returns.</summary>
    public void Reload(float? position = null)
    {
        Clear();
        if (Source is not { } source || Area.Anchored() is not { } content)
            return;

        Connect();
        var at = IsSideways ? Padding.Left : Padding.Top;
        var count = source.GetNumberOfCells(this);
        for (var i = 0; i < count; i++)
        {
            starts.Add(at);
            at += source.GetCellViewSize(this, i) + Gap;
        }

        starts.Add(at);
        var length = at - (count > 0 ? Gap : 0) + (IsSideways ? Padding.Right : Padding.Bottom);
        if (IsSideways)
            content.Width = length;
        else
            content.Height = length;

        Area.Position = IsSideways ? new Vector2(position ?? 0, 1) : new Vector2(0, position ?? 1);
        Fill();
    }

    /// <summary>Lets the cells that can be seen fill themselves again.</summary>
    public void RefreshCells()
    {
        foreach (var cell in cells)
            cell?.RefreshCellView();
    }

    /// <summary>Takes out all rows until the next <see cref="Reload"/>.</summary>
    public void Clear()
    {
        while (cells.Count > 0)
            Recycle(cells.Count - 1);

        starts.Clear();
    }

    /// <summary>The cell that shows a row now, or none.</summary>
    public ListCell? CellAt(int dataIndex) => dataIndex >= first && dataIndex - first < cells.Count ? cells[dataIndex - first] : null;

    /// <summary>Scrolls to a row. Beyond the ends it stays at them.</summary>
    /// <param name="listOffset">The point of the window at which the row shall be: 0 its start, 1 its end.</param>
    /// <param name="cellOffset">The point of the row that shall be there.</param>
    /// <param name="done">Told the number of the row on arrival.</param>
    public void JumpTo(int dataIndex, float listOffset = 0, float cellOffset = 0, double seconds = 0, Ease ease = Ease.OutQuad, Action<int>? done = null)
    {
        if (Count == 0 || Area.Window is not { } window)
            return;

        var row = Math.Clamp(dataIndex, 0, Count - 1);
        var offset = dataIndex < 0 ? 0 : starts[row] + (starts[row + 1] - starts[row] - Gap) * cellOffset - Room(window) * listOffset;
        var goal = Vector2.Clamp(IsSideways ? new Vector2(offset, 0) : new Vector2(0, offset), Vector2.Zero, Area.Range);
        if (seconds > 0)
        {
            Area.OffsetTo(goal, seconds).With(ease).Replacing().Then(() => done?.Invoke(dataIndex));
            return;
        }

        Area.Offset = goal;
        done?.Invoke(dataIndex);
    }

    /// <summary>A cell for the source to fill: one that went out of view, or a new copy.</summary>
    public T TakeCell<T>(T template) where T : ListCell
    {
        for (var i = spares.Count - 1; i >= 0; i--)
        {
            if (spares[i].Template != template)
                continue;

            var spare = spares[i];
            spares.RemoveAt(i);
            if (spare.IsAlive)
                return (T)spare;
        }

        var cell = template.Object.Copy(Area.Content!.Object).Get<T>()!;
        cell.Template = template;
        cell.Box.HangInList(IsSideways);
        return cell;
    }

    /// <summary>A cell of the list's own <see cref="Row"/>.</summary>
    public T TakeCell<T>() where T : ListCell => TakeCell(Row?.Get<T>() ?? throw new InvalidOperationException($"{Object.Path} has no row with a {typeof(T).Name}."));

    protected internal override void OnCreated() => Connect();

    /// <summary>A window that grows shows more rows, although nobody scrolls.</summary>
    protected internal override void Update()
    {
        if (Count > 0 && Area.Window is { } window && Room(window) != filledRoom)
            Fill();
    }

    float Room(Box window) => IsSideways ? window.Width : window.Height;

    void Connect()
    {
        if (isConnected)
            return;

        isConnected = true;
        Area.Changed += Follow;
    }

    void Follow(Vector2 position)
    {
        Fill();
        Scrolled.Raise();
    }

    /// <summary>Gives a cell to every row that can be seen, and to no other.</summary>
    void Fill()
    {
        if (isFilling || Count == 0 || Area.Window is not { } window)
            return;

        isFilling = true;
        filledRoom = Room(window);

        // Pulled beyond an end it keeps the cells of that end, since nobody is told when it comes back.
        var shown = Vector2.Clamp(Area.Offset, Vector2.Zero, Area.Range);
        var offset = IsSideways ? shown.X : shown.Y;
        var from = RowAt(offset);
        var to = RowAt(offset + filledRoom - 0.01f);
        while (cells.Count > 0 && first < from)
            Recycle(0);

        while (cells.Count > 0 && LastIndex > to)
            Recycle(cells.Count - 1);

        if (cells.Count == 0)
            first = from;

        while (first > from)
            Show(first - 1, 0);

        while (first + cells.Count <= to)
            Show(first + cells.Count, cells.Count);

        isFilling = false;
    }

    int RowAt(float offset)
    {
        var found = starts.BinarySearch(offset);
        return Math.Clamp(found < 0 ? ~found - 1 : found, 0, Count - 1);
    }

    void Show(int row, int place)
    {
        ListCell? cell = null;
        try
        {
            cell = Source!.GetCellView(this, row);
        }
        catch (Exception error)
        {
            Log.Exception(error, this);
        }

        cells.Insert(place, cell);
        first = place == 0 ? row : first;
        if (cell is null)
            return;

        cell.DataIndex = row;
        Put(cell, starts[row], starts[row + 1] - starts[row] - Gap);
        cell.Object.Position = place == 0 ? 0 : int.MaxValue;
        cell.Object.Active = true;
        CellShown.Raise(cell);
    }

    /// <summary>In the middle of the room for it; a side that the template leaves open fills it.</summary>
    void Put(ListCell cell, float start, float length)
    {
        var box = cell.Box;
        if (cell.Template is { } template && !template.Box.IsSet(width: IsSideways))
        {
            if (IsSideways)
                box.Width = length;
            else
                box.Height = length;
        }

        var pivot = IsSideways ? box.Pivot.X : 1 - box.Pivot.Y;
        var at = start + length / 2 + (pivot - 0.5f) * (IsSideways ? box.Width : box.Height);
        box.AnchoredPosition = IsSideways ? box.AnchoredPosition with { X = at } : box.AnchoredPosition with { Y = -at };
    }

    void Recycle(int place)
    {
        var cell = cells[place];
        cells.RemoveAt(place);
        if (place == 0)
            first++;

        if (!cell.Exists())
            return;

        cell.Object.Active = false;
        cell.Object.Name = SpareName;
        cell.DataIndex = -1;
        spares.Add(cell);
        CellRecycled.Raise(cell);
    }
}
