using System.Globalization;

namespace Petalwheel.Tasks;

/// <summary>Slides in while people talk, when they speak of a new task. Opened with the task.</summary>
public sealed class UITaskTip : BaseUI
{
    [Bind("Tip/Icon")] Picture taskIcon = null!;
    [Bind("Tip/Name")] Text taskTxt = null!;

    /// <summary>A line was said: announces its task in place of the last one. With 0 there is nothing to announce any more.</summary>
    public static void CheckTip(int taskId)
    {
        var shown = UIManager.Instance.GetUI<UITaskTip>(UIModuleEnum.UITaskTip);
        if (taskId != 0)
        {
            shown?.Hide(immediately: true);
            SoundPlay.PlaySFX(Table.Sound.sfx_newtask_open);
            UIManager.Instance.ShowUI(UIModuleEnum.UITaskTip, taskId);
        }
        else if (shown is { IsOpen: true })
        {
            SoundPlay.PlaySFX(Table.Sound.sfx_newtask_close);
            shown.Hide();
        }
    }

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        var id = objs is [int first, ..] ? first : 0;
        var task = Table.Task.Get(id);
        taskIcon.Sprite = task is null ? null : Res.LoadResource<Sprite>(UITaskBranch.GetTaskIconPath(task));
        taskTxt.Value = task is null ? id.ToString(CultureInfo.InvariantCulture) : LanguageTool.Get(task.TaskName);
    }
}
