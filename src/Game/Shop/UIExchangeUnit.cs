namespace Petalwheel.Shop;

/// <summary>One offer to trade a currency for another, and the button that takes it.</summary>
public sealed class UIExchangeUnit : Component
{
    [Bind("Gain/Icon")] Picture obtainImage = null!;
    [Bind("Gain/Count")] Text obtainText = null!;
    [Bind("Exchange/Price/Icon")] Picture costImage = null!;
    [Bind("Exchange/Price/Text")] Text costText = null!;
    [Bind("Exchange")] Button exchangeButton = null!;

    [NotCopied] int costID, costNum, obtainID, obtainNum;
    [NotCopied] string? gainName;
    [NotCopied] Dictionary<string, string> report = [];
    [NotCopied] (int Price, int Gain) sources;
    [NotCopied] Action traded = null!;

    static UserInfo Player => DataManager.userInfo;

    /// <summary>Takes a rate such as "1:200_9:10", 200 coins for 10 clovers. Tells which counter shows what it costs.</summary>
    /// <param name="traded">Called when the trade is done, before the player sees what it has brought.</param>
    /// <param name="gainName">What the gain is called, if not by its usual name.</param>
    public TopBarType configData(string rate, Dictionary<string, string> report, (int Price, int Gain) sources, Action traded, string? gainName = null)
    {
        var sides = rate.Split('_');
        CommonUtil.ParseBaseResource(sides[0], out costID, out costNum);
        CommonUtil.ParseBaseResource(sides[1], out obtainID, out obtainNum);
        (this.report, this.sources, this.traded, this.gainName) = (report, sources, traded, gainName);
        costImage.Sprite = CommonUtil.GetItemSprite(costID);
        obtainImage.Sprite = CommonUtil.GetItemSprite(obtainID);
        costText.Value = costNum.ToString();
        obtainText.Value = CommonUtil.Times(obtainNum);
        return CommonUtil.GetTopbarType(costID);
    }

    protected override void OnCreated() => exchangeButton.Clicked += OnClickExchange;

    void OnClickExchange()
    {
        if (!CommonUtil.IsEnough(costID, costNum))
        {
            if (costID == Table.GoodsId.Coin || costID == Table.GoodsId.ACoin)
                UIShop.OpenFor(costID, ShopVisit.Shortage);

            return;
        }

        UIConfirmTips.Ask(Exchange, static () => { }, Currencies.AskToTrade(new(costID, costNum), new(obtainID, obtainNum), gainName));
    }

    void Exchange()
    {
        var gain = new Goods(obtainID, obtainNum);
        Player.ChangeGoodsCount(costID, -costNum, 0, report, sources.Price);
        Player.Give(gain, report, sources.Gain);
        traded();
        UIGetReward.Open([gain], LanguageTool.Get("Recharge_Success_Title"));
    }
}
