namespace Petalwheel.Engine;

/// <summary>
/// Runs routines and scheduled calls: by the time at which they are due, then in the order in which they were started.
/// </summary>
public sealed class Routines
{
    const double Tolerance = 1e-6;

    readonly GameLoop loop;
    readonly List<Due> waiting = [], ready = [];
    readonly List<Routine> endOfFrame = [];
    readonly Comparison<Due> byTime = (one, other) =>
        one.At != other.At ? one.At.CompareTo(other.At) : one.Number.CompareTo(other.Number);

    long started;

    internal Routines(GameLoop owner) => loop = owner;

    Clocks Clocks => loop.Clocks;

    /// <summary>Runs a routine at once, up to its first wait. With an owner it ends with it, and pauses while it is switched off.</summary>
    public Routine Start(IEnumerator<Wait> body, Component? owner = null)
    {
        var routine = new Routine(body, owner) { Number = ++started };
        if (owner is not null && !owner.IsRunning)
        {
            Log.Warning($"{owner} is switched off and cannot run a routine.");
            routine.Stop();
            return routine;
        }

        routine.Fire();
        Await(routine);
        return routine;
    }

    /// <summary>Calls in the first frame at or after so many seconds, never inside this call. With an owner it ends silently with it.</summary>
    public ScheduledCall After(double seconds, Action action, EngineObject? owner = null, bool realTime = false) => Schedule(seconds, 0, action, owner, realTime);

    /// <summary>Calls again and again. After a long frame it catches up; without an interval it comes once a frame.</summary>
    public ScheduledCall Every(double first, double interval, Action action, EngineObject? owner = null, bool realTime = false) =>
        Schedule(first, Math.Max(interval, Tolerance), action, owner, realTime);

    public ScheduledCall NextFrame(Action action, EngineObject? owner = null) => Schedule(0, 0, action, owner, realTime: false);

    /// <summary>Ends the routines and scheduled calls that belong to this owner.</summary>
    public void StopAll(EngineObject owner) => Stop(due => due.Owner == owner);

    /// <summary>Ends those that belong to an object or to anything below it.</summary>
    public void StopBelow(SceneObject root) => Stop(due => Tweens.ObjectOf(due.Owner) is { } thing && (thing == root || thing.IsBelow(root)));

    internal void RunDue()
    {
        ready.Clear();
        for (var i = waiting.Count - 1; i >= 0; i--)
        {
            var due = waiting[i];
            if (Ended(due))
            {
                due.Cancel();
                waiting.RemoveAt(i);
            }
            else if (IsReady(due))
                ready.Add(due);
        }

        ready.Sort(byTime);
        for (var i = 0; i < ready.Count; i++)
        {
            var due = ready[i];
            if (Ended(due) || IsPaused(due))
                continue;

            if (due is Routine routine)
            {
                waiting.Remove(routine);
                GoOn(routine);
            }
            else
                FireCall((ScheduledCall)due);
        }

        ready.Clear();
        waiting.RemoveAll(static due => due.IsOver);
    }

    /// <summary>Goes on with what waits for the end of the frame. A wait that begins now ends in the next one.</summary>
    internal void EndFrame()
    {
        var count = endOfFrame.Count;
        for (var i = 0; i < count; i++)
        {
            var routine = endOfFrame[i];
            if (Ended(routine))
                routine.Cancel();

            if (routine.IsOver)
                continue;

            if (IsPaused(routine))
                endOfFrame.Add(routine);
            else
                GoOn(routine);
        }

        endOfFrame.RemoveRange(0, count);
    }

    static bool Ended(Due due) => due.IsOver || due.Owner is { IsAlive: false };

    static bool IsPaused(Due due) => due is Routine && due.Owner is Component { IsRunning: false };

    ScheduledCall Schedule(double seconds, double interval, Action action, EngineObject? owner, bool realTime)
    {
        var call = new ScheduledCall(action, owner, interval)
        {
            Number = ++started,
            At = (realTime ? Clocks.Real : Clocks.Game) + Math.Max(0, seconds),
            IsReal = realTime,
            Since = Clocks.FrameNumber,
        };
        waiting.Add(call);
        return call;
    }

    void GoOn(Routine routine)
    {
        var mark = loop.Memory.Begin();
        routine.Fire();
        loop.Memory.End(mark, routine);
        Await(routine);
    }

    void FireCall(ScheduledCall call)
    {
        var mark = loop.Memory.Begin();
        do
            call.Fire();
        while (call.Interval > Tolerance && !Ended(call) && Now(call) + Tolerance >= call.At);
        loop.Memory.End(mark, call.Action);
    }

    void Await(Routine routine)
    {
        if (routine.IsOver)
            return;

        var wait = routine.Wait;
        routine.Since = Clocks.FrameNumber;
        routine.IsReal = wait.Kind == WaitKind.Real;
        routine.At = Now(routine) + Math.Max(0, wait.Duration);
        if (wait.Kind == WaitKind.EndOfFrame)
            endOfFrame.Add(routine);
        else
            waiting.Add(routine);
    }

    bool IsReady(Due due)
    {
        if (IsPaused(due))
        {
            due.At += due.IsReal ? Clocks.RealStep : Clocks.GameStep;
            return false;
        }

        if (due.Since >= Clocks.FrameNumber || Now(due) + Tolerance < due.At)
            return false;

        try
        {
            return due is not Routine routine || routine.Wait.IsOver;
        }
        catch (Exception error)
        {
            Log.Exception(error, due.Owner);
            due.Cancel();
            return false;
        }
    }

    double Now(Due due) => due.IsReal ? Clocks.Real : Clocks.Game;

    void Stop(Func<Due, bool> isMeant)
    {
        foreach (var due in waiting.Concat(endOfFrame).Concat(ready).ToArray())
        {
            if (isMeant(due))
                due.Cancel();
        }
    }
}
