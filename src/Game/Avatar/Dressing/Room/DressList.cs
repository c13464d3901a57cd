/*
 * Fills one scroll area with either owned or purchasable things of the current category. DressMenu
 * calls Begin, then RefreshDressList with a category; the two tab buttons come in through
 * OnMenuButtonClickCallback. Both ways save the scroll offset, change category or tab, refill the
 * items and restore the offset, in that order. Category and tab together decide what is listed and
 * under which key the offset is kept.
 */
using System.Numerics;

namespace Petalwheel.Avatar;

/// <summary>The clothes of one category: those that the player has, or those that can be bought.</summary>
public sealed class DressList : Component
{
    [Bind("Title/Text")] Text title = null!;
    [Bind("bg/BtnOwned")] UIDressMenuButton buttonOwn = null!;
    [Bind("bg/BtnShop")] UIDressMenuButton buttonShop = null!;
    [Bind("Scroll")] ScrollArea scrollRect = null!;
    [Bind("Scroll/Viewport/Content/DressOwnedItem")] DressOwnedItem ownedItemTemplate = null!;
    [Bind("Scroll/Viewport/Content/DressNeedBuyItem")] DressNeedBuyItem shopItemTemplate = null!;
    [Bind("EmptyOwnedObj")] SceneObject ownedEmptyObj = null!;
    [Bind("EmptyShopObj")] Text needBuyEmptyObj = null!;

    /// <summary>
    /// One pool for each tab. They grow to the longest list shown so far, and items left over are
    /// switched off, not removed.
    /// </summary>
    [NotCopied] readonly List<AvatarMenuItem> dressOwnedItems = [], dressNeedBuyItems = [];

    /// <summary>How far each list was scrolled.</summary>
    [NotCopied] readonly Dictionary<(DressUIShortType, bool), Vector2> avatarMenuPositionRecorder = [];

    /// <summary>The tab that the player has chosen.</summary>
    [NotCopied] bool prefersShop;

    /// <summary>The shop is shown.</summary>
    [NotCopied] public bool mIsShoShowed { get; private set; }

    [NotCopied] public DressUIShortType mCurSelectDressType { get; private set; } = DressUIShortType.None;

    /// <summary>Where what is tapped can be seen.</summary>
    [NotCopied] public DressStage Stage { get; set; } = null!;

    /// <summary>Hears of each thing that was bought here.</summary>
    public Signal<int> Sold = new();

    static DressLogic Wardrobe => ActivityManager.Instance.DressLogic;
    static StorageUserInfo Save => StorageManager.User;

    /// <summary>Will begin with what the player has, and at the top of each list.</summary>
    public void Begin()
    {
        avatarMenuPositionRecorder.Clear();
        mCurSelectDressType = DressUIShortType.None;
        prefersShop = false;
        ShowTab(isShop: false);
    }

    /// <summary>Shows a category, and remembers where the last one was left. Where the player has nothing, the shop opens.</summary>
    public void RefreshDressList(DressUIShortType category)
    {
        // Has to run before category and tab change, since both form the key; later, the old
        // offset would be stored for the new list.
        SetAvatarListPosition();
        mCurSelectDressType = category;
        // Opening the shop for want of clothes leaves prefersShop alone. With nothing owned and 3
        // things for sale the shop opens, yet the next category with 2 owned pieces shows those
        // again. With nothing in either, the owned tab stays.
        ShowTab(prefersShop || (Owned().Count == 0 && ForSale().Count > 0));
        RefreshDressList();
        scrollRect.Offset = GetLasttimeAvatarListPosition();
    }

    /// <summary>The same list again, after something has changed.</summary>
    public void RefreshDressList()
    {
        if (mCurSelectDressType == DressUIShortType.None)
            return;

        title.Value = LanguageTool.Get($"Dress_{(int)mCurSelectDressType}");
        // Only the tab on show is worked out; the other gets an empty list, so that Fill switches
        // all its items off.
        var (owned, offered) = mIsShoShowed ? ([], ForSale()) : (Owned(), new List<int>());
        Fill(dressOwnedItems, ownedItemTemplate, owned);
        Fill(dressNeedBuyItems, shopItemTemplate, offered);
        ownedEmptyObj.Active = !mIsShoShowed && owned.Count == 0;
        needBuyEmptyObj.Object.Active = mIsShoShowed && offered.Count == 0;
        needBuyEmptyObj.Key = mCurSelectDressType == DressUIShortType.Suit ? "Dressing_SuitsComeByThemselves" : "Dressing_NothingToBuy";
        // Showing the shop counts as having seen its news. This stands after Fill, where shop
        // items ask NewGoods for their own mark, and before the badges are refreshed.
        if (mIsShoShowed)
            RedPointSystem.NewGoods.RemoveNotity((AvatarPartID)mCurSelectDressType);

        RefreshBadges();
    }

    /// <summary>
    /// Same as choosing the owned tab by hand, so categories opened later prefer it too.
    /// </summary>
    public void ShowOwned() => OnMenuButtonClickCallback(isShop: false);

