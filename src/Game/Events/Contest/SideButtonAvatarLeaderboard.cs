using Petalwheel.Ui;

namespace Petalwheel.Events;

/// <summary>Leads to the contest of outfits while there is one.</summary>
public sealed class SideButtonAvatarLeaderboard : BaseSideButton
{
    [Bind("Time/Text")] UICountDown m_activityCountDownComponent = null!;

    static AvatarLeaderboardActivityLogic Contest => AvatarLeaderboardActivityLogic.Instance;

    public override bool IsEnable() => Contest.IsOpen;

    public override float ActivityOnLineBeginTime() => Contest.TryGetActivity(out var run) ? run.activity_show_start : 0;

    public override int ActivityConfigRank() => Contest.Config?.Rank ?? 0;

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        if (Contest.TryGetActivity(out var run))
            m_activityCountDownComponent.SetData(run.activity_end, () => EventDispatcher.TriggerEvent(EventKey.OnUIMainGameRightToolBtnEventEnd), isServerTime: true);
    }

    protected override void OnPointerClick(SceneObject clicked)
    {
        base.OnPointerClick(clicked);
        Contest.Show();
    }
}
