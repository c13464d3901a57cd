namespace Petalwheel.Engine;

/// <summary>One animation on one track of a puppet.</summary>
public sealed class PuppetPlay : IWaitable
{
    internal PuppetPlay(string name, PuppetMotion? motion, int track, bool loops, double delay) =>
        (Name, Motion, Track, Loops, Delay) = (name, motion, track, loops, delay);

    public string Name { get; }
    public int Track { get; }
    public bool Loops { get; }

    /// <summary>Seconds of one run.</summary>
    public double Length => Motion?.Motion.Length ?? 0;

    /// <summary>Seconds since its beginning; in loops it goes on counting.</summary>
    public double Time { get; set; }

    /// <summary>At the end of a single run, and of each loop. Never once another one has taken its place.</summary>
    public Signal<PuppetPlay> Completed = new();

    /// <summary>It has run to its end, or another one has taken its place.</summary>
    public bool IsDone { get; internal set; }

    internal PuppetMotion? Motion { get; }

    /// <summary>When its last run ended.</summary>
    internal double EndedAt { get; set; }

    /// <summary>What it waits after the one before it.</summary>
    internal double Delay { get; }

    /// <summary>The last step of the puppet that has moved it on.</summary>
    internal long Step { get; set; }

    /// <summary>The frame that it was begun in; its time runs from the next one on.</summary>
    internal long Born { get; set; }
    internal bool HasBegun { get; set; }

    /// <summary>Where the figure stands in it.</summary>
    internal double Phase => Length <= 0 ? 0 : Loops ? Time % Length : Math.Min(Time, Length);
}
