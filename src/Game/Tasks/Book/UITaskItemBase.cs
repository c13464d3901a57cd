namespace Petalwheel.Tasks;

/// <summary>A favour that the town asks for in the task book: where other tasks have their price, it has what it brings.</summary>
public abstract class UITaskItemBase : TaskRow
{
    [Bind("Row/Icon")] Picture imgTaskIcon = null!;
    [Bind("Row/Name")] Text txtTaskName = null!;
    [Bind("Row/Reward")] Picture imgReward = null!;
    [Bind("Row/Reward/Count")] Text txtReward = null!;
    [Bind("Row/Execute")] Button btnExecute = null!;

    [NotCopied] TableTask? task;

    static TaskInfo Tasks => DataManager.taskInfo;

    /// <summary>Done, so that nothing is left but to thank for it.</summary>
    public bool IsComplete => task is not null && Tasks.TaskIsFinshed(task.Id);

    protected abstract string Caption { get; }
    protected abstract FBTaskParamType Shown { get; }

    public void InitTaskItem(int id)
    {
        task = Table.Task.Get(id)!;
        IsMoving = false;
        imgTaskIcon.Sprite = Res.LoadResource<Sprite>(UITaskBranch.GetTaskIconPath(task));
        txtTaskName.Value = LanguageTool.Get(task.TaskName);
        imgReward.Sprite = CommonUtil.GetItemSprite(task.CurrencyType);
        txtReward.Value = CommonUtil.More(task.Star);
        btnExecute.Label!.Value = LanguageTool.Get(Caption);
        btnExecute.Object.Active = imgReward.Object.Active = !IsComplete;
        Image_Gou.Object.Active = false;
        if (!IsComplete)
            FBTool.LogTaskParams(Shown);
    }

    /// <summary>The goods are the player's before they can be seen. Ends when they have been looked at.</summary>
    public IEnumerator<Wait> OnComplete()
    {
        if (UIManager.Instance.PushUI(UIModuleEnum.UIGetReward, Tasks.CheckTaskReward(task!.Id), LanguageTool.Get("Recharge_Success_Title")) is not { } thanks)
            yield break;

        var isOver = false;
        thanks.closedEvent += () => isOver = true;
        yield return Wait.Until(() => isOver);
    }

    protected override void ShowTick()
    {
        btnExecute.Object.Active = imgReward.Object.Active = false;
        Image_Gou.Object.Active = true;
    }

    protected override void OnCreated() => btnExecute.Clicked += Execute;

    void Execute()
    {
        if (IsMoving || task is null || IsComplete)
            return;

        Object.GetAbove<BaseUI>()!.Hide();
        Tasks.HandleRewardTask(task.Id);
    }
}

/// <summary>To read the notice board.</summary>
public sealed class UITaskItemFollow : UITaskItemBase
{
    protected override string Caption => "Town_Board_Go";
    protected override FBTaskParamType Shown => FBTaskParamType.FollowTaskShow;
}

/// <summary>To invite a friend.</summary>
public sealed class UITaskItemInvite : UITaskItemBase
{
    protected override string Caption => "Invite";
    protected override FBTaskParamType Shown => FBTaskParamType.InviteTaskShow;
}
