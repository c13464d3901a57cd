namespace Petalwheel.Ui;

/// <summary>Opens the task book. Its badges tell of new tasks, and of one that could be begun now.</summary>
public sealed class SideButtonMission : BaseSideButton
{
    [Bind("Badge")] SceneObject m_NewTaskFlag = null!;
    [Bind("Ready")] SceneObject m_CompleteTask = null!;

    static TaskInfo Tasks => DataManager.taskInfo;

    public override bool IsEnable() => UITopBar.HasScreen(UIModuleEnum.UITask);

    public override int UnLockLevel() => Table.UnlockConfig.MainUI_Mission;

    public override bool GetRedPointState() => m_NewTaskFlag.Active || m_CompleteTask.Active;

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        EventDispatcher.AddEventListener<int>(EventKey.TaskFinished, ShowNew);
        ShowNew(0);
        m_CompleteTask.Active = !m_NewTaskFlag.Active && Tasks.GetActiveTasks().Exists(CanBePaid);
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        EventDispatcher.RemoveEventListener<int>(EventKey.TaskFinished, ShowNew);
    }

    protected override void OnPointerClick(SceneObject clicked)
    {
        base.OnPointerClick(clicked);
        UIManager.Instance.ShowUI(UIModuleEnum.UITask);
    }

    void ShowNew(int task) => m_NewTaskFlag.Active = Tasks.GetNewTaskCount() > 0;

    /// <summary>Begun with stars, or hurried with coins.</summary>
    static bool CanBePaid(int id) => Table.Task.Get(id) is { } task
        && (task.SpeedUp > 0 && Tasks.TaskIsBuilding(id) && Tasks.TaskLeftTime(id) > 0
            ? DataManager.userInfo.Coins >= task.SpeedUp
            : DataManager.userInfo.Stars >= task.Star);
}
