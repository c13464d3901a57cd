namespace Petalwheel.Engine;

/// <summary>One motion that was begun. A routine can wait for its end.</summary>
public sealed class MotionPlay : IWaitable
{
    readonly List<Action> done = [];

    internal MotionPlay(string name, Motion? motion, int layer) => (Name, Motion, Layer) = (name, motion, layer);

    public string Name { get; }

    /// <summary>In seconds.</summary>
    public double Length => Motion?.Length ?? 0;

    /// <summary>How far it has come: 1 at its end, and then it goes on counting.</summary>
    public double Progress => Length > 0 ? Seconds / Length : HasBegun ? 1 : 0;

    /// <summary>It has played to its end, or something else was played in its place.</summary>
    public bool IsDone { get; internal set; }

    internal Motion? Motion { get; }
    internal BoundMotion? Bound { get; init; }
    internal int Layer { get; }
    internal double Seconds { get; set; }
    internal bool HasBegun { get; set; }

    /// <summary>The frame that it was begun in; its time runs from the next one on.</summary>
    internal long Born { get; init; }
    internal bool IsBackwards { get; init; }
    internal double FadeSeconds { get; init; }
    internal double FadedFor { get; set; }

    /// <summary>What the tracks showed before, to be faded from.</summary>
    internal Amounts[] Before { get; init; } = [];

    /// <summary>Calls this once, at the end of the first pass. Never when it is replaced or stopped before.</summary>
    public MotionPlay Then(Action call)
    {
        done.Add(call);
        return this;
    }

    internal void Finish(EngineObject source)
    {
        IsDone = true;
        foreach (var call in done.ToArray())
            GameLoop.Guard(source, call);

        done.Clear();
    }
}
