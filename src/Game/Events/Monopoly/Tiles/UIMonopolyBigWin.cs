/*
 * Shows the goods of a big-win tile while a start motion hands over to the idle one. OK hides this
 * screen and then opens the general reward window for the same goods, which gives nothing itself
 * here.
 */
namespace Petalwheel.Events;

/// <summary>A large reward. It was given on landing.</summary>
public sealed class UIMonopolyBigWin : MonopolyTileScreen
{
    [Bind] MotionPlayer bigWinSkeleton = null!;
    [Bind("Prize/Icon")] Picture imgCurrency = null!;
    [Bind("Prize/Count")] Text textNumber = null!;

    protected override int Control => 48;

    protected override void Show()
    {
        // For this tile the kind of the reward also picks the top bar.
        m_TopBarType = CommonUtil.GetTopbarType(reward.Kind);
        imgCurrency.Sprite = reward.Picture;
        textNumber.Value = CommonUtil.Times(reward.Count);
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        SoundPlay.PlaySFX(Table.Sound.sfx_special_panel_show);
        bigWinSkeleton.Play("start").Then(() => bigWinSkeleton.Play("idle"));
    }

    void OnBtnOKClick()
    {
        Hide(true);
        UIGetReward.Open([reward])?.StopQueue();
    }
}
