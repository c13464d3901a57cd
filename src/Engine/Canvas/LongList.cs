namespace Petalwheel.Engine;

/// <summary>Tells a <see cref="LongList"/> what it shows.</summary>
public interface IListSource
{
    int GetNumberOfCells(LongList list);

    /// <summary>The height of a cell; its width in a list that scrolls sideways.</summary>
    float GetCellViewSize(LongList list, int dataIndex);

    /// <summary>A filled cell from <see cref="LongList.GetCellView"/>, or none, which leaves a gap.</summary>
    ListCell? GetCellView(LongList list, int dataIndex, int cellIndex);
}

/// <summary>A list that has cells only for the rows that can be seen, and uses them again.</summary>
public sealed class LongList : Component
{
    public ScrollArea Area => Get<ScrollArea>()!;

    /// <summary>The cell that copies are made of.</summary>
    public SceneObject? Row { get; set; }

    /// <summary>Between two neighbours.</summary>
    public float Gap { get; set; }

    public IListSource? Source { get; set; }

    public ListCell GetCellView(ListCell template) => template;
}
