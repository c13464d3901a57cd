namespace Petalwheel.Engine;

/// <summary>Movements one after the other and side by side, with one end for the whole.</summary>
public sealed class TweenChain : IWaitable
{
    const double Tolerance = 1e-6;

    readonly Clocks clocks;
    readonly List<Link> links = [];
    readonly long born;
    double time, end, lastBegin;
    Action? done;
    bool isEndless, isOver;

    internal TweenChain(Clocks clocks)
    {
        this.clocks = clocks;
        born = clocks.FrameNumber;
    }

    public bool IsPaused { get; set; }
    public bool IsDone => isOver;
    public double Duration => end;

    /// <summary>After everything so far.</summary>
    public TweenChain Append(Tween tween) => Add(tween, end);

    /// <summary>Together with the last one.</summary>
    public TweenChain Join(Tween tween) => Add(tween, lastBegin);

    /// <summary>At a moment of the chain.</summary>
    public TweenChain At(double seconds, Tween tween) => Add(tween, seconds);

    public TweenChain Wait(double seconds)
    {
        end += seconds;
        return this;
    }

    public TweenChain Call(Action call)
    {
        links.Add(new Link(end, default, call));
        return this;
    }

    public TweenChain Paused()
    {
        IsPaused = true;
        return this;
    }

    public TweenChain Endless()
    {
        isEndless = true;
        return this;
    }

    public TweenChain Then(Action call)
    {
        done += call;
        return this;
    }

    /// <summary>Begins again from the first link.</summary>
    public void Restart()
    {
        Rewind();
        (time, IsPaused) = (0, false);
    }

    public void Kill()
    {
        isOver = true;
        foreach (var link in links)
            link.Tween.Kill();
    }

    /// <summary>False once it has ended.</summary>
    internal bool Advance()
    {
        if (isOver)
            return false;

        if (IsPaused || clocks.FrameNumber == born)
            return true;

        var from = time;
        time += clocks.GameStep;
        Play(from, time);
        if (isOver || time < end - Tolerance)
            return !isOver;

        if (isEndless && end > 0)
        {
            var beyond = Math.Max(0, time - end) % end;
            Rewind();
            time = beyond;
            Play(0, beyond);
            return !isOver;
        }

        isOver = true;
        foreach (var link in links)
            link.Tween.Kill();

        if (done is not null)
            GameLoop.Guard(done.Target as EngineObject, done);

        return false;
    }

    TweenChain Add(Tween tween, double at)
    {
        if (tween.Run is not { } run)
            return this;

        run.Chain = this;
        run.IsKept = true;
        if (run.Speed > 0)
            run.Begin();

        links.Add(new Link(at, tween, null));
        lastBegin = at;
        if (!run.IsEndless)
            end = Math.Max(end, at + run.Delay + run.Total);

        return this;
    }

    void Play(double from, double to)
    {
        for (var i = 0; i < links.Count && !isOver; i++)
        {
            var link = links[i];
            if (link.At > to + Tolerance)
                continue;

            if (link.Call is { } call)
            {
                if (link.At > from + Tolerance || (from == 0 && link.At <= Tolerance))
                    GameLoop.Guard(call.Target as EngineObject, call);
                continue;
            }

            if (link.Tween.Run is { IsDone: false } run && !run.HasLostItsTarget)
                run.Advance(to - Math.Max(from, link.At));
        }
    }

    void Rewind()
    {
        for (var i = links.Count - 1; i >= 0; i--)
        {
            if (links[i].Tween.Run is not { } run)
                continue;

            if (run.HasBegun)
                run.WriteAt(0);

            (run.IsDone, run.IsPaused) = (false, false);
        }
    }

    readonly record struct Link(double At, Tween Tween, Action? Call);
}
