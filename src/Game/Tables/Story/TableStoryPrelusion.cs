namespace Petalwheel.Tables;

public sealed class TableStoryPrelusion : TableRow<TableStoryPrelusion, int>
{
    public int StoryID { get; private set; }
    public int IsHeroine { get; private set; }
    public string Content { get; private set; } = "";
}