    /// <summary>After something was put on or off.</summary>
    public void RefreshAvatarIconState()
    {
        // Inactive items are skipped, for they still carry the id of an earlier list or none at
        // all.
        foreach (var item in dressOwnedItems.Concat(dressNeedBuyItems).Where(static item => item.Object.Active))
            item.RefreshSelectState();

        RefreshBadges();
    }

    /// <summary>The shop has something there that the player has not seen yet.</summary>
    internal static bool HasNewInShop(DressUIShortType category) =>
        RedPointSystem.NewGoods.HaveGoodsForVersion(category) || RedPointSystem.FirstUnlock.CheckNewFirstUnlockByAvatarPartID((int)category);

    protected override void OnCreated()
    {
        buttonOwn.Chosen += OnMenuButtonClickCallback;
        buttonShop.Chosen += OnMenuButtonClickCallback;
        // The templates serve only to be copied; SetData switches each copy on.
        ownedItemTemplate.Object.Active = shopItemTemplate.Object.Active = false;
    }

    void OnMenuButtonClickCallback(bool isShop)
    {
        SetAvatarListPosition();
        prefersShop = isShop;
        // Unlike a change of category, a chosen tab is shown even when it is empty.
        ShowTab(isShop);
        RefreshDressList();
        scrollRect.Offset = GetLasttimeAvatarListPosition();
    }

    void SetAvatarListPosition() => avatarMenuPositionRecorder[(mCurSelectDressType, mIsShoShowed)] = scrollRect.Offset;

    /// <summary>
    /// A list not visited since Begin has no entry and gives (0, 0).
    /// </summary>
    Vector2 GetLasttimeAvatarListPosition() => avatarMenuPositionRecorder.GetValueOrDefault((mCurSelectDressType, mIsShoShowed));

    /// <summary>
    /// Changes the flag and the buttons only; the caller refills the list afterwards.
    /// </summary>
    void ShowTab(bool isShop)
    {
        mIsShoShowed = isShop;
        buttonOwn.SetButtonActive(!isShop);
        buttonShop.SetButtonActive(isShop);
    }

    void RefreshBadges()
    {
        buttonOwn.RefreshRedPoint(mCurSelectDressType);
        buttonShop.RefreshRedPoint(mCurSelectDressType);
    }

    List<int> Owned()
    {
        switch (mCurSelectDressType)
        {
            case DressUIShortType.Suit:
                // Status is a stored result, so it is worked out again before the filter below
                // reads it.
                Wardrobe.RefreshSuitStatus();
                return [.. Wardrobe.UserSuitDict.Where(static suit => suit.Value.Status).Select(static suit => suit.Key)];
            case DressUIShortType.Wallpaper:
                // The default wallpaper is owned even if the save lacks it, and Distinct keeps it
                // single if the save has it: 500003, 500001 becomes 500001, 500003.
                return [.. Save.ExistAvatarWallpaper.Prepend(DressLogic.DefaultWallpaper).Distinct().Where(IsHere)];
            default:
                // Default pieces count as owned everywhere but are not offered here, so a category
                // with nothing else counts as empty.
                return [.. Save.ExistAvatar.Where(id => IsHere(id) && !Wardrobe.IsDefaultAvatar(id))];
        }
    }

    /// <summary>
    /// Suits are never sold, and a row without a currency is left out. Clothes arrive unlocked
    /// first, then by rank; the last sort is stable, so newly unlocked ones move to the front and
    /// the rest keep that order.
    /// </summary>
    List<int> ForSale() => mCurSelectDressType switch
    {
        DressUIShortType.Suit => [],
        DressUIShortType.Wallpaper => [.. Wardrobe.GetDressListByAvatarUIShortID2((int)mCurSelectDressType)
            .Where(static paper => paper.CurrencyType > 0 && !DressLogic.IsUserOwnedAvatarWallpaper(paper.Id)).Select(static paper => paper.Id)],
        _ => [.. Wardrobe.GetDressListByAvatarUIShortID((int)mCurSelectDressType).Where(static dress => dress.CurrencyType > 0 && !Save.ExistAvatar.Contains(dress.Id))
            .OrderByDescending(static dress => RedPointSystem.FirstUnlock.IsGoodsNewFirstUnlockRedPoint(dress.AvatarPartID, dress.Id)).Select(static dress => dress.Id)],
    };

    /// <summary>It belongs to the category on show. What no table knows any more is left out.</summary>
    bool IsHere(int id)
    {
        if (DressOffer.Of(id) is { } offer)
            return offer.Part == (int)mCurSelectDressType;

        // An id without an offer is logged and dropped here, before SetData could fail on it.
        DebugUtil.LogError("error exist avatar:" + id);
        return false;
    }

    void Fill<T>(List<AvatarMenuItem> items, T template, List<int> ids) where T : AvatarMenuItem
    {
        // With 3 items and 5 ids, two copies are added; with 5 items and 3 ids, none is, and the
        // last two are switched off below.
        while (items.Count < ids.Count)
            items.Add(template.Object.Copy().Get<T>()!);

        for (var i = 0; i < items.Count; i++)
        {
            if (i < ids.Count)
                items[i].SetData(this, ids[i]);
            else
                items[i].Object.Active = false;
        }
    }
}
