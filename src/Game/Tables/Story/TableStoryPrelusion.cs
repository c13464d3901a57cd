/*
 * Supplies introductory lines for a story, tied to TableStoryBook by key.
 */
namespace Petalwheel.Tables;

public sealed class TableStoryPrelusion : TableRow<TableStoryPrelusion, int>
{
    [Row(typeof(TableStoryBook))] public int StoryID { get; private set; }
    public int IsHeroine { get; private set; }
    [Text] public string Content { get; private set; } = "";
}
