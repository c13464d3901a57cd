namespace Petalwheel.Events;

/// <summary>A level, as hard as the tile says. What a won level pays is shown before.</summary>
public sealed class UIMonopolyChallenge : MonopolyTileScreen
{
    [Bind("Bg/Reward/Icon")] Picture imgCurrency = null!;
    [Bind("Bg/Reward/Count")] Text textCount = null!;

    protected override int Control => 46;

    protected override void Show()
    {
        imgCurrency.Sprite = CommonUtil.GetItemSprite(reward.Count);
        textCount.Value = $"+{reward.Item}";
    }

    void OnBtnEnterLevelClick()
    {
        if (!mLogic.TellIfOver())
            mLogic.EnterChallenge(tier: reward.Kind);
    }
}
