using System.Numerics;

namespace Petalwheel.Story;

/// <summary>
/// Plays cutscenes by their names. Those of tasks ("T_") and of the story ("C_") are main ones: only one runs at a time, and it has the villa for
/// itself. All others run beside each other.
/// </summary>
public static class CutsceneManager
{
    const float BeforeResumed = 0.1f;

    static readonly LoopLocal<Dictionary<string, Cutscene>> playingCutscenes = new(static () => []);
    static readonly LoopLocal<bool> isStoppingAll = new();

    static readonly LoopLocal<string?> main = new();

    /// <summary>A main cutscene has begun and not ended.</summary>
    public static bool isInMain => MainCutsene is not null;

    /// <summary>The name of the main cutscene that runs.</summary>
    public static string? MainCutsene { get => main.Value; private set => main.Value = value; }

    /// <summary>Plays a cutscene from its beginning, or goes on where it was left.</summary>
    public static Cutscene? Play(string? cutName, bool isResume = false, float runningTime = 0)
    {
        if (string.IsNullOrEmpty(cutName))
            return null;

        var isMain = IsMain(cutName);
        if (isMain)
            StopAll();
        else if (playingCutscenes.Value.TryGetValue(cutName, out var running))
            running.Stop();

        if (Load(cutName) is not { } cutscene)
            return null;

        if (isMain)
        {
            MainCutsene = cutName;
            cutscene.isCloned |= SceneLoadManager.Instance is { isInTestScene: true };
        }

        playingCutscenes.Value[cutName] = cutscene;
        cutscene.CutsceneFinished += CutsceneFinishCallBack;
        MapManager.prepareCast(cutscene, isMain);
        cutscene.LoadReference(clear: true);
        if (isResume && isMain)
        {
            cutscene.SetRunningTime(runningTime - BeforeResumed);
            cutscene.startPause();
        }

        if (isMain)
        {
            SetLockRoomActive(false);
            EventDispatcher.TriggerEvent(EventKey.CutsceneStart, cutName);
        }

        MapManager.CutsceneStart(cutscene, isMain);
        if (IsPlaying(cutName))
            cutscene.Play(false);

        return cutscene.Existing();
    }

    /// <summary>Puts the outcome of a cutscene onto the villa without playing it.</summary>
    public static void Replay(string cutName)
    {
        if (PutUp(cutName) is { } cutscene)
            GiveBack(cutscene);
    }

    /// <summary>Like <see cref="Replay"/>, and whatever the cutscene brings with it stays until it is given back.</summary>
    internal static Cutscene? PutUp(string cutName)
    {
        if (Load(cutName) is not { } cutscene)
            return null;

        cutscene.LoadReference(clear: false);
        cutscene.Replay();
        return cutscene;
    }

    public static void Stop() => FindMain()?.Stop();

    public static void Pause() => FindMain()?.Pause();

    /// <summary>Ends everything that plays. What would follow one of them does not begin.</summary>
    public static void StopAll()
    {
        var wasStopping = isStoppingAll.Value;
        isStoppingAll.Value = true;
        foreach (var cutscene in playingCutscenes.Value.Values.Reverse().ToArray())
            cutscene.Stop();

        isStoppingAll.Value = wasStopping;
    }

    public static bool IsPlaying(string cutname) => playingCutscenes.Value.ContainsKey(cutname);

    /// <summary>Whether the task that this cutscene belongs to lets its dialogues be skipped.</summary>
    public static bool CheckCutscneCanSkipDialog(string cutsceneName) =>
        Table.Task.GetAll().Find(task => task.EndBuild == cutsceneName || task.StartBuild == cutsceneName) is { SkipDialog: true };

    /// <summary>The signs on locked rooms make way for a main cutscene.</summary>
    public static void SetLockRoomActive(bool isActive) => UILockRoom.SetLockRoomActive(isActive);

    /// <summary>Whether there is anything to play.</summary>
    public static bool Has(string? cutName) => !string.IsNullOrEmpty(cutName) && GameLoop.Current.Assets.Has(AssetKind.Template, PathOf(cutName));

    static string PathOf(string name) => SceneLoadManager.Instance is { isInTestScene: true } ? MapConst.getCutscenePathForTest(name) : MapConst.getCutscenePath(name);

    static bool IsMain(string name) => name.StartsWith("T_", StringComparison.Ordinal) || name.StartsWith("C_", StringComparison.Ordinal);

    static Cutscene? FindMain() => MainCutsene is { } name ? playingCutscenes.Value.GetValueOrDefault(name).Existing() : null;

    static Cutscene? Load(string name)
    {
        var path = PathOf(name);
        if (Res.LoadResource<SceneObject>(path) is not { } thing)
        {
            Log.Error($"The cutscene {name} cannot be played: there is no template {path}");
            return null;
        }

        thing.Place.Position = Vector3.Zero;
        if (thing.Get<Cutscene>() is { } cutscene)
            return cutscene;

        Log.Error($"{path} is no cutscene.");
        Res.Recycle(thing);
        return null;
    }

    /// <summary>Each playing takes a fresh copy, since actors, pauses and skipped dialogues leave their traces.</summary>
    internal static void GiveBack(Cutscene cutscene)
    {
        Res.Recycle(cutscene.Object);
        cutscene.Object.Destroy();
    }

    static void CutsceneFinishCallBack(Cutscene cutscene)
    {
        if (playingCutscenes.Value.FirstOrDefault(entry => entry.Value == cutscene).Key is not { } name)
            return;

        playingCutscenes.Value.Remove(name);
        cutscene.CutsceneFinished -= CutsceneFinishCallBack;
        var isMain = IsMain(name);
        MapManager.CutsceneEnd(cutscene, isMain);
        if (isMain)
        {
            SetLockRoomActive(true);
            MainCutsene = null;
            EventDispatcher.TriggerEvent(EventKey.CutsceneEnd, name);
        }

        var next = isMain && !isStoppingAll.Value ? cutscene.LinkCutscene : "";
        GiveBack(cutscene);
        Play(next);
    }
}
