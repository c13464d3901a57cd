namespace Petalwheel.Events;

/// <summary>Leads to Mrs Thimble's ladder, with a dot while a gift waits there.</summary>
public sealed class SideButtonTimeLimitedLevel : EventSideButton
{
    [Bind("Badge")] SceneObject redPointObj = null!;

    static TimeLimitedLevelLogic Ladder => ActivityManager.Instance.TimeLimitedLevelLogic;

    protected override ActivityLogic Event => Ladder;

    public override bool IsEnable()
    {
        redPointObj.Active = Ladder.IsEnter && Ladder.TryGetUnlockExtraRewardData is not null;
        return Ladder.IsShowMainEntryIcon;
    }

    public override bool GetRedPointState() => redPointObj.Active;

    protected override void OnTimeUp()
    {
        countDown.SetEndText("EventEnded");
        base.OnTimeUp();
    }
}
