namespace Petalwheel.Events;

/// <summary>Leads to Mrs Thimble's ladder, with a dot while a gift waits there.</summary>
public sealed class SideButtonTimeLimitedLevel : EventSideButton
{
    static TimeLimitedLevelLogic Ladder => ActivityManager.Instance.TimeLimitedLevelLogic;

    protected override ActivityLogic Event => Ladder;

    public override bool IsEnable() => Ladder.IsShowMainEntryIcon;

    protected override void OnTimeUp()
    {
        countDown.SetEndText("EventEnded");
        base.OnTimeUp();
    }
}
