namespace Petalwheel.Core;

/// <summary>Hands work from other threads to the main thread. What is queued while a frame's work runs waits for the next frame.</summary>
public sealed class MainThreadDispatcher : Singleton<MainThreadDispatcher>
{
    public const int MaxThreads = 8;

    /// <summary>Sums of frames differ from whole seconds in their last digits.</summary>
    const double Tolerance = 1e-6;

    readonly Lock gate = new();
    readonly SemaphoreSlim freeThreads = new(MaxThreads);
    readonly List<Action> actions = [], currentActions = [];
    readonly List<DelayedQueueItem> delayed = [], currentDelayed = [];
    double gameTime;

    public void ExecuteOnMainThread(Action action) => ExecuteOnMainThread(action, 0);

    /// <summary>With a time, so many scaled seconds later.</summary>
    public void ExecuteOnMainThread(Action action, float time)
    {
        lock (gate)
        {
            if (time == 0)
                actions.Add(action);
            else
                delayed.Add(new(gameTime + time, action));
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
            currentActions.AddRange(actions);
            actions.Clear();
        }

        foreach (var action in currentActions)
            GameLoop.Guard(action.Target as EngineObject, action);

        currentActions.Clear();
        lock (gate)
        {
            foreach (var item in delayed)
            {
                if (IsDue(item))
                    currentDelayed.Add(item);
            }

            if (currentDelayed.Count > 0)
                delayed.RemoveAll(IsDue);
        }

        foreach (var item in currentDelayed)
            GameLoop.Guard(item.Action.Target as EngineObject, item.Action);

        currentDelayed.Clear();
    }

    bool IsDue(DelayedQueueItem item) => item.Time <= gameTime + Tolerance;

    readonly record struct DelayedQueueItem(double Time, Action Action);
}
