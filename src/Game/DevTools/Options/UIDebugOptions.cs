/*
 * Shows the testers' options as a long list, filtered by the category picked in a drop-down.
 * OnAwake fills the drop-down once, and both OnOpen and a new pick go through Choose, which
 * filters the options and reloads the rows. The list then asks back for the count, height and cell
 * of each row.
 */
namespace Petalwheel.DevTools;

/// <summary>The options for testers, a category at a time.</summary>
public sealed class UIDebugOptions : BaseUI, IListSource
{
    /// <summary>
    /// Static, so a newly made screen still opens at the last category; at first that is index 0,
    /// the fullest.
    /// </summary>
    static readonly LoopLocal<int> chosen = new();

    [Bind("Bg/Category")] DropDown category = null!;
    [Bind("Bg/Rows")] LongList rows = null!;

    /// <summary>The fullest first.</summary>
    readonly List<string> categories = [.. DebugOption.All.CountBy(static option => option.Category).OrderByDescending(static group => group.Value).Select(static group => group.Key)];
    List<DebugOption> options = [];

    [Sample("UIDebugOptions")]
    static void Open() => UIManager.Instance.ShowUI("UIDebugOptions");

    protected override void OnAwake()
    {
        base.OnAwake();
        category.Options = categories;
        category.Changed += Choose;
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        category.Value = chosen.Value;
        // Fills the rows even if setting the value above raises no change.
        Choose(chosen.Value);
    }

    void Choose(int index)
    {
        chosen.Value = index;
        // The index counts in the same list that the drop-down was given, so both must keep one
        // order.
        options = [.. DebugOption.All.Where(option => option.Category == categories[index])];
        rows.Source = this;
        rows.Reload();
    }

    public int GetNumberOfCells(LongList list) => options.Count;
    public float GetCellViewSize(LongList list, int dataIndex) => DebugOptionRow.Height;

    public ListCell? GetCellView(LongList list, int dataIndex)
    {
        var row = list.TakeCell<DebugOptionRow>();
        row.Show(options[dataIndex], rows.RefreshCells);
        return row;
    }
}
