namespace Petalwheel.Events;

/// <summary>Leads to the season's album, with a dot while something waits there.</summary>
public sealed class SideButtonBattlePass : EventSideButton
{
    [Bind("Badge")] SceneObject imgRedPoint = null!;

    static BattlePassActivityLogic Album => ActivityManager.Instance.BattlePassActivity;

    protected override ActivityLogic Event => Album;

    public override bool IsEnable()
    {
        var isOpen = Album.IsOpen;
        imgRedPoint.Active = isOpen && Album.UnclaimedAwardList().Count > 0;
        return isOpen;
    }

    public override bool GetRedPointState() => imgRedPoint.Active;

    protected override void OnPointerClick(SceneObject clicked)
    {
        base.OnPointerClick(clicked);
        if (!DailyOffer.IsDue || imgRedPoint.Active || !Album.IsDaliyFirstEnter())
            return;

        DailyOffer.NoteShown();
        UIManager.Instance.ShowUI(Album.OfferName);
    }

    protected override void OnTimeUp() => SetVisible(false, true);
}
