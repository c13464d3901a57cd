namespace Petalwheel.Engine;

/// <summary>
/// A handle on a movement. It costs nothing to keep; on an ended tween every call is harmless.
/// <code>icon.MoveTo(slot, 0.5f).After(0.1f).With(Ease.OutBack).Then(Land);</code>
/// </summary>
[NotCopied]
public readonly struct Tween : IWaitable
{
    const double LongerThanAnyTween = 1e9;

    readonly TweenRun? run;
    readonly int generation;

    internal Tween(TweenRun run) => (this.run, generation) = (run, run.Generation);

    internal TweenRun? Run => run is { IsAlive: true } && run.Generation == generation ? run : null;

    public bool IsAlive => Run is not null;
    public bool IsPlaying => Run is { IsPaused: false };
    public bool IsDone => Run is not { IsDone: false };

    /// <summary>Waits first. The start value is read only then.</summary>
    public Tween After(double seconds)
    {
        if (Run is not { } tween)
            return this;

        if (seconds > 0)
            tween.TakeBackJump();

        tween.Delay = Math.Max(0, seconds);
        return this;
    }

    public Tween With(Ease ease)
    {
        if (Run is { } tween)
            tween.Ease = ease;

        return this;
    }

    /// <summary>Spreads the way by a curve, over whatever length of time the tween has.</summary>
    public Tween With(Curve curve)
    {
        if (Run is { } tween)
            tween.Curve = curve;

        return this;
    }

    /// <summary>Begins at this value instead of the one found.</summary>
    public Tween From(Amounts start)
    {
        if (Run is not { } tween)
            return this;

        tween.Start = start;
        tween.HasStart = true;
        return this;
    }

    /// <summary>Runs again from the start; without a number for ever.</summary>
    public Tween Repeating(int times = -1) => Loop(times, LoopKind.Restart);

    /// <summary>Runs there and back in turn; there is one time, back another.</summary>
    public Tween ThereAndBack(int times = -1) => Loop(times, LoopKind.ThereAndBack);

    /// <summary>Each run begins where the last one ended.</summary>
    public Tween AddingUp(int times = -1) => Loop(times, LoopKind.AddingUp);

    /// <summary>Takes the given length as units a second instead of seconds.</summary>
    public Tween AtSpeed(double unitsASecond)
    {
        if (Run is not { } tween)
            return this;

        tween.TakeBackJump();
        tween.Speed = unitsASecond;
        return this;
    }

    /// <summary>Ignores the scale of the game clock.</summary>
    public Tween Real()
    {
        if (Run is { } tween)
            tween.IsReal = true;

        return this;
    }

    /// <summary>Only whole numbers are written.</summary>
    public Tween Whole()
    {
        if (Run is { } tween)
            tween.IsWhole = true;

        return this;
    }

    /// <summary>Stays after its end, to be played again or backwards.</summary>
    public Tween Kept()
    {
        if (Run is { } tween)
            tween.IsKept = true;

        return this;
    }

    /// <summary>Ends earlier tweens of the same value, without their completion.</summary>
    public Tween Replacing()
    {
        if (Run is { } tween)
            GameLoop.Current.Tweens.EndOthers(tween);

        return this;
    }

    /// <summary>Called once, when the delay has passed.</summary>
    public Tween WhenStarted(Action call)
    {
        if (Run is { } tween)
            tween.WhenStarted += call;

        return this;
    }

    public Tween WhenStepped(Action call)
    {
        if (Run is { } tween)
            tween.WhenStepped += call;

        return this;
    }

    public Tween WhenLooped(Action call)
    {
        if (Run is { } tween)
            tween.WhenLooped += call;

        return this;
    }

    /// <summary>Called when it has arrived.</summary>
    public Tween Then(Action call)
    {
        if (Run is { } tween)
            tween.WhenDone += call;

        return this;
    }

    /// <summary>Called when it has played backwards to its start.</summary>
    public Tween WhenBack(Action call)
    {
        if (Run is { } tween)
            tween.WhenBack += call;

        return this;
    }

    /// <summary>Goes on to its end; where it is there already, nothing happens.</summary>
    public Tween Play() => Run is { IsDone: false } ? Go(isBackwards: false) : this;

    /// <summary>Goes back to its start; where it is back already, nothing happens.</summary>
    public Tween PlayBackwards() => Run is { IsBackwards: true, IsPaused: true, Time: 0 } ? this : Go(isBackwards: true);

    /// <summary>Begins again at its start value.</summary>
    public Tween Restart()
    {
        if (Run is not { } tween)
            return this;

        if (tween.HasBegun)
            tween.WriteAt(0);

        return Go(isBackwards: false);
    }

    /// <summary>Begins anew from the present value to another end, in the same length of time.</summary>
    public Tween RestartTo(Amounts end)
    {
        if (Run is not { } tween)
            return this;

        // A number that is only handed on cannot be read anywhere.
        var isNumber = tween is { HasStart: true, Target: Action<double> };
        if (isNumber && tween.HasBegun)
            tween.Start = tween.Present;

        (tween.Goal, tween.Time, tween.HasBegun, tween.HasStart, tween.IsRelative) = (end, 0, false, isNumber, false);
        return Go(isBackwards: false);
    }

    /// <summary>Puts the value at its end and ends, without any callback.</summary>
    public void JumpToEnd()
    {
        if (Run is not { } tween)
            return;

        tween.Begin();
        tween.WriteAt(tween.IsEndless ? 0 : tween.Total);
        Kill();
    }

    /// <summary>Arrives now, with its callbacks.</summary>
    public void Finish()
    {
        if (Run is not { IsDone: false } tween)
            return;

        if (tween.IsEndless)
        {
            JumpToEnd();
            return;
        }

        (tween.IsPaused, tween.IsBackwards) = (false, false);
        if (!tween.Advance(LongerThanAnyTween) && Run == tween)
            Kill();
    }

    /// <summary>Ends where it is, without any callback.</summary>
    public void Kill()
    {
        if (Run is { } tween)
            tween.IsAlive = false;
    }

    Tween Go(bool isBackwards)
    {
        if (Run is { } tween)
            (tween.IsPaused, tween.IsBackwards, tween.IsDone) = (false, isBackwards, false);

        return this;
    }

    Tween Loop(int times, LoopKind kind)
    {
        if (Run is { } tween)
            (tween.Loops, tween.LoopKind) = (times == 0 ? 1 : times, kind);

        return this;
    }
}
