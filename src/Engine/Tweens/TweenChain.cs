/*
 * Plays tweens and calls along one time line. Append, Join, Wait and Call lay it out in seconds;
 * Advance then moves the time on by the game step, and PlayTo gives each due link its part of it.
 * Tweens are kept past their own end so that Rewind can play them again, until the chain ends or
 * is killed.
 */
namespace Petalwheel.Engine;

/// <summary>Movements one after the other and side by side, with one end for the whole.</summary>
public sealed class TweenChain : IWaitable
{
    const double Tolerance = 1e-6;

    readonly Clocks clocks;
    readonly List<Link> links = [];
    readonly long born;

    /// <summary>Where it is, and up to where its links have been played: before the beginning at first.</summary>
    double time, played = -1;
    /// <summary>
    /// Append starts at end, Join at lastBegin. A 1 s tween with a 2 s one joined gives end 2; Wait
    /// moves only end, so a later Join still starts with the last tween.
    /// </summary>
    double end, lastBegin;
    Action? done;
    bool isEndless, isOver;

    internal TweenChain(Clocks clocks)
    {
        this.clocks = clocks;
        born = clocks.FrameNumber;
    }

    public bool IsDone => isOver;

    /// <summary>After everything so far.</summary>
    public TweenChain Append(Tween tween) => Add(tween, end);

    /// <summary>Together with the last one.</summary>
    public TweenChain Join(Tween tween) => Add(tween, lastBegin);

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

        // Ends without the done callback once no tween is left alive with its target; a chain of
        // calls and waits alone is not taken for lost.
        if (HasLostItsTargets())
        {
            Kill();
            return false;
        }

        if (clocks.FrameNumber == born)
            return true;

        time += clocks.GameStep;
        PlayTo(time);
        if (isOver || time < end - Tolerance)
            return !isOver;

        if (isEndless && end > 0)
        {
            // With end 2 and time 6.5 the new round begins at 0.5; rounds skipped whole make no
            // calls.
            var beyond = Math.Max(0, time - end) % end;
            Rewind();
            time = beyond;
            PlayTo(beyond);
            return !isOver;
        }

        isOver = true;
        foreach (var link in links)
            link.Tween.Kill();

        if (done is not null)
            Tell(done);

        return false;
    }

    /// <summary>Puts everything that it moves where it belongs, without callbacks: at its end or, if there is none, at its beginning.</summary>
    internal void Settle(Func<TweenRun, bool> isMeant)
    {
        // One tween that is meant is enough to settle the whole chain.
        if (isOver || !links.Exists(link => link.Tween.Run is { } run && isMeant(run)))
            return;

        if (isEndless)
        {
            Rewind();
            Kill();
        }
        else
        {
            links.ForEach(static link => link.Tween.JumpToEnd());
            isOver = true;
        }
    }

    static void Tell(Action call)
    {
        if (call.Target is not EngineObject { IsAlive: false })
            GameLoop.Guard(call.Target as EngineObject, call);
    }

    bool HasLostItsTargets() =>
        links.Exists(static link => link.Call is null) && links.TrueForAll(static link => link.Call is not null || link.Tween.Run is not { HasLostItsTarget: false });

    TweenChain Add(Tween tween, double at)
    {
        if (tween.Run is not { } run)
            return this;

        run.Chain = this;
        run.IsKept = true;
        if (at > 0)
            run.TakeBackJump();

        // Begun now, before Total goes into end below.
        if (run.Speed > 0)
            run.Begin();

        links.Add(new Link(at, tween, null));
        lastBegin = at;
        if (!run.IsEndless)
            end = Math.Max(end, at + run.Delay + run.Total);

        return this;
    }

    void PlayTo(double moment)
    {
        // A call fires if it lies after from and up to moment, so once a round; the -1 lets a call
        // at 0 fire. A tween gets only the time since its own start: one at 1, going from 0.9 to
        // 1.1, gets 0.1.
        var from = played;
        played = moment;
        // Goes by index because a call may add links, and stops when one kills the chain.
        for (var i = 0; i < links.Count && !isOver; i++)
        {
            var link = links[i];
            if (link.At > moment + Tolerance)
                continue;

            if (link.Call is { } call)
            {
                if (link.At > from + Tolerance)
                    Tell(call);
            }
            else if (link.Tween.Run is { IsDone: false } run && !run.HasLostItsTarget)
                run.Advance(moment - Math.Max(from, link.At));
        }
    }

    void Rewind()
    {
        played = -1;
        // Backwards, so that of several tweens of one value the first writes last and leaves its
        // beginning.
        for (var i = links.Count - 1; i >= 0; i--)
        {
            if (links[i].Tween.Run is not { } run)
                continue;

            if (run.HasBegun)
                run.WriteAt(0);

            (run.IsDone, run.IsPaused) = (false, false);
        }
    }

    /// <summary>
    /// Call is null for a tween; for a call, Tween is default and has no run.
    /// </summary>
    readonly record struct Link(double At, Tween Tween, Action? Call);
}
