/*
 * Serves the lines of choice stories, which are split by story into separate files. Both lookups
 * derive the story from their number, make its file current through SpecifyStory and only then
 * query the inherited rows. That file stays current afterwards, so a plain Get or GetAll sees just
 * its lines.
 */
namespace Petalwheel.Tables;

public sealed class TableChoice : TableRow<TableChoice, int>
{
    public int GroupId { get; private set; }
    public int Index { get; private set; }
    /// <summary>
    /// An int, while TableRole is keyed by string, so it cannot go into that table's Get as it
    /// stands.
    /// </summary>
    public int RoleId { get; private set; }
    public int Position { get; private set; }
    [Text] public string Content { get; private set; } = "";
    public float LimitTime { get; private set; }
    public int LimitSelcet { get; private set; }
    public List<Triangle<int, int, int>> SelectBtnData { get; private set; } = [];
    [Text] public string[] SelectBtnContent { get; private set; } = [];
    public int Type { get; private set; }
    public float Offset { get; private set; }
    public string CutSceneName { get; private set; } = "";
    public string RoleEmoj { get; private set; } = "";
    public string RoleSkinName { get; private set; } = "";
    public int IsText { get; private set; }

    /// <summary>The lines of a group, in the order of the file.</summary>
    public List<TableChoice> GetChoiceListByGroupID(int group)
    {
        // Group 1203 gives story 12, as the division drops the last two digits.
        SpecifyStory(group / 100);
        // FindAll builds a new list, empty when nothing matches, so changing it leaves the table's
        // own list alone.
        return GetAll().FindAll(line => line.GroupId == group);
    }

    public TableChoice? GetChoiceByID(int id)
    {
        // Ids run two digits longer than groups: 120305 gives story 12, just as group 1203 does.
        SpecifyStory(id / 10000);
        return Get(id);
    }

    /// <summary>
    /// Pads to four digits: story 7 selects Choice0007.
    /// </summary>
    void SpecifyStory(int story) => SpecifyFile($"Choice{story:D4}");
}
