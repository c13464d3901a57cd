using Petalwheel.Ui;

namespace Petalwheel.Events;

/// <summary>Leads to Mrs Thimble's ladder, with a dot while a gift waits there.</summary>
public sealed class SideButtonTimeLimitedLevel : BaseSideButton
{
    [Bind("Badge")] SceneObject redPointObj = null!;
    [Bind("Time/Text")] UICountDown cutdown = null!;

    static TimeLimitedLevelLogic Ladder => ActivityManager.Instance.TimeLimitedLevelLogic;

    public override bool IsEnable()
    {
        redPointObj.Active = Ladder.IsEnter && Ladder.TryGetUnlockExtraRewardData is not null;
        return Ladder.IsOpen || Ladder.IsEnter;
    }

    public override float ActivityOnLineBeginTime() => Ladder.TryGetActivity(out var run) ? run.activity_show_start : 0;

    public override int ActivityConfigRank() => Ladder.Config?.Rank ?? 0;

    public override bool GetRedPointState() => redPointObj.Active;

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        if (Ladder.TryGetActivity(out var run))
            cutdown.SetData(run.activity_end, End, isServerTime: true);
    }

    protected override void OnPointerClick(SceneObject clicked)
    {
        base.OnPointerClick(clicked);
        Ladder.Show();
    }

    void End()
    {
        cutdown.SetEndText("EventEnded");
        EventDispatcher.TriggerEvent(EventKey.OnUIMainGameRightToolBtnEventEnd);
    }
}
