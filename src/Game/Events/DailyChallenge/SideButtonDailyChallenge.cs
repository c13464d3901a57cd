namespace Petalwheel.Events;

/// <summary>Leads to the riddles, with a dot while today's wait or a present does.</summary>
public sealed class SideButtonDailyChallenge : EventSideButton
{
    [Bind("Badge")] SceneObject RedPoint = null!;

    static DailyChallengeActivityLogic Riddles => ActivityManager.Instance.DailyChallengeActivity;

    protected override ActivityLogic Event => Riddles;

    public override bool IsEnable()
    {
        var isOpen = Riddles.IsOpen;
        RedPoint.Active = isOpen && Enumerable.Range(0, DailyChallengeActivityLogic.Days.Count).Any(static day => Riddles.StateOf(day) is RiddleState.Open or RiddleState.Solved);
        return isOpen;
    }

    public override int UnLockLevel() => Table.UnlockConfig.MainUI_DailyChallenge;

    public override bool GetRedPointState() => RedPoint.Active;

    protected override void OnPointerClick(SceneObject clicked)
    {
        CommonUtil.PlayCommonBtnSound();
        base.OnPointerClick(clicked);
    }
}
