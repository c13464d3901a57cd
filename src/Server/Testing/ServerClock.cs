namespace Petalwheel.Server.Testing;

/// <summary>
/// The one clock of the server. Tests set it, move it, let it run faster or stop it; going back is allowed. Waiting
/// happens in the time of <paramref name="basis"/>.
/// </summary>
public sealed class ServerClock(TimeProvider? basis = null) : TimeProvider
{
    sealed record Course(DateTimeOffset Start, long Timestamp, double Speed);

    readonly TimeProvider basis = basis ?? System;
    volatile Course? course;

    /// <summary>Unix seconds.</summary>
    public long Now => GetUtcNow().ToUnixTimeSeconds();

    /// <summary>How many seconds pass in one; 0 stops the clock.</summary>
    public double Speed
    {
        get => course?.Speed ?? 1;
        set => course = new Course(GetUtcNow(), basis.GetTimestamp(), value);
    }

    public void Set(DateTimeOffset now) => course = new Course(now, basis.GetTimestamp(), Speed);

    public void Move(TimeSpan time) => Set(GetUtcNow() + time);

    public override DateTimeOffset GetUtcNow() =>
        course is { } set ? set.Start + basis.GetElapsedTime(set.Timestamp) * set.Speed : basis.GetUtcNow();

    public override long GetTimestamp() => basis.GetTimestamp();
    public override long TimestampFrequency => basis.TimestampFrequency;

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
        basis.CreateTimer(callback, state, dueTime, period);
}
