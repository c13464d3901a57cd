/*
 * Adds the offer to what a click on the side button does. It opens after the base handling, when
 * one is due, nothing calls the player and it is the day's first entry.
 */
namespace Petalwheel.Events;

/// <summary>Leads to the season's album, with a dot while something waits there.</summary>
public sealed class SideButtonBattlePass : EventSideButton
{
    static BattlePassActivityLogic Album => ActivityManager.Instance.BattlePassActivity;

    protected override ActivityLogic Event => Album;

    protected override void OnPointerClick(SceneObject clicked)
    {
        base.OnPointerClick(clicked);
        if (!DailyOffer.IsDue || Album.CallsPlayer || !Album.IsDaliyFirstEnter())
            return;

        DailyOffer.NoteShown();
        UIManager.Instance.ShowUI(Album.OfferName);
    }

    protected override void OnTimeUp() => SetVisible(false, true);
}
