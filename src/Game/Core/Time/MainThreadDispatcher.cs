namespace Petalwheel.Core;

/// <summary>Hands work from other threads to the main thread. What is queued while a frame's work runs waits for the next frame.</summary>
public sealed class MainThreadDispatcher : Singleton<MainThreadDispatcher>
{
    public const int MaxThreads = 8;

    /// <summary>Sums of frames differ from whole seconds in their last digits.</summary>
    const double Tolerance = 1e-6;

    readonly Lock gate = new();
    readonly SemaphoreSlim freeThreads = new(MaxThreads);
    readonly List<Action> m_actions = [], _currentActions = [];
    readonly List<(double Time, Action Action)> m_delayed = [], _currentDelayed = [];
    double gameTime;

    public void ExecuteOnMainThread(Action action) => ExecuteOnMainThread(action, 0);

    /// <summary>With a time, so many scaled seconds later.</summary>
    public void ExecuteOnMainThread(Action action, float time)
    {
        lock (gate)
        {
            if (time == 0)
                m_actions.Add(action);
            else
                m_delayed.Add((gameTime + time, action));
        }
    }

    /// <summary>Runs an action on a pool thread, once fewer than eight are busy.</summary>
    public void RunAsync(Action action)
    {
        freeThreads.Wait();
        ThreadPool.QueueUserWorkItem(_ =>
        {
            try
            {
                GameLoop.Guard(action.Target as EngineObject, action);
            }
            finally
            {
                freeThreads.Release();
            }
        });
    }

    public void Update(double now)
    {
        lock (gate)
        {
            gameTime = now;
            _currentActions.AddRange(m_actions);
            m_actions.Clear();
        }

        foreach (var action in _currentActions)
            GameLoop.Guard(action.Target as EngineObject, action);

        _currentActions.Clear();
        lock (gate)
        {
            foreach (var item in m_delayed)
            {
                if (IsDue(item))
                    _currentDelayed.Add(item);
            }

            if (_currentDelayed.Count > 0)
                m_delayed.RemoveAll(IsDue);
        }

        foreach (var (_, action) in _currentDelayed)
            GameLoop.Guard(action.Target as EngineObject, action);

        _currentDelayed.Clear();
    }

    bool IsDue((double Time, Action Action) item) => item.Time <= gameTime + Tolerance;
}
