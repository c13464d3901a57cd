namespace Petalwheel.Tasks;

/// <summary>Slides in when people have spoken of a new task, and goes by itself.</summary>
public sealed class UITaskTip : BaseUI
{
    const double Stays = 2;

    [Bind("Tip/Icon")] Picture taskIcon = null!;
    [Bind("Tip/Name")] Text taskTxt = null!;

    /// <summary>Announces a task in place of the last one. With 0 there is nothing to announce any more.</summary>
    public static void CheckTip(int taskId)
    {
        var shown = UIManager.Instance.GetUI<UITaskTip>(UIModuleEnum.UITaskTip);
        if (taskId != 0)
        {
            shown?.Hide(immediately: true);
            SoundPlay.PlaySFX(Table.Sound.sfx_newtask_open);
            UIManager.Instance.ShowUI<UITaskTip>(UIModuleEnum.UITaskTip, tip => tip.Show(taskId));
        }
        else if (shown is { IsOpen: true })
        {
            shown.HideAnim();
        }
    }

    protected override void OnShowEnd()
    {
        base.OnShowEnd();
        Loop.Routines.After(Stays, static () => CheckTip(0), this);
    }

    void HideAnim()
    {
        SoundPlay.PlaySFX(Table.Sound.sfx_newtask_close);
        Hide();
    }

    /// <summary>It does not lie over what the player opens.</summary>
    protected override void Update()
    {
        base.Update();
        if (IsOpen && UIManager.Instance.UIStack.Count > 0)
            Hide();
    }

    void Show(int id)
    {
        var task = Table.Task.Get(id);
        taskIcon.Sprite = task is null ? null : Res.LoadResource<Sprite>(UITaskBranch.GetTaskIconPath(task));
        taskTxt.Value = task is null ? id.ToString() : LanguageTool.Get(task.TaskName);
    }
}
