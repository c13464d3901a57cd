/*
 * Holds story activities with their texts and pictures. SortIndex is only data here: GetAll keeps
 * the order of the file, so a reader who wants the rows sorted should sort a copy.
 */
namespace Petalwheel.Tables;

public sealed class TableStoryActivity : TableRow<TableStoryActivity, int>
{
    [Text] public string Title { get; private set; } = "";
    [Text] public string Introduction { get; private set; } = "";
    public string Picture { get; private set; } = "";
    public string PosterName { get; private set; } = "";
    public int[] StorySplit { get; private set; } = [];
    [Condition] public int ConditionID { get; private set; }
    public int SortIndex { get; private set; }
}
