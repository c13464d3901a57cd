namespace Petalwheel.Events;

/// <summary>Leads to the penny reels until every spin has been bought.</summary>
public sealed class SideButtonChapterTurntable : EventSideButton
{
    [Bind("Icon")] Picture icon = null!;

    protected override ActivityLogic Event => ActivityManager.Instance.SlotMachineCoinLogic;

    public override bool IsEnable() => Event.IsEnter && Event.IsOpen && !Event.IsFinish;

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        icon.Sprite = Event.EnterEnterIcon;
    }
}
