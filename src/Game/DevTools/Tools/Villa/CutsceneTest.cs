namespace Petalwheel.DevTools;

/// <summary>The villa for testers: they jump to a task and play the cutscenes around it, by number or by name. The title's button leads here.</summary>
public sealed class CutsceneTest : Component, IGameScene
{
    [Bind("Controls")] SceneObject controls = null!;
    [Bind("Controls/Task")] Input taskInput = null!;
    [Bind("Controls/Cutscene")] Input cutsceneInput = null!;
    [Bind("Controls/Side")] Toggle sideToggle = null!;

    [NotCopied] bool isSide;

    public int Task
    {
        get => SROptions.Current.Task;
        set => SROptions.Current.Task = value;
    }

    /// <summary>Lessons for players would get into the way.</summary>
    public void Enter(object?[] objs)
    {
        SROptions.Current.SkipGuide = true;
        MapManager.EntryMap();
    }

    public void Leave(string nextScene) => MapManager.ExitMap(isForce: true);

    protected override void OnStarted()
    {
        sideToggle.Changed += onSideToggleChange;
        taskInput.Value = Task.ToString();
        EventDispatcher.AddEventListener(EventKey.CutsceneStart, OnCutsceneStart);
        EventDispatcher.AddEventListener(EventKey.CutsceneEnd, OnCutsceneEnd);
    }

    protected override void OnDestroyed()
    {
        EventDispatcher.RemoveEventListener(EventKey.CutsceneStart, OnCutsceneStart);
        EventDispatcher.RemoveEventListener(EventKey.CutsceneEnd, OnCutsceneEnd);
    }

    /// <summary>Numbers are those of side stories from now on, or of the villa's own tasks.</summary>
    void onSideToggleChange(bool isOn) => isSide = isOn;

    void playCutscene()
    {
        var name = cutsceneInput.Value;
        var isWhole = name.StartsWith("T_h", StringComparison.Ordinal) || name.StartsWith("T_f", StringComparison.Ordinal);
        CutsceneManager.Play(isWhole ? name : (isSide ? "T_side_task" : "T_task") + name);
    }

    /// <summary>Builds the villa as it is at that task.</summary>
    void reloadTask()
    {
        if (!int.TryParse(taskInput.Value, out var task))
            return;

        Task = task;
        SceneLoadManager.Instance.LoadScene(SceneName.TestScene);
    }

    void OnCutsceneStart(string name) => controls.Active = false;

    void OnCutsceneEnd(string name) => controls.Active = true;
}
