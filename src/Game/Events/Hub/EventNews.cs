namespace Petalwheel.Events;

/// <summary>
/// Events in which a level has brought something that can wait. A quiet visit to the villa leads to one of them, the next visit to another; whoever
/// looks at a page by themselves is not led there again.
/// </summary>
public sealed class EventNews
{
    readonly List<ActivityLogic> waiting = [];

    /// <summary>Once, for all runs.</summary>
    public void Init() => EventDispatcher.AddEventListener<string>(EventKey.SceneFinishedLoading, LeadThere);

    public void Add(ActivityLogic activity)
    {
        if (!waiting.Contains(activity))
            waiting.Add(activity);
    }

    public void MarkSeen(int id) => waiting.RemoveAll(activity => activity.ID == id);

    void LeadThere(string scene)
    {
        waiting.RemoveAll(static activity => !activity.IsEnter);
        if (scene == SceneName.MapScene && waiting is [var first, ..])
            PopStackManager.Instance.PushWhenQuiet(nameof(UIActivityEntry), first.ID, true);
    }
}
