/*
 * Runs a shop screen with two tabs, each with its own list, and puts red points on the tabs. Open
 * hands the wanted tab and three red-point flags to Show, which only stores them; OnShowBegin and
 * OnResume then turn them into tab states through SetCurState. The lists are filled only in
 * OpenTab, reached through the tabs' click events. OpenTab also writes shopType back, so Again and
 * a later resume start from the tab used last.
 */
namespace Petalwheel.Map;

/// <summary>The furniture shops: single variants for blossoms, and whole suits, room by room.</summary>
public class UISkinShop_New : BaseUI
{
    const int Closed = 2;

    [Bind("Bg/Close")] Button btnClose = null!;
    [Bind("Bg/Tabs/Flower")] Tab flowerTab = null!;
    [Bind("Bg/Tabs/Suit")] Tab suitTab = null!;
    [Bind("Bg/Tabs/Flower/Red")] SceneObject imgCollectionRedPoint = null!;
    [Bind("Bg/Tabs/Suit/Red")] SceneObject imgSuitRoomRedPoint = null!;
    [Bind("Bg/Variants")] LongList scrollerSkinShop = null!;
    [Bind("Bg/Rooms")] LongList scrollerSuitRoom = null!;
    [Bind("Bg/AllSuits")] Button? allSuits = null;

    [NotCopied] readonly ScrollerDelegateSkinShop delegateSkinShop = new();
    [NotCopied] SkinShopType shopType;
    /// <summary>
    /// Set only by Show: looking at a tab does not clear them, so its red point can stay until the
    /// next Show.
    /// </summary>
    [NotCopied] bool isNeedFlowerRed, isNeedSuitRoomRed, isNeedFlowerTaskRed;

    static SkinShopLogic Logic => ActivityManager.Instance.SkinShopLogic;

    /// <summary>In this edition nothing is sold for blossoms.</summary>
    public static bool IsDE => ParamConfig.Instance.PackageType == "DE";

    /// <summary>What the suits' tab lists.</summary>
    protected virtual IListSource SuitSource => new ScrollerDelegateSkinShopSuitRoom();

    /// <param name="isNeedFlowerRed">Something can be taken for blossoms.</param>
    /// <param name="isNeedSuitRoomRed">A suit was not looked at yet.</param>
    /// <param name="isNeedFlowerTaskRed">A piece has been built for which there are variants.</param>
    public static UISkinShop_New? Open(SkinShopType type, bool isNeedFlowerRed = false, bool isNeedSuitRoomRed = false, bool isNeedFlowerTaskRed = false) =>
        UIManager.Instance.ShowUI<UISkinShop_New>(UIModuleEnum.UISkinShop_New, shop => shop.Show(type, isNeedFlowerRed, isNeedSuitRoomRed, isNeedFlowerTaskRed));

    protected override void OnAwake()
    {
        allSuits?.Clicked += ShowAllSuits;
        btnClose.Clicked += () => Hide();
        scrollerSkinShop.Source = delegateSkinShop;
        // SuitSource makes a new source at each read, so it is read once here. An override has to
        // work as early as OnAwake.
        scrollerSuitRoom.Source = SuitSource;
        flowerTab.clickEvent += SetScrollerSkinShopActive;
        suitTab.clickEvent += SetScrollerSuitSkinShopActive;
        // The tip names one less than the configured value: 10 there gives 9 in the text.
        suitTab.lockClickEvent += static () => UISkinShopItemLockTip.Say(string.Format(LanguageTool.Get("Lock_Tips"), Table.UnlockConfig.MainUI_Unlock_SkinShop - 1));
    }

    protected void Show(SkinShopType type, bool isFlowerNew, bool isSuitRoomNew, bool isFlowerTaskNew)
    {
        (shopType, isNeedFlowerRed, isNeedSuitRoomRed, isNeedFlowerTaskRed) = (type, isFlowerNew, isSuitRoomNew, isFlowerTaskNew);
        m_TopBarType = IsDE ? TopBarType.None : TopBarType.Flower;
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        // Comes before SetCurState, so that a tab handler which reloads the list finds fresh data.
        // OnResume leaves this step out and keeps the data it has.
        delegateSkinShop.RefreshDataList();
        SetCurState();
        ShowFlowerLimit();
    }

    protected override void OnPause()
    {
        base.OnPause();
        HideFlowerLimit();
    }

    protected override void OnResume()
    {
        base.OnResume();
        SetCurState();
        ShowFlowerLimit();
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        TableBI.Open_Collection_Shop(Closed);
        HideFlowerLimit();
    }

    /// <summary>How the shop opens once more in another area: as it is now.</summary>
    public AOPSkinShop Again => new(shopType, isNeedFlowerRed, isNeedSuitRoomRed, isNeedFlowerTaskRed);

    void ShowFlowerLimit()
    {
        if (SkinShopLogic.IsNewSkinShop && !IsDE)
            UITopBar.Instance.GetTopBarItem(TopBarType.Flower)?.RefreshLimitText();
    }

    /// <summary>Only this shop tells how many the player can have.</summary>
    static void HideFlowerLimit()
    {
        if (SkinShopLogic.IsNewSkinShop)
            UITopBar.Instance.GetTopBarItem(TopBarType.Flower)?.ForceRefreshText();
    }

    void ShowAllSuits() => UISkinShop.OpenAllSuits(SkinShopType.SuitShop, isNeedFlowerRed, isNeedFlowerTaskRed);

    void SetCurState()
    {
        // A wish for the suits falls back to the flower tab while they are closed: the flower tab
        // becomes Active and the suit tab Lock. shopType itself stays as it was until OpenTab
        // runs.
        var isSuit = shopType == SkinShopType.SuitShop && SkinShopLogic.IsSuitShopOpen;
        flowerTab.ChangeTabState(isSuit ? TabState.Normal : TabState.Active);
        suitTab.ChangeTabState(isSuit ? TabState.Active : SkinShopLogic.IsSuitShopOpen ? TabState.Normal : TabState.Lock);
    }

    void SetScrollerSkinShopActive()
    {
        OpenTab(SkinShopType.FlowerShop, scrollerSkinShop, Logic.ClickedFlowerDataIndex);
        // The remembered place serves once: with 7 stored, this opening jumps to 7 and the next
        // one to 0, unless it is set again.
        Logic.ClickedFlowerDataIndex = 0;
    }

    void SetScrollerSuitSkinShopActive()
    {
        OpenTab(SkinShopType.SuitShop, scrollerSuitRoom, Logic.ClickedSuitDataIndex);
        Logic.ClickedSuitDataIndex = 0;
    }

    /// <summary>Shows a tab's list, with the thing in the middle for which the player left it.</summary>
    void OpenTab(SkinShopType type, LongList list, int place)
    {
        const int flowerPage = 1, suitPage = 2;
        TableBI.Open_Exchangeshop(type == SkinShopType.FlowerShop ? flowerPage : suitPage);
        shopType = type;
        var showsMoney = DataManager.Instance.isShowSkinShopMoneyRed;
        // The money switch silences isNeedFlowerRed but not the task flag: with showsMoney false
        // and both true, the point still shows.
        imgCollectionRedPoint.Active = (isNeedFlowerRed && showsMoney) || isNeedFlowerTaskRed;
        imgSuitRoomRedPoint.Active = isNeedSuitRoomRed && showsMoney && SkinShopLogic.IsSuitShopOpen;
        // Reloading comes first, so that the jump counts in the rows as they are now.
        list.Reload();
        list.JumpTo(place, 0.5f, 0.5f);
    }
}
