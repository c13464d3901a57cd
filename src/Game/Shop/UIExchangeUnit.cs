using System.Globalization;

namespace Petalwheel.Shop;

/// <summary>One offer to trade a currency for another, and the button that takes it.</summary>
public sealed class UIExchangeUnit : Component
{
    const int FromExchange = 3;

    [Bind("Gain/Icon")] Picture mImgObtain = null!;
    [Bind("Gain/Count")] Text mTxtObtain = null!;
    [Bind("Exchange/Price/Icon")] Picture mImgCost = null!;
    [Bind("Exchange/Price/Text")] Text mTxtCost = null!;
    [Bind("Exchange")] Button mBtnExchange = null!;

    [NotCopied] int mCostID, mCostNum, mObtainID, mObtainNum;
    [NotCopied] string _gainName = "";
    [NotCopied] Dictionary<string, string> _report = [];
    [NotCopied] BaseUI? _ui;

    static UserInfo Player => DataManager.userInfo;

    /// <summary>Takes a rate such as "1:200_9:10", 200 coins for 10 clovers. Tells which counter shows what it costs.</summary>
    /// <param name="gainName">What the gain is called, if not by its usual name.</param>
    /// <param name="ui">A screen that goes when the trade is done.</param>
    public TopBarType configData(string rate, Dictionary<string, string> report, string? gainName = null, BaseUI? ui = null)
    {
        var sides = rate.Split('_');
        CommonUtil.ParseBaseResource(sides[0], out mCostID, out mCostNum);
        CommonUtil.ParseBaseResource(sides[1], out mObtainID, out mObtainNum);
        (_report, _gainName, _ui) = (report, gainName ?? CommonUtil.GetItemName(mObtainID), ui);
        mImgCost.Sprite = CommonUtil.GetItemSprite(mCostID);
        mImgObtain.Sprite = CommonUtil.GetItemSprite(mObtainID);
        mTxtCost.Value = mCostNum.ToString(CultureInfo.InvariantCulture);
        mTxtObtain.Value = CommonUtil.Times(mObtainNum);
        return CommonUtil.GetTopbarType(mCostID);
    }

    protected override void OnCreated() => mBtnExchange.Clicked += Ask;

    void Ask()
    {
        if (!CommonUtil.IsEnough(mCostID, mCostNum))
        {
            if (mCostID == Table.GoodsId.Coin || mCostID == Table.GoodsId.ACoin)
                UIShop.OpenFor(mCostID, FromExchange);

            return;
        }

        var text = string.Format(CultureInfo.InvariantCulture, LanguageTool.Get("Skin_Drop_Title14"),
            mCostNum, CommonUtil.GetItemName(mCostID), mObtainNum, _gainName);
        UIManager.Instance.ShowUI<UIConfirmTips>(UIModuleEnum.UIConfirmTips)?.SetData(Exchange, static () => { }, text);
    }

    void Exchange()
    {
        var gain = new Triangle<int, int, int>(mObtainID, mObtainNum);
        Player.ChangeGoodsCount(mCostID, -mCostNum, 0, _report);
        Player.ChangeGoodsCountWithFly(gain);
        Player.ChangeGoodsCount(gain, _report);
        _ui?.Hide(true);
        UIManager.Instance.ShowUI(UIModuleEnum.UIGetReward, new List<Triangle<int, int, int>> { gain }, LanguageTool.Get("Recharge_Success_Title"));
    }
}
