namespace Petalwheel.Engine;

/// <summary>
/// Work that other threads leave for the main thread. Everyone may add at any time; only one thread drains. The lock is held while the work
/// runs and can be taken again by the same thread, so work may add more work, which runs in the same drain.
/// </summary>
public sealed class CallbackQueue
{
    readonly Lock gate = new();
    readonly List<Action> waiting = [];
    int next;

    public void Add(Action work)
    {
        lock (gate)
            waiting.Add(work);
    }

    /// <summary>Runs everything in the order of its arrival. What fails is logged, and the rest runs.</summary>
    public void Drain()
    {
        lock (gate)
        {
            while (next < waiting.Count)
                GameLoop.Guard(null, waiting[next++]);

            waiting.Clear();
            next = 0;
        }
    }
}
