/*
 * Moves one value of one target from its start to its end, with delay, loops, easing and
 * callbacks. Tweens hands seconds to Advance, which waits out the delay, lets Begin settle start,
 * end and duration, then goes to GoOn or GoBack. Both write the value for the new time through
 * WriteAt and At before they call back. A callback may end or reset the run, so Generation and
 * IsAlive are compared afterwards. When Advance returns false, Tweens marks the run dead and later
 * resets it for use again.
 */
namespace Petalwheel.Engine;

enum LoopKind : byte { Restart, ThereAndBack, AddingUp }

/// <summary>One running tween. Used again after its end; handles know by the generation that it is no longer theirs.</summary>
sealed class TweenRun
{
    const double Tolerance = 1e-6;

    public int Generation;
    public Tweens All = null!;
    public object Target = null!;
    public TweenValue Value = null!;
    public EngineObject? Owner;
    /// <summary>
    /// Goal is what was asked for, an amount to add when IsRelative is set; Begin works out End
    /// from it.
    /// </summary>
    public Amounts Start, Goal, End;

    /// <summary>What was written last.</summary>
    public Amounts Present;
    public bool HasStart, IsRelative, IsShortTurn, IsWhole, IsReal, IsKept;
    public double Duration, Delay, Speed;
    public Ease Ease;
    public Curve? Curve;
    public Course? Course;
    public Wobble? Wobble;
    public int Loops;
    public LoopKind LoopKind;
    public Action? WhenStarted, WhenStepped, WhenLooped, WhenDone, WhenBack;

    public bool IsAlive, IsPaused, IsBackwards, HasBegun, IsDone;
    public double Time;
    public long Born;
    public TweenChain? Chain;

    Course.Track? track;

    public bool IsEndless => Loops < 0;

    /// <summary>All loops together, without the delay.</summary>
    public double Total => IsEndless ? double.PositiveInfinity : Duration * Loops;

    public bool IsSwinging => Wobble is not null && HasBegun && !IsDone;

    public bool HasLostItsTarget => Owner is { IsAlive: false } || Target is EngineObject { IsAlive: false };

    public bool MovesTheSameAs(TweenRun other) => this != other && Target == other.Target && Value == other.Value;

    public void Reset()
    {
        // Tells a callback loop still on the stack, as well as old handles, that the object may
        // now serve another tween.
        Generation++;
        (All, Target, Value, Owner, Curve, Course, Wobble, Chain, track) = (null!, null!, null!, null, null, null, null, null, null);
        (WhenStarted, WhenStepped, WhenLooped, WhenDone, WhenBack) = (null, null, null, null, null);
        (HasStart, IsRelative, IsShortTurn, IsWhole, IsReal, IsKept) = (false, false, false, false, false, false);
        (IsAlive, IsPaused, IsBackwards, HasBegun, IsDone) = (false, false, false, false, false);
        (Delay, Speed, Time, Loops, LoopKind, Ease) = (0, 0, 0, 1, LoopKind.Restart, Eases.Default);
    }

    /// <summary>Reads where the movement begins and lays out the way.</summary>
    public void Begin()
    {
        if (HasBegun)
            return;

        HasBegun = true;
        // A wobble begun over a swinging one takes over its rest value; reading the target now
        // would include the swing, and the value would drift with each push.
        if (!HasStart)
            Start = (Wobble is null ? null : All.RestOf(this)) ?? Value.Read(Target);

        End = IsRelative ? Start + Goal
            : IsShortTurn ? new Amounts(Nearest(Start.A, Goal.A), Nearest(Start.B, Goal.B), Nearest(Start.C, Goal.C))
            : Goal;

        track = Course?.From(Start.AsVector3);
        // With a speed the duration is known only here, once start and track are: a way of 6 at
        // speed 2 takes 3 seconds.
        if (Speed > 0)
            Duration = (track?.Length ?? (End - Start).Length) / Speed;
    }

    /// <summary>A tween without length has already written its end; one that turns out to wait or to take its time must not have.</summary>
    public void TakeBackJump()
    {
        if (!HasBegun || Time != 0 || Duration != 0)
            return;

        Value.Write(Target, Start);
        HasBegun = false;
    }

