/*
 * Shows one row of a trade and lets the player buy it. Init binds the item to its page, row and
 * rules, and must run before Refresh or a click, which rely on them. Refresh reads the row's state
 * from ITrade; a click on a ready row trades first, then plays the flight, refreshes the page and
 * shows the reward.
 */
namespace Petalwheel.Events;

/// <summary>Something on the page of a trade, with its price.</summary>
public sealed class TradeItem : Component
{
    const int FlyingGoods = 3;
    const float FlightSeconds = 1.5f, RestSeconds = 0.5f;

    [Bind("Icon")] Picture icon = null!;
    [Bind("Icon/Count")] Text countText = null!;
    [Bind("Name")] Text nameText = null!;
    [Bind("Get/Not")] SceneObject notGo = null!;
    [Bind("Ready")] SceneObject notGainGo = null!;
    [Bind("Done")] SceneObject gainGo = null!;
    [Bind("Get")] SceneObject priceGo = null!;
    [Bind("Get/Row/Currency")] Picture currencyIcon = null!;
    [Bind("Get/Row/Price")] Text unlockCount = null!;
    [Bind("Preview")] SceneObject previewBtn = null!;

    [NotCopied] ITradeRow info = null!;
    [NotCopied] UITrade uiTrade = null!;
    [NotCopied] ITrade tradeLogic = null!;

    public void Init(UITrade page, ITradeRow row, ITrade trade)
    {
        (uiTrade, info, tradeLogic) = (page, row, trade);
        icon.Sprite = row.Reward.Picture;
        // A single piece shows no number; from two on the count is written.
        countText.Value = row.Reward.Count > 1 ? CommonUtil.GetGoodsCountStr(row.Reward, "×") : "";
        nameText.Value = row.Name == "" ? row.Reward.Name : LanguageTool.Get(row.Name);
        currencyIcon.Sprite = trade.CurrencyIcon;
        unlockCount.Value = row.RewardCondition.ToString();
        previewBtn.Active = row.IsPreview;
        Refresh();
    }

    public void Refresh()
    {
        // One of three marks is on. At a price of 20, holding 15 shows notGo and holding 20 shows
        // notGainGo; once the reward is had, only gainGo is left and the price goes too.
        gainGo.Active = tradeLogic.IsExist(info);
        notGainGo.Active = tradeLogic.IsAffordable(info);
        notGo.Active = !gainGo.Active && !notGainGo.Active;
        priceGo.Active = !gainGo.Active;
    }

    void OnClickPreview() => Previews.Show(info.Reward, hideList: info.HideList);

    void OnClickShowFoodDetail()
    {
        if (info.IsShowDetail)
            UIFoodDetail.Open(icon.Sprite, LanguageTool.Get(info.Name), LanguageTool.Get(info.Desc));
    }

    /// <summary>What was traded is the player's at once. Then the price flies to it, and it is shown.</summary>
    void OnClickGain()
    {
        // Checked again at the click, since the marks only tell what held at the last Refresh.
        if (!tradeLogic.IsAffordable(info))
            return;

        tradeLogic.AddAwardNode(info);
        // Input stays held through the flight and the rest after it. The release sits in the
        // innermost callback, so a change to this chain must still reach it.
        var hold = Loop.InputBlocks.Hold(nameof(TradeItem), this);
        uiTrade.ShowCount();
        FlyItem.Take().Fly(tradeLogic.CurrencyType, uiTrade.CounterPlace, priceGo, FlyingGoods, FlightSeconds, isParticle: false, callBack: () =>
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
        // The room is used only if the row names a TaskID2 and the player has the skin unlocked;
        // otherwise the page shows the reward as a list of one.
        if (info.TaskID2 != "" && DataManager.userInfo.SkinIsUnlock(info.Reward))
            uiTrade.ShowInPlace(info.Reward);
        else
            uiTrade.ShowReward([info.Reward]);
    }
}
