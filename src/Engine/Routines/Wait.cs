namespace Petalwheel.Engine;

/// <summary>Something that will be done at some time: a load, a web call, another routine.</summary>
public interface IWaitable
{
    bool IsDone { get; }
}

/// <summary>
/// What a routine waits for. Apart from <see cref="EndOfFrame"/>, no wait ends in the frame in which it began.
/// <code>yield return Wait.Seconds(0.5);</code>
/// </summary>
public readonly struct Wait
{
    Wait(WaitKind kind, double seconds = 0, object? until = null) => (Kind, Duration, Condition) = (kind, seconds, until);

    public static Wait Frame => default;

    /// <summary>Until everything of this frame is done, just before it is drawn.</summary>
    public static Wait EndOfFrame => new(WaitKind.EndOfFrame);

    /// <summary>Scaled seconds.</summary>
    public static Wait Seconds(double seconds) => new(WaitKind.Game, seconds);

    public static Wait RealSeconds(double seconds) => new(WaitKind.Real, seconds);

    public static Wait Until(Func<bool> condition) => new(WaitKind.Condition, 0, condition);

    public static Wait For(IWaitable work) => new(WaitKind.Condition, 0, work);

    internal WaitKind Kind { get; }
    internal double Duration { get; }
    object? Condition { get; }

    internal bool IsOver => Condition switch
    {
        Func<bool> holds => holds(),
        IWaitable work => work.IsDone,
        _ => true,
    };
}

enum WaitKind : byte { Frame, EndOfFrame, Game, Real, Condition }
