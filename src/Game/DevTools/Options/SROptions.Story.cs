using System.ComponentModel;

namespace Petalwheel.DevTools;

// Jumps through the story, and scenes of it.
public sealed partial class SROptions
{
    const string EpisodePrefix = "C_task";
    const int TypeOfStory = 1;

    [Category(Login), DisplayName("跳到某任务")]
    public int Task { get => Latest(DataManager.taskInfo.GetActiveTasks()); set => DataManager.taskInfo.CheatToSkipToTask(value); }

    [Category(Login), DisplayName("跳到某付费任务")]
    public int PayTask { get => Latest(DataManager.taskInfo.GetActivePayTaskIDList()); set => DataManager.taskInfo.CheatToSkipToPayTask(value); }

    /// <summary>The next arrival in the villa tells of the stars.</summary>
    [Category(Login), DisplayName("退回章节开头")]
    public void RollBackToChapterHead() => DataManager.taskInfo.RollBackToChapterHead();

    /// <summary>The episode at which the opened choice story goes on.</summary>
    [Category(Login), DisplayName("设置分支剧情名")]
    public string ChoiceClip
    {
        get => StoryManager.Instance.loadCurrent()?.CutsceneName?.Replace(EpisodePrefix, "", StringComparison.Ordinal) ?? "";
        set
        {
            if (StoryManager.Instance.loadCurrent() is not { } record || !int.TryParse(value, out var group))
                return;

            (record.CutsceneName, record.DialogGroupID, record.CutsceneDuration, record.DialogIndex) = ($"{EpisodePrefix}{group:00}", group, 0, 0);
            StoryManager.Instance.saveCurrent(record);
        }
    }

    /// <summary>Plays the scene named by the first argument.</summary>
    [Category(Map), DisplayName("播放剧情")]
    public void PlayCutscene()
    {
        if (Args1 == "")
            return;

        CutsceneManager.Play(Args1);
        UIManager.Instance.HideUI(nameof(UIDebugOptions));
    }

    /// <summary>A scene that is played again and again while the options stay open.</summary>
    [Category(Events), DisplayName("剧情名称")]
    public string PlayBallEndCutScene { get; set; } = "";

    [Category(Events), DisplayName("播放剧情")]
    public void PlayBallPreCutScene()
    {
        if (PlayBallEndCutScene != "")
            CutsceneManager.Play(PlayBallEndCutScene);
    }

    /// <summary>Opens the talk whose number is the first argument.</summary>
    [Category(Map), DisplayName("测试Dialog")]
    public void TestDialog()
    {
        if (!int.TryParse(Args1, out var group))
            return;

        UIManager.Instance.HideUI(nameof(UIDebugOptions));
        UIDialog.Open(Math.Max(group, 0));
    }

    /// <summary>Somebody in the villa, named by the first argument, looks like the figure that the second one names: "1" and "young-severine".</summary>
    [Category(Map), DisplayName("换角色模型")]
    public void ChangeModel()
    {
        if (Args1 != "" && Args2 != "")
            MapManager.ChangeModelAndSetReadyState(Args1, Args2);
    }

    /// <summary>Does what the function rows say that the first argument names, such as "1,3".</summary>
    [Category(Test), DisplayName("执行功能")]
    public void ExcuteFunc()
    {
        UIManager.Instance.HideUI(nameof(UIDebugOptions));
        FuncManager.Instance.Excute(Table.string2ArrayInt(Args1));
    }

    static int Latest(List<int> tasks) => tasks.FindLast(static id => Table.Task.Get(id)?.Type == TypeOfStory) is > 0 and var task ? task : tasks.FirstOrDefault();
}
