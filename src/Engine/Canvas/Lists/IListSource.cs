namespace Petalwheel.Engine;

/// <summary>Tells a <see cref="LongList"/> what it shows.</summary>
public interface IListSource
{
    int GetNumberOfCells(LongList list);

    /// <summary>The room for a cell: its height, or its width in a list that scrolls sideways.</summary>
    float GetCellViewSize(LongList list, int dataIndex);

    /// <summary>A filled cell from <see cref="LongList.TakeCell"/>, or none, which leaves a gap.</summary>
    ListCell? GetCellView(LongList list, int dataIndex);
}
