namespace Petalwheel.Story;

/// <summary>The building time of a task begins to run only now.</summary>
public sealed class ResetBuildingTimeEvent : TimelineItem
{
    public int taskId;

    protected override void Trigger() => DataManager.taskInfo.TaskResetTime(taskId);
}
