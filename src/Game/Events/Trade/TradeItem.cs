using System.Globalization;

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
    [Bind("Get")] Button GetBtn = null!;
    [Bind("Get/Row/Currency")] Picture CurrencyIcon = null!;
    [Bind("Get/Row/Price")] Text UnlockCount = null!;
    [Bind("Preview")] SceneObject PreviewBtn = null!;

    [NotCopied] ITradeRow _info = null!;
    [NotCopied] UITrade _uiTrade = null!;
    [NotCopied] ITrade _tradeLogic = null!;

    public void Init(UITrade page, ITradeRow row, ITrade trade)
    {
        (_uiTrade, _info, _tradeLogic) = (page, row, trade);
        Icon.Sprite = CommonUtil.GetItemSprite(row.Reward);
        CountText.Value = row.Reward.V2 > 1 ? CommonUtil.GetGoodsCountStr(row.Reward, "×") : "";
        NameText.Value = row.Name == "" ? CommonUtil.GetGoodsName(row.Reward) : LanguageTool.Get(row.Name);
        CurrencyIcon.Sprite = trade.CurrencyIcon;
        UnlockCount.Value = row.RewardCondition.ToString(CultureInfo.InvariantCulture);
        PreviewBtn.Active = row.IsPreview;
        Refresh();
    }

    public void Refresh()
    {
        GainGo.Active = _tradeLogic.IsExist(_info);
        NotGainGo.Active = _tradeLogic.IsAffordable(_info);
        NotGo.Active = !GainGo.Active && !NotGainGo.Active;
        GetBtn.Object.Active = !GainGo.Active;
    }

    void OnClickPreview() => CommonUtil.ShowPreview(_info.Reward, hideList: _info.HideList is [] ? null : _info.HideList);

    void OnClickShowFoodDetail()
    {
        if (_info.IsShowDetail)
            UIManager.Instance.ShowUI(UIModuleEnum.UIFoodDetail, Icon.Sprite, LanguageTool.Get(_info.Name), LanguageTool.Get(_info.Desc));
    }

    /// <summary>What was traded is the player's at once. Then the price flies to it, and it is shown.</summary>
    void OnClickGain()
    {
        if (!_tradeLogic.IsAffordable(_info))
            return;

        DataManager.userInfo.ChangeGoodsCountWithFly(_info.Reward);
        _tradeLogic.Trade(_info);
        CommonUtil.PlayCommonBtnSound();
        var hold = Loop.InputBlocks.Hold(nameof(TradeItem), this);
        _uiTrade.ShowCount();
        FlyItem.Take().Fly(_tradeLogic.CurrencyType, _uiTrade.CounterPlace, GetBtn.Object, FlyingGoods, FlightSeconds, isParticle: false, callBack: () =>
        {
            _uiTrade.Refresh();
            Loop.Routines.After(RestSeconds, () =>
            {
                hold.Release();
                ShowReward();
            }, this);
        });
    }

    void ShowReward()
    {
        if (_info.TaskID2 != "" && DataManager.userInfo.SkinIsUnlock(_info.Reward))
        {
            _uiTrade.Hide();
            CommonUtil.SetMapSkin([_info.Reward]);
        }
        else
        {
            UIManager.Instance.ShowUI<UIGetReward>(UIModuleEnum.UIGetReward, new List<Triangle<int, int, int>> { _info.Reward }, LanguageTool.Get("AWARD"))?.StopQueue();
        }
    }
}
