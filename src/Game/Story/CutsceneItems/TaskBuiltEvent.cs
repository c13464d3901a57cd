namespace Petalwheel.Story;

/// <summary>What a task has built appears in the villa.</summary>
public sealed class TaskBuiltEvent : TimelineItem
{
    public int taskId;

    protected override void Trigger() => MapManager.ShowBuilt(taskId);
}
