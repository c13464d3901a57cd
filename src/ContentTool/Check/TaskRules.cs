/*
 * Checks the villa's tasks and the tables that hang on them. Check first collects the names of the
 * cutscene files, then runs the rules for each task, and hands the main and side tasks to
 * CheckChapters. Rewards, ads, dependencies and counters follow with rules of their own. Several
 * task rules have exceptions by type or id, which the small predicates below decide.
 */
using Petalwheel.Boot;
using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

static class TaskRules
{
    const int MainTask = 1, SideTask = 2, RewardTask = 2001, FirstEventChapter = 900;

    public static void Check(string content, Findings findings)
    {
        // Only the bare file name counts, so a cutscene may lie in any subfolder. The names are
        // compared with upper and lower case apart, and a missing Cutscenes folder throws.
        HashSet<string> cutscenes = [.. Directory.EnumerateFiles(Path.Combine(content, "Cutscenes"), "*.xml", SearchOption.AllDirectories).Select(static file => Path.GetFileNameWithoutExtension(file))];
        // An empty StartBuild is fine only for a task without BuildTime. An empty EndBuild needs
        // one of the three exceptions. AreaID is read as a condition only for reward tasks, and a
        // GroupPre of 0 is not looked up.
        var tasks = new SheetRules<TableTask, int>(Table.Task, findings)
            .Must("Active", "leads back to itself", task => !LeadsTo(task, task.Id, []))
            .Must("Chapter", "must be 900 or more for tasks outside the chain", task => IsInChain(task) || task.Chapter >= FirstEventChapter)
            .Must("EndBuild", "is missing", task => task.EndBuild != "" || task.Type == RewardTask || IsPhotoMark(task) || PutsUpDecoration(task))
            .Must("EndBuild", "there is no such cutscene", task => task.EndBuild == "" || cutscenes.Contains(task.EndBuild))
            .Must("StartBuild", "there is no such cutscene", task => task.StartBuild == "" || cutscenes.Contains(task.StartBuild))
            .Must("StartBuild", "is missing although the task takes time", task => task.StartBuild != "" || task.BuildTime <= 0)
            .Must("GroupPre", "groups tasks of two chapters", task => task.GroupPre == 0 || Table.Task.Get(task.GroupPre)?.Chapter == task.Chapter)
            .Shows("Icon", task => PathMapper.getTaskIconByName(task.Icon))
            .Must("Id", "is the number of a reminder", task => task.Id is not (100001 or 100002))
            .Must("CamPosSize", "must hold four numbers", task => task.CamPosSize.Length == 4 || task.Type == RewardTask || IsPhotoMark(task))
            .Must("AreaID", "is no condition", task => task.Type != RewardTask || Conditions.Exists(task.AreaID))
            .Rows;
        // This looks at the first row in table order; an empty table gives no finding.
        if (tasks.FirstOrDefault() is { BuildTime: > 0 } first)
            findings.Add("Task", first.Id, "BuildTime", "the very first task must end at once");

        CheckChapters([.. tasks.Where(IsInChain)], findings);
        new SheetRules<TableTaskReward, int>(Table.TaskReward, findings)
            .Must("TaskID", "its mail would take the number of the update's", reward => reward.TaskID != 10001);
        // With a range that begins at 5, at most 4 may be taken off.
        new SheetRules<TableTaskAds, int>(Table.TaskAds, findings)
            .Must("DeductCount", "takes off the whole cost", offer => offer.DeductCount < offer.CosumeRange.FirstOrDefault());
        // The Id is text in this table, so it must be a number before it can be looked up as a
        // task.
        new SheetRules<TableTaskDependency, string>(Table.TaskDependency, findings)
            .Must("Id", "is no task", row => int.TryParse(row.Id, out var id) && Table.Task.Get(id) is not null);
        new SheetRules<TableFunc, int>(Table.Func, findings)
            .Must("FuncType", "must be 1 for a counter, 2 for a screen or 3 for a scene", row => row.FuncType is >= 1 and <= 3)
            .Must("Param2", "must say how many", row => row.FuncType != 1 || (int.TryParse(row.Param1, out _) && int.TryParse(row.Param2, out _)));
    }

    /// <summary>
    /// StarRules uses this too, so a change here also moves the sum of stars that the levels must
    /// pay.
    /// </summary>
    internal static bool IsInChain(TableTask task) => task.Type is MainTask or SideTask;

    /// <summary>Nobody does these tasks: an ending of a story with choices marks them as done.</summary>
    static bool IsPhotoMark(TableTask task) => task.Id is > 40000 and < 50000;

    /// <summary>What an event puts into the villa may appear without a word.</summary>
    static bool PutsUpDecoration(TableTask task) => !IsInChain(task) && Table.MapObj.GetAll().Exists(thing => thing.TaskIds.Contains(task.Id));

    /// <summary>
    /// Follows Active from task to task until it meets the target. If 3 names 2 and 2 names 3, the
    /// search from 3 reaches 2, finds 3 there and returns true. Ids already in seen are not
    /// followed again, so a loop that does not contain the target ends too, and an id without a row
    /// ends its path.
    /// </summary>
    static bool LeadsTo(TableTask task, int target, HashSet<int> seen) =>
        task.Active.Any(id => id == target || (seen.Add(id) && Table.Task.Get(id) is { } before && LeadsTo(before, target, seen)));

    static void CheckChapters(TableTask[] chain, Findings findings)
    {
        // The distinct chapters are held against 0, 1, 2 and so on: 0, 1, 3 fails because three
        // chapters must be 0, 1, 2.
        var chapters = chain.Select(task => task.Chapter).Distinct().Order().ToArray();
        if (!chapters.SequenceEqual(Enumerable.Range(0, chapters.Length)))
            findings.Add($"Task.json: chapters must count from 0 without gaps, not {string.Join(", ", chapters)}.");

        foreach (var chapter in chapters.Where(chapter => Table.ChapterAward.Get(chapter) is null))
            findings.Add($"ChapterAward.json: chapter {chapter} has no row.");
    }
}
