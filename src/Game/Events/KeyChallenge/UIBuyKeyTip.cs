/*
 * Offers the keys of KeyChallengeActivityLogic.Exchange for their price. A click checks the price
 * and lets BuyKeys do the trade; its answer closes the window and shows the keys.
 */
namespace Petalwheel.Events;

/// <summary>Sells keys.</summary>
public sealed class UIBuyKeyTip : EventShop
{
    [Bind("Bg/Key")] Picture keyImage = null!;
    [Bind("Bg/Key/Count")] Text keyTxt = null!;
    [Bind("Bg/Buy/Row/Currency")] Picture icon = null!;
    [Bind("Bg/Buy/Row/Price")] Text priceTxt = null!;

    [NotCopied] List<BaseTopBarItem> barItems = [];

    protected override ActivityLogic Event => ActivityManager.Instance.KeyChallengeActivityLogic;

    protected override void OnOpen()
    {
        base.OnOpen();
        var (price, keys) = KeyChallengeActivityLogic.Exchange;
        m_TopBarType = CommonUtil.GetTopbarType(price.Kind) | CommonUtil.GetTopbarType(keys.Kind);
        (icon.Sprite, priceTxt.Value) = (price.Picture, $"{price.Count}");
        (keyImage.Sprite, keyTxt.Value) = (keys.Picture, $"+{keys.Count}");
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        // Clicks on the keys in the top bar are off while this is shown; the returned items are
        // kept so that OnHideBegin can restore them.
        barItems = UITopBar.Instance.EnableBtnClick(CommonUtil.GetTopbarType(KeyChallengeActivityLogic.Exchange.Keys.Kind), false);
    }

    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        UITopBar.Instance.BackLastClickState(barItems);
    }

    void OnClick()
    {
        // A second click while the window is closing would buy again.
        if (m_CurrentStage >= UILifeCircle.HideBegin)
            return;

        var (price, keys) = KeyChallengeActivityLogic.Exchange;
        if (!CommonUtil.IsEnough(price))
        {
            UIShop.OpenFor(price.Kind, ShopVisit.Shortage);
            return;
        }

        var logic = ActivityManager.Instance.KeyChallengeActivityLogic;
        logic.BuyKeys(isBought =>
        {
            if (!isBought)
                return;

            Hide();
            // BuyKeys has given the keys before it answers. Waiting gifts open after this window
            // closes, if the page has set the callback; adding null changes nothing.
            UIKeyChallengeActivity.Show([keys]).CloseCallBack += logic.ShowAwardCallback;
        });
    }
}
