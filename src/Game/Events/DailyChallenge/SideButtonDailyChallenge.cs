using Petalwheel.Ui;

namespace Petalwheel.Events;

/// <summary>Leads to the riddles, with a dot while today's wait or a present does.</summary>
public sealed class SideButtonDailyChallenge : BaseSideButton
{
    [Bind("Badge")] SceneObject RedPoint = null!;
    [Bind("Time/Text")] UICountDown countDown = null!;

    static DailyChallengeActivityLogic Riddles => ActivityManager.Instance.DailyChallengeActivity;

    public override bool IsEnable()
    {
        var isOpen = Riddles.IsOpen;
        RedPoint.Active = isOpen && Enumerable.Range(0, DailyChallengeActivityLogic.Days.Count).Any(static day => Riddles.StateOf(day) is RiddleState.Open or RiddleState.Solved);
        return isOpen;
    }

    public override int UnLockLevel() => Table.UnlockConfig.MainUI_DailyChallenge;

    public override bool GetRedPointState() => RedPoint.Active;

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        if (Riddles.TryGetActivity(out var run))
            countDown.SetData(run.activity_end, () => EventDispatcher.TriggerEvent(EventKey.OnUIMainGameRightToolBtnEventEnd), isServerTime: true);
    }

    protected override void OnPointerClick(SceneObject clicked)
    {
        base.OnPointerClick(clicked);
        CommonUtil.PlayCommonBtnSound();
        Riddles.Show();
    }
}
