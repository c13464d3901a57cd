namespace Petalwheel.Events;

// Deadlines on the device's clock, looked at once a second. What callbacks add and remove waits for the next look.
public sealed partial class LocalActivityManager
{
    const double cutDown = 1;

    readonly Dictionary<int, LocalActyTimeTask> _timeTasks = [];
    readonly List<LocalActyTimeTask> _tempTimeTasks = [];
    readonly List<int> _delTimeTasks = [];
    double sinceLastLook;

    /// <summary>Calls back once, when the moment has passed. A number that waits already keeps its own moment.</summary>
    public void AddTimeTask(int id, int destTime, Action? callback) => _tempTimeTasks.Add(new LocalActyTimeTask(id, destTime, callback));

    /// <summary>Forgets a deadline after the next look.</summary>
    public void AddDelTaskTime(int id) => _delTimeTasks.Add(id);

    protected override void Update()
    {
        sinceLastLook += Clocks.GameStep;
        if (sinceLastLook <= cutDown)
            return;

        sinceLastLook = 0;
        LookAtDeadlines();
    }

    void LookAtDeadlines()
    {
        foreach (var task in _tempTimeTasks)
            _timeTasks.TryAdd(task.Id, task);

        _tempTimeTasks.Clear();
        foreach (var task in _timeTasks.Values)
        {
            if (task.DestTime >= SystemClock.Now)
                continue;

            _delTimeTasks.Add(task.Id);
            if (task.Callback is { } callback)
                GameLoop.Guard(null, callback);
        }

        foreach (var id in _delTimeTasks)
            _timeTasks.Remove(id);

        _delTimeTasks.Clear();
    }
}
