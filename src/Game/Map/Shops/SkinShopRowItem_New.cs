/*
 * Lists the variants that blossoms open and shows for each whether it is kept back, locked, short
 * of blossoms, ready to take, owned or in use. ScrollerDelegateSkinShop picks the rows, and Show
 * works out the state from the player's skins, unlocks and blossoms. The row and both of its
 * buttons share one click handler, which checks again, sends the player to the right area if
 * needed and then opens the next window. A row's index is its place in Listed, and SkinShopLogic
 * remembers it.
 */
namespace Petalwheel.Map;

/// <summary>The variants for blossoms, in the order of the table. Some are only listed once the player has them.</summary>
public sealed class ScrollerDelegateSkinShop : ShopList<TableSkinShop>
{
    /// <summary>
    /// Takes a new list each time. A variant that is listed just for its owner appears after the
    /// next call, not at the moment it is won.
    /// </summary>
    public void RefreshDataList() => dataList = Listed;

    /// <summary>What the player finds in the list now.</summary>
    public static List<TableSkinShop> Listed => [.. Table.SkinShop.GetAll().Where(static row => row.IsNormal || DataManager.userInfo.HasSkin(row.GoodId))];
}

public sealed class SkinShopRow_New : ShopRow<TableSkinShop>;

/// <summary>A variant of a piece of furniture that blossoms open.</summary>
public sealed class SkinShopRowItem_New : ShopItem<TableSkinShop>
{
    [Bind] Button btnBg = null!;
    [Bind("Icon")] Picture imgIcon = null!;
    [Bind("Name")] Text textName = null!;
    [Bind("Unlock")] Text textUnlockDesc = null!;
    [Bind("Money")] Picture imgMoney = null!;
    [Bind("Money/Price")] Text textMoneyNum = null!;
    [Bind("Lock")] SceneObject imgLock = null!;
    [Bind("Have")] SceneObject imgHave = null!;
    [Bind("Claim")] Button btnClaim = null!;
    [Bind("Use")] Button btnUse = null!;

    static UserInfo Player => DataManager.userInfo;

    int SkinId => DataTransfer.GetSkinId(mData.GoodId);
    int Index => DataTransfer.GetSkinIdx(mData.GoodId);
    bool IsUnlocked => Player.SkinIsUnlock(SkinId, Index);
    bool IsUsed => Player.GetSkinIndex(SkinId) == Index;
    /// <summary>
    /// Concerns normal rows while IsDE holds. Show treats them as locked unless they are owned, and
    /// a click on them does nothing.
    /// </summary>
    bool IsKeptBack => UISkinShop_New.IsDE && mData.IsNormal;

    protected override void OnCreated()
    {
        foreach (var button in (Button[])[btnBg, btnClaim, btnUse])
            button.Clicked += OnBtnClick;
    }

    protected override void Show()
    {
        var isNew = SkinShopLogic.IsNewSkinShop;
        var (isOwned, isUnlocked) = (Player.HasSkin(mData.GoodId), IsUnlocked && !IsKeptBack);
        var isLocked = !isOwned && !isUnlocked;
        // With an UnlockPrice of 300 and 260 blossoms the variant is short: the lock and the 300
        // are shown, and there is no claim button. At 300 blossoms the price and lock go and the
        // button appears.
        var isShort = !isOwned && isUnlocked && isNew && SkinShopLogic.Flowers < mData.UnlockPrice;
        // The old shop shows the price of any unlocked variant that is not owned, the new one just
        // while blossoms are missing. A Price of 0 hides it in both, although the new shop prints
        // UnlockPrice.
        var isPriced = !isOwned && isUnlocked && (isShort || !isNew) && mData.Price > 0;
        imgIcon.Sprite = CommonUtil.GetSkinSprite(mData.GoodId);
        CommonUtil.SetImgGray(imgIcon, isLocked);
        textName.Value = LanguageTool.Get(IsKeptBack ? "Wait_Task" : isShort ? "Collect_Unlock" : Table.MapSkin.Get(mData.GoodId)?.Name);
        textName.Object.Active = !isLocked || IsKeptBack;
        textUnlockDesc.Value = LanguageTool.Get(mData.UnlocKey);
        textUnlockDesc.Object.Active = isLocked && !IsKeptBack;
        imgMoney.Object.Active = isPriced;
        textMoneyNum.Value = $"{(isNew ? mData.UnlockPrice : mData.Price)}";
        imgLock.Active = isLocked || isShort;
        imgHave.Active = isOwned && IsUsed;
        btnUse.Object.Active = isOwned && !IsUsed;
        btnClaim.Object.Active = !isOwned && isUnlocked && !isShort && isNew;
    }

    /// <summary>A variant in use opens the choice of all variants; another one is shown in the villa before it is taken.</summary>
    void OnBtnClick()
    {
        if (IsKeptBack)
            return;

        if (!IsUnlocked)
        {
            UISkinShopItemLockTip.Say(LanguageTool.Get(mData.UnlocKey));
            return;
        }

        // Stored before the trip, because the player may leave the shop on the next line and the
        // list must find its place afterwards.
        ActivityManager.Instance.SkinShopLogic.ClickedFlowerDataIndex = mDataIndex;
        // False means that the player is not in the right area, so nothing opens now. Again is
        // handed over for the return, which requires this row to sit below a UISkinShop_New.
        if (!FurnitureTrip.IsThere(mData.GoodId, Object.GetAbove<UISkinShop_New>()!.Again))
            return;

        if (Player.HasSkin(mData.GoodId) && IsUsed)
            UISetSkin.OpenFromShop(SkinId, UISkinShop_New.IsDE ? TopBarType.None : TopBarType.Flower);
        else
            UIConfirmPurchaseSkin.Open(mData);
    }
}
