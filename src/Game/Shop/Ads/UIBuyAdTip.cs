namespace Petalwheel.Shop;

/// <summary>Offers days without films between levels.</summary>
public sealed class UIBuyAdTip : BaseUI
{
    const int QuietDays = 16;

    [Bind("Bg/Buy")] Button buyButton = null!;
    [Bind("Bg/Buy/Text")] Text price = null!;

    [NotCopied] Action<bool>? callback;

    protected override void OnAwake() => buyButton.Clicked += Buy;

    /// <param name="answered">Told when it closes whether the player has them now.</param>
    public static UIBuyAdTip? Open(Action<bool> answered) => UIManager.Instance.ShowUI<UIBuyAdTip>(UIModuleEnum.UIBuyAdTip, tip => tip.Offer(answered));

    void Offer(Action<bool> answered)
    {
        callback = answered;
        price.Value = Prices.Of(QuietDays);
        TableBI.UIAction(1, 1, 22, 0);
    }

    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        var tell = callback;
        callback = null;
        tell?.Invoke(AdBreaks.AreOff(0));
    }

    void Buy()
    {
        TableBI.UIAction(1, 1, 23, 0);
        Purchaser.Buy(QuietDays, hasBought =>
        {
            if (hasBought)
                ShowBought();
        });
    }

    /// <summary>Whoever waits for the answer goes on when it has been seen.</summary>
    void ShowBought()
    {
        if (UIGetReward.Open(Table.Store.Get(QuietDays)!.Content, LanguageTool.Get("Recharge_Success_Title")) is not { } shown)
        {
            Hide();
            return;
        }

        shown.StopQueue();
        shown.CloseCallBack = () => Hide();
    }
}
