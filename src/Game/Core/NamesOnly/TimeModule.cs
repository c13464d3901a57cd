// The game itself sets no timer here: like all in this folder it stays for its names. Each summary tells what to use instead.

namespace Petalwheel.Core;

/// <summary>
/// Timers in scaled game seconds, advanced once a frame. An action has one timer: asking again returns the first one unchanged. A timer
/// that is due runs its action at the start of the next frame. <c>Loop.Routines.After</c> and a component's <c>Run</c> end with whoever asked for them.
/// </summary>
public sealed class TimeModule : Singleton<TimeModule>
{
    /// <summary>Sums of frames differ from whole seconds in their last digits.</summary>
    const double Tolerance = 1e-6;

    readonly List<TimeFunc> timerFuncs = [];
    readonly List<Action> nextFrameExecuteActionList = [];

    /// <summary>What has run in this frame already.</summary>
    readonly HashSet<Action> done = [];

    public IReadOnlyList<TimeFunc> Functions => timerFuncs;

    /// <summary>Holds all timers that may be held.</summary>
    public bool Pause { get; set; }

    public void SetTimeout(Action fun, float time, bool loop = false, bool canPause = true) => SetTimeout(fun, time, -1, loop, canPause);

    /// <summary>With a duration, a repeating timer ends after it.</summary>
    public TimeFunc SetTimeout(Action fun, float interval_time, float duration_time, bool loop = false, bool canPause = true)
    {
        if (interval_time <= 0)
        {
            fun();
            return new TimeFunc();
        }

        if (timerFuncs.Find(timer => timer.handler == fun) is { } running)
            return running;

        var added = new TimeFunc
        {
            handler = fun, time = interval_time, maxTime = interval_time, undead = duration_time < 0, age = duration_time, loop = loop, canPause = canPause,
        };
        timerFuncs.Add(added);
        return added;
    }

    public void SetTimeInterval(Action fun, float interval, bool canPause = true) => SetTimeInterval(fun, interval, -1, canPause);

    public TimeFunc SetTimeInterval(Action fun, float interval, float duration_, bool canPause = true) =>
        interval <= 0 ? new TimeFunc() : SetTimeout(fun, interval, duration_, loop: true, canPause);

    /// <summary>Takes back a timer, and also its call when that is due already.</summary>
    public void RemoveTimeaction(Action fun)
    {
        nextFrameExecuteActionList.Remove(fun);
        var index = timerFuncs.FindIndex(timer => timer.handler == fun);
        if (index >= 0)
            timerFuncs.RemoveAt(index);
    }

    public bool HasAction(Action fun) => timerFuncs.Exists(timer => timer.handler == fun);

    public void ClearAllCanPaused() => timerFuncs.RemoveAll(timer => timer.canPause);

    /// <summary>Sets the seconds that are left.</summary>
    public void TimeFuncAddTime(Action fun, float time) => timerFuncs.Find(timer => timer.handler == fun)?.time = time;

    public void ExecuteOnNextFrame(Action action) => nextFrameExecuteActionList.Add(action);

    /// <summary>The step of one frame, so many scaled seconds long.</summary>
    public void TimerTick(double seconds)
    {
        RunWaitingActions();
        for (var i = timerFuncs.Count - 1; i >= 0; i--)
        {
            if (i < timerFuncs.Count && !(timerFuncs[i].canPause && Pause))
                Advance(timerFuncs[i], seconds);
        }
    }

    /// <summary>What is added meanwhile runs as well, but nothing twice.</summary>
    void RunWaitingActions()
    {
        while (nextFrameExecuteActionList.Count > 0 && nextFrameExecuteActionList.FindIndex(action => !done.Contains(action)) is >= 0 and var next)
        {
            var action = nextFrameExecuteActionList[next];
            nextFrameExecuteActionList.RemoveAt(next);
            done.Add(action);
            GameLoop.Guard(action.Target as EngineObject, action);
        }

        done.Clear();
    }

    void Advance(TimeFunc timer, double seconds)
    {
        timer.time -= seconds;
        timer.age -= seconds;
        if (timer.time > Tolerance)
            return;

        nextFrameExecuteActionList.Add(timer.handler!);
        timer.Reset();
        if (timer.loop && (timer.undead || timer.age > Tolerance))
            return;

        timerFuncs.Remove(timer);
        if (timer.loop && timer.finish_handler is { } finished)
            GameLoop.Guard(finished.Target as EngineObject, finished);
    }
}

/// <summary>One timer of the <see cref="TimeModule"/>.</summary>
public sealed class TimeFunc
{
    /// <summary>Seconds until it is due, and between two times.</summary>
    public double time, maxTime;

    /// <summary>What is left of a repeating timer's duration.</summary>
    public double age;
    public bool loop, canPause, undead;

    internal Action? handler, finish_handler;

    public void Reset() => time = maxTime;

    /// <summary>Called when a repeating timer with a duration ends.</summary>
    public void OnComplete(Action handler_) => finish_handler = handler_;
}
