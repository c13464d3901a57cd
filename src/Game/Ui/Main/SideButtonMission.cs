namespace Petalwheel.Ui;

/// <summary>Opens the task book. Its badge tells of new tasks until the player has seen them; a tick says that one can be begun with the player's stars now, or ended.</summary>
public sealed class SideButtonMission : BaseSideButton
{
    const double LooksEvery = 1;

    [Bind("New")] SceneObject newTaskFlag = null!;
    [Bind("Ready")] SceneObject completeTask = null!;

    [NotCopied] double looksAgainAt;

    static TaskInfo Tasks => DataManager.taskInfo;

    public override bool IsEnable() => UIManager.HasScreen(UIModuleEnum.UITask);

    public override int UnLockLevel() => Table.UnlockConfig.MainUI_Mission;

    public override bool GetRedPointState() => newTaskFlag.Active || completeTask.Active;

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        Look();
    }

    protected override void OnPointerClick(SceneObject clicked)
    {
        base.OnPointerClick(clicked);
        OpenTask();
    }

    /// <summary>While the pictures of its chapter are on their way, the player sees how far they are.</summary>
    static void OpenTask()
    {
        if (Tasks.ChapterId >= CommonUtil.GetLimitChapterID() || QuietDownLoadManager.Instance.IsHereOrComes($"{DownloadKey.CHAPTER}{Tasks.ChapterId}"))
            UIManager.Instance.ShowUI(UIModuleEnum.UITask);
    }

    /// <summary>Stars may come, and what is being built may be done, while the player looks on.</summary>
    protected override void Update()
    {
        base.Update();
        if (IsShown && Clocks.Real >= looksAgainAt)
            Look();
    }

    void Look()
    {
        looksAgainAt = Clocks.Real + LooksEvery;
        newTaskFlag.Active = Tasks.GetNewTaskCount() > 0;
        completeTask.Active = !newTaskFlag.Active && Tasks.GetActiveTasks().Exists(CanGoOn);
    }

    static bool CanGoOn(int id) => Tasks.TaskIsBuilding(id) ? Tasks.TaskLeftTime(id) == 0
        : !TaskInfo.IsFavour(id) && Table.Task.Get(id) is { } task && DataManager.userInfo.Stars >= task.Star;
}
