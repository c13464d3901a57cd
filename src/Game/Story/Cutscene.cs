namespace Petalwheel.Story;

public enum CutsceneState { Inactive, Playing, PreviewPlaying, Scrubbing, Paused }

/// <summary>
/// Plays the track groups below it. Pauses are counted, so that several screens can hold one cutscene at once and the last to close lets it go on.
/// </summary>
[MakesObject]
public class Cutscene : Component, ITimeline, IPrepared
{
    const string CloneMark = "_Clone";

    public float duration = 30;
    public float playbackSpeed = 1;
    public bool isSkippable = true;
    public bool isLooping;

    /// <summary>The cutscene that follows this one.</summary>
    public string LinkCutscene = "";

    /// <summary>Ids of the map's actors that take part.</summary>
    public string[] MapActors = [];

    /// <summary>Paths of the scene objects that groups and items refer to, an empty entry after each of them. Collected when the template is read.</summary>
    public string[] ActorIds = [];

    /// <summary>Times that a long frame must not jump over together, rising. Collected when the template is read.</summary>
    public float[] timePoint = [];

    public Signal<Cutscene> CutsceneStarted = new();
    public Signal<Cutscene> CutscenePaused = new();
    public Signal<Cutscene> CutsceneFinished = new();

    [NotCopied] List<TrackGroup>? groups;
    [NotCopied] List<string>? mapActorIds;
    [NotCopied] int pauseCount;
    [NotCopied] float runningTime;

    [NotCopied] public CutsceneState State { get; private set; }

    /// <summary>Dialogues open nothing any more.</summary>
    [NotCopied] public bool IsSkipDialog { get; private set; }

    /// <summary>The player has skipped what was said, and waits for nobody's way either.</summary>
    [NotCopied] public bool IsHurried { get; set; }

    public float Duration => duration;

    /// <summary>Made by the story, not by the author of a test scene, where only such ones run.</summary>
    public bool isCloned
    {
        get => Object.Name.Contains("Clone");
        set
        {
            if (value && !isCloned)
                Object.Name += CloneMark;
        }
    }

    public float RunningTime
    {
        get => runningTime;
        private set => runningTime = Math.Clamp(value, 0, duration);
    }

    /// <summary>The ids among <see cref="MapActors"/>, without what follows their first "_".</summary>
    public IReadOnlyList<string> filterMapActors => mapActorIds ??=
        [.. MapActors.Where(entry => entry.Length is > 0 and < 6 && char.IsAsciiDigit(entry[0])).Select(entry => entry.Split('_')[0])];

    bool IsOnlyTested => !isCloned && SceneLoadManager.Instance is { isInTestScene: true };

    List<TrackGroup> Groups => groups ??= Object.GetAllBelow<TrackGroup>();

    /// <summary>Starts it, or takes back one pause; with the flag only the latter.</summary>
    public void Play(bool onlyWhenPaused)
    {
        if (IsOnlyTested)
            return;

        if (State == CutsceneState.Paused)
        {
            pauseCount = Math.Max(0, pauseCount - 1);
            if (pauseCount > 0)
                return;
        }
        else if (onlyWhenPaused)
            return;

        if (State == CutsceneState.Inactive)
        {
            pauseCount = 0;
            Groups.ForEach(group => group.Prepare());
        }

        if (State is CutsceneState.Inactive or CutsceneState.Paused)
        {
            State = CutsceneState.Playing;
            Step();
        }

        CutsceneStarted.Raise(this);
    }

    public void Pause()
    {
        pauseCount++;
        State = CutsceneState.Paused;
        CutscenePaused.Raise(this);
    }

    /// <summary>Makes the next <see cref="Play"/> go on from the present play head instead of the beginning.</summary>
    public void startPause()
    {
        pauseCount++;
        State = CutsceneState.Paused;
    }

