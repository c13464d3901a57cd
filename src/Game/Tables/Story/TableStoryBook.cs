namespace Petalwheel.Tables;

public sealed class TableStoryBook : TableRow<TableStoryBook, int>
{
    public string RoleID { get; private set; } = "";
    public int StartGroupID { get; private set; }
    public int ConditionID { get; private set; }
    public string UnlockTip { get; private set; } = "";
    public Goods UnlockRes { get; private set; } = new();
    public string Title { get; private set; } = "";
    public string Introduction { get; private set; } = "";
    public int RoleIndex { get; private set; }
    public int StoryIndex { get; private set; }
    public int Volume { get; private set; }
}
