namespace Petalwheel.Engine;

/// <summary>
/// Moves values over time, in the order in which the movements were begun. A tween counts from the clock of the frame that started it, so
/// that a tween and a wait of the same length that began together end in the same frame, the tween first.
/// </summary>
public sealed class Tweens
{
    readonly GameLoop loop;
    readonly List<TweenRun> running = [];
    readonly List<TweenChain> chains = [];
    readonly Stack<TweenRun> spare = new();

    internal Tweens(GameLoop owner) => loop = owner;

    public int Count => running.Count;

    /// <summary>Moves a value of a target to an end.</summary>
    public Tween Start<T>(T target, TweenValue<T> value, Amounts end, double seconds) where T : class => new(Begin(target, value, end, seconds));

    /// <summary>Moves a value by an amount from wherever it is when the tween begins.</summary>
    public Tween StartBy<T>(T target, TweenValue<T> value, Amounts by, double seconds) where T : class
    {
        var run = Prepare(target, value, by, seconds);
        run.IsRelative = true;
        WriteAtOnce(run);
        return new Tween(run);
    }

    /// <summary>Runs from one number to another and hands each step on.</summary>
    public Tween Number(double from, double to, double seconds, Action<double> step, EngineObject? owner = null)
    {
        var run = Prepare(step, NumberValue, new Amounts(to), seconds);
        run.Start = new Amounts(from);
        run.HasStart = true;
        run.Owner = owner ?? step.Target as EngineObject;
        WriteAtOnce(run);
        return new Tween(run);
    }

    public TweenChain Chain()
    {
        var chain = new TweenChain(loop.Clocks);
        chains.Add(chain);
        return chain;
    }

    /// <summary>Every running tween of a target or owner.</summary>
    public IEnumerable<Tween> Of(object target) =>
        running.Where(run => run.IsAlive && (run.Target == target || run.Owner == target)).Select(run => new Tween(run)).ToArray();

    /// <summary>Ends every tween on an object and below it: values arrive at their end, endless ones return to their start. No callbacks.</summary>
    public void SettleBelow(SceneObject root)
    {
        // A value that arrives may begin other movements: a list that is scrolled shows new cells. They end here too.
        for (var i = 0; i < chains.Count; i++)
            chains[i].Settle(IsMeant);

        for (var i = 0; i < running.Count; i++)
        {
            if (running[i].IsAlive && IsMeant(running[i]))
                new Tween(running[i]).JumpToEnd();
        }

        bool IsMeant(TweenRun run) => (ObjectOf(run.Target) ?? ObjectOf(run.Owner)) is { } thing && (thing == root || thing.IsBelow(root));
    }

    internal Tween Shape<T>(T target, TweenValue<T> value, double seconds, Wobble? wobble, Course? course) where T : class
    {
        var run = Prepare(target, value, default, seconds);
        (run.Wobble, run.Course) = (wobble, course);
        if (wobble is not null)
            run.Ease = Ease.Linear;

        return new Tween(run);
    }

    internal Tween StartTurn(Place target, TweenValue<Place> value, Amounts end, double seconds)
    {
        var run = Prepare(target, value, end, seconds);
        run.IsShortTurn = true;
        WriteAtOnce(run);
        return new Tween(run);
    }

    internal void EndOthers(TweenRun newer)
    {
        foreach (var run in running)
        {
            if (!run.IsAlive || !run.MovesTheSameAs(newer))
                continue;

            run.IsAlive = false;
            if (newer.Wobble is not null && run.IsSwinging)
                run.Value.Write(run.Target, run.Start);
        }
    }

    /// <summary>Where a value rests that something swings already. Whoever pushes it again must not take its place of the moment for that.</summary>
    internal Amounts? RestOf(TweenRun newer)
    {
        foreach (var run in running)
        {
            if (run.IsAlive && run.IsSwinging && run.MovesTheSameAs(newer))
                return run.Start;
        }

        return null;
    }

    internal void Advance()
    {
        var clocks = loop.Clocks;
        var count = running.Count;
        for (var i = 0; i < count; i++)
        {
            var run = running[i];
            if (!run.IsAlive || run.Chain is not null)
                continue;

            var seconds = run.Born == clocks.FrameNumber ? 0 : run.IsReal ? clocks.RealStep : clocks.GameStep;
            if (run.HasLostItsTarget || !run.Advance(seconds))
                run.IsAlive = false;
        }

        for (var i = chains.Count - 1; i >= 0; i--)
        {
            if (!chains[i].Advance())
                chains.RemoveAt(i);
        }

        Recycle();
    }

    static TweenValue<Action<double>> NumberValue { get; } = new(_ => default, static (step, value) => step(value.A));

    internal static SceneObject? ObjectOf(object? target) => target switch
    {
        SceneObject thing => thing,
        Place place => place.Object,
        Component component => component.Object,
        _ => null,
    };

    static void WriteAtOnce(TweenRun run)
    {
        if (run.Duration > 0)
            return;

        run.Begin();
        run.WriteAt(0);
    }

    TweenRun Begin<T>(T target, TweenValue<T> value, Amounts end, double seconds) where T : class
    {
        var run = Prepare(target, value, end, seconds);
        WriteAtOnce(run);
        return run;
    }

    TweenRun Prepare<T>(T target, TweenValue<T> value, Amounts end, double seconds) where T : class
    {
        if (!spare.TryPop(out var run))
        {
            run = new TweenRun();
            run.Reset();
        }

        (run.All, run.Target, run.Value, run.Goal, run.Duration) = (this, target, value, end, Math.Max(0, seconds));
        run.Born = loop.Clocks.FrameNumber;
        run.IsAlive = target is not EngineObject { IsAlive: false };
        running.Add(run);
        return run;
    }

    void Recycle()
    {
        var kept = 0;
        for (var i = 0; i < running.Count; i++)
        {
            var run = running[i];
            if (run.IsAlive)
            {
                running[kept++] = run;
                continue;
            }

            run.Reset();
            spare.Push(run);
        }

        running.RemoveRange(kept, running.Count - kept);
    }
}
