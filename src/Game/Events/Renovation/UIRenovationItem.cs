using System.Globalization;
using Petalwheel.Ui;

namespace Petalwheel.Events;

/// <summary>A piece of furniture that can be had for paint pots.</summary>
public sealed class UIRenovationItem : Component
{
    [Bind("Icon")] Picture skinIcon = null!;
    [Bind("Name")] Text nameTxt = null!;
    [Bind("Buy")] SceneObject buyBtn = null!;
    [Bind("Buy/Row/Icon")] Picture buyGoodsIcon = null!;
    [Bind("Buy/Row/Price")] Text buyBtnTxt = null!;
    [Bind("Done")] SceneObject gotMark = null!;
    [Bind("Lock")] SceneObject lockImgObj = null!;
    [Bind("Time")] SceneObject timerBgObj = null!;
    [Bind("Time/Text")] UICountDown timer = null!;

    [NotCopied] UIRenovation _page = null!;
    [NotCopied] GMTableRenovation table = null!;

    static RenovationActivityLogic Logic => UIRenovation.Logic;

    public void SetData(UIRenovation page, GMTableRenovation row)
    {
        (_page, table) = (page, row);
        skinIcon.Sprite = CommonUtil.GetItemSprite(row.SkinReward);
        nameTxt.Value = CommonUtil.GetGoodsName(row.SkinReward);
        buyGoodsIcon.Sprite = CommonUtil.GetItemSprite(row.ConsumeNum);
        buyBtnTxt.Value = row.ConsumeNum.V2.ToString(CultureInfo.InvariantCulture);
        RefreshView();
    }

    public void RefreshView()
    {
        var (isOnSale, isOwned) = (Logic.IsOnSale(table), RenovationActivityLogic.IsSkinObtained(table));
        gotMark.Active = isOwned;
        buyBtn.Active = isOnSale && !isOwned && Logic.IsOpen;
        lockImgObj.Active = !isOnSale && !isOwned;
        timerBgObj.Active = !isOwned && Logic.ShowsCountDown(table);
        skinIcon.Alpha = isOnSale || isOwned ? 1 : 0.45f;
        if (timerBgObj.Active)
            timer.SetData(Logic.SaleStart(table), _page.RefreshItemsState, isServerTime: true);
    }

    void OnClickPreviewBtn() => CommonUtil.ShowPreview(table.SkinReward);

    void OnClickExchangeBtn()
    {
        if (!CommonUtil.IsEnough(table.ConsumeNum))
        {
            UIManager.Instance.ShowUI(UIModuleEnum.UINotEnoughCurrencyTips, table.ConsumeNum.V1, "Activity_Design_01_Title");
            return;
        }

        var question = string.Format(CultureInfo.InvariantCulture, LanguageTool.Get("Renovation_Buy"), nameTxt.Value, table.ConsumeNum.V2);
        UIManager.Instance.ShowUI<UIConfirmTips>(UIModuleEnum.UIConfirmTips)?.SetData(Buy, static () => { }, question, "Button_Yse", "Button_No");
    }

    void Buy()
    {
        if (Logic.Buy(table))
            _page.ShowBought(table);
    }
}