    /// <summary>Ends it and always tells so.</summary>
    public void Stop()
    {
        var repeats = State == CutsceneState.Playing && isLooping;
        runningTime = 0;
        pauseCount = 0;
        Groups.ForEach(group => group.Stop());
        State = CutsceneState.Inactive;
        if (repeats)
            Play(false);

        if (State != CutsceneState.Playing)
            CutsceneFinished.Raise(this);
    }

    public void Skip()
    {
        if (!isSkippable)
            return;

        SetRunningTime(duration);
        Stop();
    }

    /// <summary>Skips to the end, and dialogues on the way open nothing.</summary>
    public void SkipDialog()
    {
        IsSkipDialog = true;
        Skip();
    }

    /// <summary>Moves the play head, past everything that lies between, in its order.</summary>
    public void SetRunningTime(float time)
    {
        if (IsOnlyTested)
        {
            RunningTime = time;
            return;
        }

        var milestones = Groups.SelectMany(group => group.MilestonesBetween(runningTime, time)).Append(time).Distinct();
        var inOrder = time < runningTime ? milestones.OrderDescending() : milestones.Order();
        foreach (var milestone in inOrder.ToArray())
            Groups.ForEach(group => group.SetTime(milestone));

        RunningTime = time;
    }

    /// <summary>Applies the outcome without playing.</summary>
    public void Replay() => Groups.ForEach(group => group.Replay());

    /// <summary>Finds the scene's objects again, since the map may have exchanged them.</summary>
    /// <param name="clear">Also in place of those that are still alive.</param>
    public void LoadReference(bool clear)
    {
        if (ActorIds.Length == 0)
            return;

        var next = 0;
        foreach (var field in Object.GetAllBelow<ISerializeObjectField>())
        {
            List<string> paths = [];
            for (; next < ActorIds.Length && ActorIds[next] != ""; next++)
                paths.Add(PresentPath(ActorIds[next]));

            next++;
            field.Deserialize(paths, clear);
        }
    }

    void IPrepared.Prepare(Action<string> report)
    {
        if (ActorIds.Length == 0)
            ActorIds = [.. Object.GetAllBelow<ISerializeObjectField>().SelectMany(static field => field.Serialize().Append(""))];

        if (timePoint.Length == 0)
            timePoint = [.. Object.GetAllBelow<TimelineItem>().Where(static item => item.segmentationRunTime).SelectMany(TimesOf).Distinct().Order()];

        foreach (var path in ActorIds)
        {
            if (path.Split("/Actors/") is [_, var below] && below.Split('/')[0] is var id && !filterMapActors.Contains(id))
                report($"MapActors lacks {id}, who takes part");
        }
    }

    protected override void Update()
    {
        if (State == CutsceneState.Playing && !IsOnlyTested)
            Step();
    }

    static float[] TimesOf(TimelineItem item) => item is TimelineSpan span ? [span.at, span.EndsAt] : [item.at];

    /// <summary>The bones of the heroine hang from a node that lifts them to the height of her shoes.</summary>
    string PresentPath(string path) =>
        SceneLoadManager.GetActiveSceneName() is SceneName.MapScene or SceneName.TestScene ? path.Replace("Actors/1/Bip001", "Actors/1/HeightWrap/Bip001") : path;

    void Step()
    {
        var delta = StopBetweenTimePoints(playbackSpeed * (float)Clocks.GameStep);
        RunningTime = runningTime + delta;
        for (var i = 0; i < Groups.Count && State != CutsceneState.Inactive; i++)
            Groups[i].StepTo(runningTime, delta);

        if (State == CutsceneState.Playing && runningTime >= duration)
            Stop();
    }

    /// <summary>Shortens a long step so that it ends half way between the next two time points.</summary>
    float StopBetweenTimePoints(float delta)
    {
        for (var i = 0; i < timePoint.Length - 2; i++)
        {
            if (timePoint[i] <= runningTime && runningTime < timePoint[i + 1] && timePoint[i + 2] <= runningTime + delta)
                return (timePoint[i + 1] + timePoint[i + 2]) / 2 - runningTime;
        }

        return delta;
    }
}
