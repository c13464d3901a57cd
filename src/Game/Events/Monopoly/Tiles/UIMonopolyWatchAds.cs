/*
 * Shows the goods of a film tile and starts the film that earns them. The screen stays open behind
 * the film and hides only when the seen callback comes.
 */
namespace Petalwheel.Events;

/// <summary>A reward for who sees a film to its end.</summary>
public sealed class UIMonopolyWatchAds : MonopolyTileScreen
{
    [Bind("Bg/Reward/Icon")] Picture imgReward = null!;
    [Bind("Bg/Reward/Count")] Text textCount = null!;

    protected override int Control => 50;
    protected override int About => reward.Kind;

    protected override void Show()
    {
        m_TopBarType = CommonUtil.GetTopbarType(reward.Kind);
        imgReward.Sprite = reward.Picture;
        textCount.Value = CommonUtil.Times(reward.Count);
    }

    void OnBtnWatchAdsClick()
    {
        if (mLogic.TellIfOver())
            return;

        // Runs after the check that the event still lasts, and before the film starts.
        mLogic.LeaveTile();
        MonopolyFilm.Show("MonopolyAdReward", [reward], isOfTile: true, seen: () => Hide(true));
    }
}
