namespace Petalwheel.Events;

/// <summary>Something on the page of a trade, with its price.</summary>
public sealed class TradeItem : Component
{
    const int FlyingGoods = 3;
    const float FlightSeconds = 1.5f, RestSeconds = 0.5f;

    [Bind("Icon")] Picture Icon = null!;
    [Bind("Icon/Count")] Text CountText = null!;
    [Bind("Name")] Text NameText = null!;
    [Bind("Get/Not")] SceneObject NotGo = null!;
    [Bind("Ready")] SceneObject NotGainGo = null!;
    [Bind("Done")] SceneObject GainGo = null!;
    [Bind("Get")] SceneObject PriceGo = null!;
    [Bind("Get/Row/Currency")] Picture CurrencyIcon = null!;
    [Bind("Get/Row/Price")] Text UnlockCount = null!;
    [Bind("Preview")] SceneObject PreviewBtn = null!;

    [NotCopied] ITradeRow info = null!;
    [NotCopied] UITrade uiTrade = null!;
    [NotCopied] ITrade tradeLogic = null!;

    public void Init(UITrade page, ITradeRow row, ITrade trade)
    {
        (uiTrade, info, tradeLogic) = (page, row, trade);
        Icon.Sprite = row.Reward.Picture;
        CountText.Value = row.Reward.Count > 1 ? CommonUtil.GetGoodsCountStr(row.Reward, "×") : "";
        NameText.Value = row.Name == "" ? row.Reward.Name : LanguageTool.Get(row.Name);
        CurrencyIcon.Sprite = trade.CurrencyIcon;
        UnlockCount.Value = row.RewardCondition.ToString();
        PreviewBtn.Active = row.IsPreview;
        Refresh();
    }

    public void Refresh()
    {
        GainGo.Active = tradeLogic.IsExist(info);
        NotGainGo.Active = tradeLogic.IsAffordable(info);
        NotGo.Active = !GainGo.Active && !NotGainGo.Active;
        PriceGo.Active = !GainGo.Active;
    }

    void OnClickPreview() => Previews.Show(info.Reward, hideList: info.HideList);

    void OnClickShowFoodDetail()
    {
        if (info.IsShowDetail)
            UIFoodDetail.Open(Icon.Sprite, LanguageTool.Get(info.Name), LanguageTool.Get(info.Desc));
    }

    /// <summary>What was traded is the player's at once. Then the price flies to it, and it is shown.</summary>
    void OnClickGain()
    {
        if (!tradeLogic.IsAffordable(info))
            return;

        tradeLogic.AddAwardNode(info);
        var hold = Loop.InputBlocks.Hold(nameof(TradeItem), this);
        uiTrade.ShowCount();
        FlyItem.Take().Fly(tradeLogic.CurrencyType, uiTrade.CounterPlace, PriceGo, FlyingGoods, FlightSeconds, isParticle: false, callBack: () =>
        {
            uiTrade.Refresh();
            Loop.Routines.After(RestSeconds, () =>
            {
                hold.Release();
                ShowReward();
            }, this);
        });
    }

    void ShowReward()
    {
        if (info.TaskID2 != "" && DataManager.userInfo.SkinIsUnlock(info.Reward))
            uiTrade.ShowInPlace(info.Reward);
        else
            uiTrade.ShowReward([info.Reward]);
    }
}
