namespace Petalwheel.Tables;

public sealed class TableStoryPushPrelusion : TableRow<TableStoryPushPrelusion, int>
{
    public string RoleID { get; private set; } = "";
    public int GroupID { get; private set; }
    public int IsHeroine { get; private set; }
    public string Content { get; private set; } = "";
}
