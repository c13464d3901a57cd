/*
 * Supplies lines like those of TableStoryPrelusion, but tied to a role and a group instead of a
 * story.
 */
namespace Petalwheel.Tables;

public sealed class TableStoryPushPrelusion : TableRow<TableStoryPushPrelusion, int>
{
    [Row(typeof(TableRole))] public string RoleID { get; private set; } = "";
    public int GroupID { get; private set; }
    public int IsHeroine { get; private set; }
    [Text] public string Content { get; private set; } = "";
}
