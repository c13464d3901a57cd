namespace Petalwheel.Engine;

/// <summary>Plays track groups. Its items may hold it, let it go on, and move its play head.</summary>
public interface ITimeline
{
    float RunningTime { get; }

    /// <summary>Each pause needs a <see cref="Play"/> of its own.</summary>
    void Pause();

    void Play(bool onlyWhenPaused);

    void SetRunningTime(float time);
}
