namespace Petalwheel.Events;

// Deadlines on the device's clock, looked at once a second. What callbacks add and remove waits for the next look.
public sealed partial class LocalActivityManager
{
    const double CutDown = 1;

    readonly Dictionary<int, LocalActyTimeTask> timeTasks = [];
    readonly List<LocalActyTimeTask> tempTimeTasks = [];
    readonly List<int> delTimeTasks = [];
    double sinceLastLook;

    /// <summary>Calls back once, when the moment has passed. A number that waits already keeps its own moment.</summary>
    public void AddTimeTask(int id, int destTime, Action? callback) => tempTimeTasks.Add(new LocalActyTimeTask(id, destTime, callback));

    /// <summary>Forgets a deadline after the next look.</summary>
    public void AddDelTaskTime(int id) => delTimeTasks.Add(id);

    protected override void Update()
    {
        sinceLastLook += Clocks.GameStep;
        if (sinceLastLook <= CutDown)
            return;

        sinceLastLook = 0;
        LookAtDeadlines();
    }

    void LookAtDeadlines()
    {
        foreach (var task in tempTimeTasks)
            timeTasks.TryAdd(task.Id, task);

        tempTimeTasks.Clear();
        foreach (var task in timeTasks.Values)
        {
            if (task.DestTime >= SystemClock.Now)
                continue;

            delTimeTasks.Add(task.Id);
            if (task.Callback is { } callback)
                GameLoop.Guard(null, callback);
        }

        foreach (var id in delTimeTasks)
            timeTasks.Remove(id);

        delTimeTasks.Clear();
    }
}