    /// <summary>Moves on by so many seconds and does what comes due on the way. False once it has ended.</summary>
    public bool Advance(double seconds)
    {
        if (IsPaused)
            return true;

        if (!HasBegun)
        {
            if (Delay > seconds + Tolerance)
            {
                Delay -= seconds;
                return true;
            }

            // What the delay leaves of the step already counts as movement: 0.5 seconds on a delay
            // of 0.3 move it by 0.2.
            seconds = Math.Max(0, seconds - Delay);
            Delay = 0;
            Begin();
            var generation = Generation;
            Call(WhenStarted);
            if (Generation != generation || !IsAlive)
                return false;

            if (IsPaused)
                return true;
        }

        return IsBackwards ? GoBack(seconds) : GoOn(seconds);
    }

    /// <summary>Writes the state at a time, without any callback.</summary>
    public void WriteAt(double time)
    {
        Time = Math.Clamp(time, 0, Total);
        if (HasLostItsTarget)
            return;

        var loop = Duration > 0 ? Math.Floor((Time + Tolerance) / Duration) : Loops;
        // The very end would count as the start of one loop more: time 6 in 3 loops of 2 seconds
        // gives 3, held to 2 so that the share is 1, not 0.
        if (!IsEndless)
            loop = Math.Min(loop, Loops - 1);

        var share = Duration > 0 ? Math.Clamp((Time - loop * Duration) / Duration, 0, 1) : 1;
        if (share > 1 - Tolerance)
            share = 1;

        if (LoopKind == LoopKind.ThereAndBack && loop % 2 == 1)
            share = 1 - share;

        var value = At(share);
        // From 0 to 10, halfway through loop 2 (counted from 0), this makes 5 + 20 = 25.
        if (LoopKind == LoopKind.AddingUp)
            value += (End - Start) * loop;

        Present = IsWhole ? value.Rounded() : value;
        Value.Write(Target, Present);
    }

    public void Call(Action? action)
    {
        if (action is null || action.Target is EngineObject { IsAlive: false })
            return;

        try
        {
            action();
        }
        catch (Exception error)
        {
            Log.Exception(error, Owner ?? Target as EngineObject);
        }
    }

    /// <summary>
    /// The remainder lies between -180 and 180, so from 350 to 10 adds 20 and gives 370 instead of
    /// turning back by 340.
    /// </summary>
    static double Nearest(double from, double to) => from + Math.IEEERemainder(to - from, 360);

    // A callback may end the tween, finish it, or send it another way: what it decides counts.
    bool GoOn(double seconds)
    {
        var generation = Generation;
        var before = Time;
        var reached = Time + seconds;
        IsDone = !IsEndless && reached > Total - Tolerance;
        WriteAt(IsDone ? Total : reached);
        // Counts the loop ends crossed in this step, the last one included: with a duration of 1,
        // going from 0.9 to 3.2 calls back 3 times.
        var passed = WhenLooped is not null && Duration > 0 ? (int)(Math.Floor((Time + Tolerance) / Duration) - Math.Floor((before + Tolerance) / Duration)) : 0;
        Call(WhenStepped);
        for (; passed > 0 && IsAlive && Generation == generation; passed--)
            Call(WhenLooped);

        if (!IsAlive || Generation != generation)
            return false;

        if (!IsDone)
            return true;

        // Set before WhenDone, so that a callback which clears it to play on keeps the run alive;
        // otherwise only IsKept does.
        IsPaused = true;
        Call(WhenDone);
        return Generation == generation && IsAlive && (IsKept || !IsPaused);
    }

    /// <summary>
    /// Time 0 is the end of this direction, and loop ends passed on the way back are not reported.
    /// </summary>
    bool GoBack(double seconds)
    {
        var generation = Generation;
        var ends = Time - seconds < Tolerance;
        WriteAt(ends ? 0 : Time - seconds);
        Call(WhenStepped);
        if (!ends || Generation != generation || !IsAlive || !IsBackwards)
            return Generation == generation && IsAlive;

        IsPaused = true;
        Call(WhenBack);
        return Generation == generation && IsAlive && (IsKept || !IsPaused);
    }

    Amounts At(double share)
    {
        // A wobble is an offset from Start, so End and Ease have no say here.
        if (Wobble is not null)
            return Start + Wobble.At(share);

        var way = Curve is not null ? Curve.At(share * Curve.Duration) : Ease.At(share);
        return track is not null ? new Amounts(track.At(way)) : Amounts.Between(Start, End, way);
    }
}
