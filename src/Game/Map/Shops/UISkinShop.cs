/*
 * Offers whole suits from all rooms in a single list. UISkinShop keeps the behaviour of
 * UISkinShop_New and replaces its source of suits with ScrollerDelegate3. SkinShopSuitItem fetches
 * the pieces of its suit in Show, and the unlock check, the count of held pieces and the click all
 * work on that stored list. The purchase itself is left to UIConfirmPurchaseSkin.
 */
namespace Petalwheel.Map;

/// <summary>The shop with the suits of all rooms in one list. Here each is sold whole, as soon as all of its pieces are built.</summary>
public sealed class UISkinShop : UISkinShop_New
{
    /// <summary>
    /// Suits take the place of the rooms here, so the cells of the list must be SkinShopSuitItem.
    /// </summary>
    protected override IListSource SuitSource => new ScrollerDelegate3();

    /// <summary>Over the shop with its rooms, which comes back afterwards.</summary>
    public static void OpenAllSuits(SkinShopType type, bool isNeedFlowerRed = false, bool isNeedFlowerTaskRed = false) =>
        UIManager.Instance.PushUI<UISkinShop>(UIModuleEnum.UISkinShop, shop => shop.Show(type, isNeedFlowerRed, false, isNeedFlowerTaskRed));
}

public sealed class ScrollerDelegate3 : ShopList<TableSuitSkinShop>
{
    public ScrollerDelegate3() => dataList = Table.SuitSkinShop.GetAll();
}

public sealed class SkinShopSuitRow : ShopRow<TableSuitSkinShop>;

/// <summary>A whole suit: its price, or how many of its pieces are built.</summary>
public sealed class SkinShopSuitItem : ShopItem<TableSuitSkinShop>
{
    [Bind] Button button = null!;
    [Bind] Picture bgImage = null!;
    [Bind("Icon")] Picture imageIcon = null!;
    [Bind("Name/Text")] Text nameTxt = null!;
    [Bind("Open")] SceneObject openObj = null!;
    [Bind("Open/Money")] SceneObject money = null!;
    [Bind("Open/Money/Price")] Text moneyNumTxt = null!;
    [Bind("Open/Have")] SceneObject imageHave = null!;
    [Bind("Open/Some")] Text someText = null!;
    [Bind("Lock")] SceneObject lockObj = null!;
    [Bind("Lock/Words")] Text unlockDesc = null!;
    [Bind("Lock/Progress")] Slider processSlider = null!;
    [Bind("Lock/Progress/Text")] Text processText = null!;
    [Bind("Lock/Caption")] Text processDescText = null!;

    public Sprite? openGround, lockGround;

    /// <summary>
    /// Filled in Show and empty before that. It has to follow mData, as Held and IsUnlock count in
    /// it.
    /// </summary>
    [NotCopied] List<TableSuitSkinItem> pieces = [];

    static UserInfo Player => DataManager.userInfo;

    int Held => pieces.Count(static piece => Player.HasSkin(piece.Id));

    protected override void OnCreated() => button.Clicked += OnClick;

    protected override void Show()
    {
        // Must come first, since everything below that counts pieces reads this field.
        pieces = SkinShopSuitItem_New.PiecesOf(mData);
        var isUnlocked = IsUnlock(out var built);
        bgImage.Sprite = isUnlocked ? openGround : lockGround;
        (openObj.Active, lockObj.Active) = (isUnlocked, !isUnlocked);
        imageIcon.Sprite = Res.LoadResource<Sprite>(PathMapper.getSuitIcon(mData.UnlockIcon));
        CommonUtil.SetImgGray(imageIcon, !isUnlocked);
        nameTxt.Value = LanguageTool.Get(mData.SuitName);
        (money.Active, imageHave.Active) = (SkinShopLogic.IsSoldWhole(mData), Held == pieces.Count);
        // The count stands in when the suit is neither offered nor complete. Take a price of 100
        // and missing pieces of 30 emeralds and 35 clovers: 30 + 70 is 100, which is not more than
        // the price, so there is no offer and the player sees, say, 3/5.
        someText.Object.Active = !money.Active && !imageHave.Active;
        someText.Value = $"{Held}/{pieces.Count}";
        moneyNumTxt.Value = $"{mData.Price}";
        unlockDesc.Value = LanguageTool.Get(mData.UnlockDesc);
        // The cast keeps the fraction: 2 of 5 pieces give 0.4, where whole numbers would give 0
        // until the last piece is built.
        processSlider.Value = (float)built / pieces.Count;
        processText.Value = $"{built} / {pieces.Count}";
        processDescText.Value = LanguageTool.Get(mData.ProcessDesc);
    }

    bool IsUnlock(out int built)
    {
        // Counts pieces that could be put up, whether or not the player has them. Held counts the
        // owned ones, so the two numbers can differ.
        built = pieces.Count(static piece => Player.SkinIsUnlock(DataTransfer.GetSkinId(piece.Id), DataTransfer.GetSkinIdx(piece.Id)));
        return built == pieces.Count;
    }

    /// <summary>
    /// The checks go from the widest to the narrowest: all pieces unlocked, the suit worth buying
    /// whole, the player in its area. A suit without pieces has nothing missing, so at a price of 0
    /// or more it stops at the second check and pieces[0] is not reached.
    /// </summary>
    void OnClick()
    {
        if (!IsUnlock(out _))
        {
            UISkinShopItemLockTip.Say(LanguageTool.Get("skinShop_lock"));
        }
        else if (!SkinShopLogic.IsSoldWhole(mData))
        {
            UISkinShopItemLockTip.Say(LanguageTool.Get("skinShop_already_have"), isLocked: false);
        }
        else if (ShopTrip.IsThere(pieces[0].Id))
        {
            ActivityManager.Instance.SkinShopLogic.ClickedSuitDataIndex = mDataIndex;
            UIConfirmPurchaseSkin.Open(mData);
        }
    }
}
