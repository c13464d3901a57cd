/*
 * Draws one row of the event page from a RenovationItemDataInfo and handles the taps on it. The
 * page calls SetData at each refresh, so the row keeps nothing but the page and that record. No
 * paint is spent here: the exchange button leads to the furniture's place, closes the page and
 * opens the window that asks for the final yes.
 */
namespace Petalwheel.Events;

/// <summary>A piece of furniture that can be had for paint pots.</summary>
public sealed class UIRenovationItem : Component
{
    [Bind("Icon")] Picture skinIcon = null!;
    [Bind("Name")] Text nameTxt = null!;
    [Bind("Buy")] Button buyBtn = null!;
    [Bind("Buy/Row/Icon")] Picture buyGoodsIcon = null!;
    [Bind("Buy/Row/Price")] Text buyBtnTxt = null!;
    [Bind("Done")] SceneObject gotMark = null!;
    [Bind("Lock")] SceneObject lockImgObj = null!;
    [Bind("Time")] SceneObject timerBgObj = null!;
    [Bind("Time/Text")] UICountDown timer = null!;

    [NotCopied] UIRenovation page = null!;
    [NotCopied] RenovationItemDataInfo dataInfo = null!;

    /// <summary>
    /// Hides the static Table class inside this type, so GoodsId and the like cannot be reached by
    /// that name here.
    /// </summary>
    GMTableRenovation Table => dataInfo.gmTable;

    public void SetData(UIRenovation page, RenovationItemDataInfo info)
    {
        (this.page, dataInfo) = (page, info);
        skinIcon.Sprite = Table.SkinReward.Picture;
        nameTxt.Value = Table.SkinReward.Name;
        buyGoodsIcon.Sprite = Table.ConsumeNum.Picture;
        buyBtnTxt.Value = Table.ConsumeNum.Count.ToString();

        // An obtained piece comes with UnLock, so the lock and the mark do not show together.
        var isClosed = info.CDState != RenoSkinCDState.UnLock;
        gotMark.Active = info.obtainState;
        buyBtn.Object.Active = !info.obtainState && !isClosed;
        buyBtn.Greyed = !CommonUtil.IsEnough(Table.ConsumeNum);
        lockImgObj.Active = isClosed;
        CommonUtil.SetImgGray(skinIcon, isClosed);
        SetCountTimer();
    }

    /// <summary>Tells when it goes on sale.</summary>
    void SetCountTimer()
    {
        timerBgObj.Active = dataInfo.CDState == RenoSkinCDState.ShowCD;
        // At zero the whole page is refreshed, not just this row: these pieces open, and those of
        // the next stage change from HideCD to ShowCD.
        if (timerBgObj.Active)
            timer.SetData(dataInfo.CDEndTime, page.RefreshItemsState, isServerTime: true);
    }

    void OnClickPreviewBtn() => Previews.Show(Table.SkinReward);

    /// <summary>What the player has can be changed for another variant.</summary>
    void OnClickPicture()
    {
        if (dataInfo.obtainState)
            Choose(Table.SkinReward.Item);
        else
            OnClickPreviewBtn();
    }

    /// <summary>It is seen in its place before it is paid.</summary>
    void OnClickExchangeBtn()
    {
        // Kept in a local, because a refresh may give this row another piece before the callback
        // runs.
        var piece = Table;
        if (!CommonUtil.IsEnough(piece.ConsumeNum))
            UINotEnoughCurrencyTips.Open(piece.ConsumeNum.Kind, "Activity_Design_01_Title");
        else
            Go(piece.SkinReward.Item, () => UIRenovationMasterSetSkin.Open(piece));
    }

    void Choose(int style)
    {
        var skin = DataTransfer.GetSkinId(style);
        if (DataManager.userInfo.CanSelectSkin(skin))
            Go(style, () => UISetSkin.Open(skin, topBar: TopBarType.Renovation));
        else
            OnClickPreviewBtn();
    }

    /// <summary>Leaves the page for the place where the piece belongs.</summary>
    void Go(int style, Action then) => FurnitureTrip.Do(style, new AOPOpenUI(() =>
    {
        // The page may be gone by the time this runs.
        if (page.Exists())
            page.CloseUI();

        then();
    }));
}
