/*
 * Spreads a flat list over the rows of a LongList. ShopList counts the rows and gives each the
 * index of its first thing; ShopRow hands its items the things from there on, and ShopItem stores
 * its own and draws it in Show.
 */
namespace Petalwheel.Map;

/// <summary>Rows of a shop, with one thing or several side by side in each.</summary>
public abstract class ShopList<T> : IListSource where T : class
{
    protected virtual int NumberOfCellsPerRow => 1;

    public List<T> dataList { get; protected set; } = [];

    /// <summary>
    /// Rounds up so that a part-filled last row counts: 7 things at 3 per row give (7 + 2) / 3 = 3
    /// rows.
    /// </summary>
    public int GetNumberOfCells(LongList list) => (dataList.Count + NumberOfCellsPerRow - 1) / NumberOfCellsPerRow;

    public float GetCellViewSize(LongList list, int dataIndex) => list.Row!.Box.Height;

    public ListCell? GetCellView(LongList list, int dataIndex)
    {
        var row = list.TakeCell<ShopRow<T>>();
        var first = dataIndex * NumberOfCellsPerRow;
        row.Object.Name = $"Cell {first} to {first + NumberOfCellsPerRow - 1}";
        row.SetData(dataList, first);
        return row;
    }
}

/// <summary>One row: its items are those below it.</summary>
public abstract class ShopRow<T> : ListCell where T : class
{
    [NotCopied] ShopItem<T>[] items = [];
    [NotCopied] List<T> dataList = [];
    [NotCopied] int beginIndex;

    public void SetData(List<T> list, int beginIndex)
    {
        (dataList, this.beginIndex) = (list, beginIndex);
        RefreshCellView();
    }

    public override void RefreshCellView()
    {
        // Past the end ElementAtOrDefault gives null, which hides the item.
        for (var i = 0; i < items.Length; i++)
            items[i].Fill(dataList.ElementAtOrDefault(beginIndex + i), beginIndex + i);
    }

    /// <summary>
    /// NumberOfCellsPerRow has to match this count: with fewer items things are skipped, with more
    /// they appear again in the next row.
    /// </summary>
    protected override void OnCreated() => items = [.. Object.GetAllBelow<ShopItem<T>>()];
}

public abstract class ShopItem<T> : Component where T : class
{
    /// <summary>What it sells.</summary>
    [NotCopied] protected T mData = null!;
    [NotCopied] protected int mDataIndex;

    /// <summary>Past the end of the list it is not there.</summary>
    public void Fill(T? data, int index)
    {
        Object.Active = data is not null;
        if (data is null)
            return;

        (mData, mDataIndex) = (data, index);
        Show();
    }

    protected abstract void Show();
}
