namespace Petalwheel.Events;

/// <summary>Leads to the penny reels until every spin has been bought.</summary>
public sealed class SideButtonChapterTurntable : EventSideButton
{
    protected override ActivityLogic Event => ActivityManager.Instance.SlotMachineCoinLogic;

    public override bool IsEnable() => Event.IsEnter && Event.IsOpen && !Event.IsFinish;
}
