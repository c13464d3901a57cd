namespace Petalwheel.Engine;

/// <summary>One cell of a <see cref="LongList"/>. Derive from it to fill it.</summary>
public class ListCell : Component
{
    /// <summary>The number of the row that it shows; -1 while it waits for the next one.</summary>
    public int DataIndex { get; internal set; } = -1;

    /// <summary>What it is a copy of.</summary>
    internal ListCell? Template { get; set; }

    /// <summary>Fills it again from what it keeps.</summary>
    public virtual void RefreshCellView()
    {
    }
}
