/*
 * Holds stories linked to a character through RoleID; TableStoryPrelusion refers to these rows by
 * its StoryID.
 */
namespace Petalwheel.Tables;

public sealed class TableStoryBook : TableRow<TableStoryBook, int>
{
    [Row(typeof(TableRole))] public string RoleID { get; private set; } = "";
    public int StartGroupID { get; private set; }
    [Condition] public int ConditionID { get; private set; }
    [Text] public string UnlockTip { get; private set; } = "";
    /// <summary>
    /// Starts as a blank Goods, not null, so its parts can be read before the cell is filled.
    /// </summary>
    public Goods UnlockRes { get; private set; } = new();
    [Text] public string Title { get; private set; } = "";
    [Text] public string Introduction { get; private set; } = "";
    public int RoleIndex { get; private set; }
    public int StoryIndex { get; private set; }
    public int Volume { get; private set; }
}
