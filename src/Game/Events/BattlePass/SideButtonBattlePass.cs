using Petalwheel.Ui;

namespace Petalwheel.Events;

/// <summary>Leads to the season's album, with a dot while something waits there.</summary>
public sealed class SideButtonBattlePass : BaseSideButton
{
    [Bind("Badge")] SceneObject imgRedPoint = null!;
    [Bind("Time/Text")] UICountDown uICountDown = null!;

    static BattlePassActivityLogic Album => ActivityManager.Instance.BattlePassActivity;

    public override bool IsEnable()
    {
        var isOpen = Album.IsOpen;
        imgRedPoint.Active = isOpen && BattlePassActivityLogic.Pages.Exists(static page => Album.StateOf(page, false) == AwardState.NotGain || Album.StateOf(page, true) == AwardState.NotGain);
        return isOpen;
    }

    public override bool GetRedPointState() => imgRedPoint.Active;

    public override int ActivityConfigRank() => Album.Config?.Rank ?? 0;

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        if (Album.TryGetActivity(out var run))
            uICountDown.SetData(run.activity_end, () => SetVisible(false, true), isServerTime: true);
    }

    protected override void OnPointerClick(SceneObject clicked)
    {
        base.OnPointerClick(clicked);
        CommonUtil.PlayCommonBtnSound();
        Album.Show();
        if (Album.IsDaliyFirstEnter())
            UIManager.Instance.ShowUI(Album.OfferName);
    }
}
