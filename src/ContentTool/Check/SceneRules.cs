using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

/// <summary>Events name tasks that are done with a reward, or play when the event opens and closes.</summary>
static class SceneRules
{
    static readonly string[] scenes = ["PreTaskId", "LastTaskId"], rewards = ["TaskID", "TaskID3", "PostCutSceneId", "task"];

    /// <summary>Looks through one row of an event, whoever schedules it.</summary>
    public static void CheckRow(string file, object id, object row, Findings findings)
    {
        foreach (var column in scenes.Concat(rewards))
        {
            if (row.GetType().GetProperty(column)?.GetValue(row) is int task && Missing(column, task) is { } what)
                findings.Add(file, id, column, what);
        }
    }

    /// <summary>What is wrong with a task that a column names; 0 names none.</summary>
    public static string? Missing(string column, int task) =>
        task == 0 ? null
        : Table.Task.Get(task) is not { } row ? $"Task has no row {task}"
        : row.EndBuild == "" && scenes.Contains(column) ? $"task {task} has no cutscene"
        : null;
}
