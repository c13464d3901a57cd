namespace Petalwheel.Map;

/// <summary>Scenery that the story changes: it is seen only after one task, or only before one.</summary>
public sealed class TaskScenery : Component
{
    public int After, Before;

    public void Refresh() => Object.Active = (After == 0 || DataManager.taskInfo.TaskIsFinshed(After)) && (Before == 0 || !DataManager.taskInfo.TaskIsFinshed(Before));
}
