/*
 * Lists level milestones and filters them by story: GetOpenedList takes the counts from
 * StoryManager and asks IsOut only about rows whose FuncArg begins with StoryMilestone.
 */
namespace Petalwheel.Tables;

public sealed class TableLevelProgressMilestone : TableRow<TableLevelProgressMilestone, int>
{
    public int Level { get; private set; }
    [Picture("Texture/Base/LevelMilestone/{0}")] public string MilestoneIcon { get; private set; } = "";
    [Condition] public int ConditionID { get; private set; }
    public string[] FuncArg { get; private set; } = [];
    public string UIArg { get; private set; } = "";

    const string StoryMilestone = "501";

    /// <summary>All milestones but those of story chapters that are not out yet, in a list of the caller's own.</summary>
    public List<TableLevelProgressMilestone> GetOpenedList()
    {
        var released = StoryManager.Instance.storyLimitDic;
        // An empty FuncArg doesn't match the pattern, so its row stays in.
        return GetAll().FindAll(row => row.FuncArg is not [StoryMilestone, ..] || IsOut(row.FuncArg, released));
    }

    /// <summary>
    /// The number in the third part has to be below the count for the second: for 501, 3, 4 a count
    /// of 5 under key 3 passes and 4 fails. A missing second part or an unknown key fails too.
    /// </summary>
    static bool IsOut(string[] chapter, IReadOnlyDictionary<string, int> released) =>
        chapter.Length > 1
        && released.TryGetValue(chapter[1], out var chapters)
        && Table.string2ArrayInt(chapter.ElementAtOrDefault(2)).FirstOrDefault() < chapters;
}
