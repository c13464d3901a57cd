/*
 * Runs a play head from 0 to the duration while enabled and steps the track groups below it along.
 * Update does the stepping, and Stop rewinds at the end or when the component is disabled. Pauses
 * are counted, and the head stands still until each has been taken back.
 */
namespace Petalwheel.Engine;

/// <summary>
/// Pictures that pan, fade and sound by themselves: plays the groups below it from the moment it appears. Nothing waits for its end.
/// </summary>
[MakesObject(FillsCanvas = true)]
public sealed class Film : Component, ITimeline
{
    public float duration = 5;
    public bool isLooping;

    [NotCopied] List<TrackGroup>? groups;
    [NotCopied] int pauses;

    [NotCopied] public float RunningTime { get; private set; }
    [NotCopied] public bool IsPlaying { get; private set; }

    public void Pause() => pauses++;

    public void Play(bool onlyWhenPaused = false)
    {
        // While paused, a call only takes back one pause: after two pauses the second Play lets it
        // go on.
        if (pauses > 0)
            pauses--;
        else if (!onlyWhenPaused && !IsPlaying)
            IsPlaying = true;
    }

    /// <summary>Ends it and rewinds; the last picture stays.</summary>
    public void Stop()
    {
        (IsPlaying, RunningTime, pauses) = (false, 0, 0);
        groups?.ForEach(static group => group.Stop());
    }

    public void SetRunningTime(float time)
    {
        RunningTime = Math.Clamp(time, 0, duration);
        foreach (var group in groups ??= Object.GetAllBelow<TrackGroup>())
            group.SetTime(RunningTime);
    }

    protected internal override void OnEnabled() => Play();

    protected internal override void OnDisabled() => Stop();

    protected internal override void Update()
    {
        if (!IsPlaying || pauses > 0)
            return;

        // The last step is cut short: at 4.9 of 5 seconds, a step of 0.25 becomes 0.1.
        var delta = Math.Min((float)Clocks.GameStep, duration - RunningTime);
        RunningTime += delta;
        groups ??= Object.GetAllBelow<TrackGroup>();
        // An item may stop the film during its step, and then the remaining groups must not run.
        for (var i = 0; i < groups.Count && IsPlaying; i++)
            groups[i].StepTo(RunningTime, delta);

        if (!IsPlaying || RunningTime < duration)
            return;

        // Must come before Play, which does nothing while IsPlaying is still set.
        Stop();
        if (isLooping)
            Play();
    }
}
