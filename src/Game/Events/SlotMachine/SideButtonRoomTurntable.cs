using Petalwheel.Ui;

namespace Petalwheel.Events;

/// <summary>Leads to the reels, the game's own or the server's.</summary>
public sealed class SideButtonRoomTurntable : BaseSideButton
{
    [Bind("Icon")] Picture Icon = null!;
    [Bind("Time/Text")] UICountDown cutdown = null!;

    static ActivityLogic Reels => LocalActivityManager.Instance.LocalSlotMachineActivityLogic is { IsEnter: true } own ? own : ActivityManager.Instance.SlotMachineActivityLogic;

    public override bool IsEnable() => Reels.IsEnter && Reels.IsOpen;

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        Icon.Sprite = Reels.EnterEnterIcon;
        if (Reels.TryGetActivity(out var run))
            cutdown.SetData(run.activity_end, static () => EventDispatcher.TriggerEvent(EventKey.OnUIMainGameRightToolBtnEventEnd), isServerTime: !Reels.IsLocal);
    }

    protected override void OnPointerClick(SceneObject clicked)
    {
        base.OnPointerClick(clicked);
        Reels.Show();
    }
}
