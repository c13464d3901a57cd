/*
 * Asks whether the player wants a variant from the flower shop or a suit from the suit shop, and
 * carries out the purchase. Open hands the row and the shop to Ask, which fills the card and
 * selectList; the preview, the purchase and the way back all work from that list. Sure checks the
 * currency, has it paid where a payment is due, and TakeAll then gives, saves and shows the
 * furniture. OnHideBegin puts up the saved variants, which after a purchase are the new ones.
 */
using System.Numerics;

namespace Petalwheel.Map;

/// <summary>
/// The last question before a variant or a whole suit of the shops is the player's. It can be seen in the villa meanwhile.
/// </summary>
public sealed class UIConfirmPurchaseSkin : BaseUI, IQuestion
{
    const float SuitViewSeconds = 0.3f;
    const double LeastViewSeconds = 0.5;

    [Bind("Bottom")] SceneObject bottom = null!;
    [Bind("Bottom/Title/Text")] Text textName = null!;
    [Bind("Bottom/Card/Image_Skin")] Picture imageSkin = null!;
    [Bind("Bottom/Price")] Picture goods = null!;
    [Bind("Bottom/Price/Text_MoneyNum")] Text textMoneyNum = null!;
    [Bind("Bottom/Free")] Text whenFree = null!;
    [Bind("Bottom/Sure")] Button sureBtn = null!;
    [Bind("Bottom/Cancel")] Button cancelBtn = null!;

    /// <summary>The styles that are to be bought, one for each piece.</summary>
    [NotCopied] int[] selectList = [];
    /// <summary>
    /// A row of SkinShop or of SuitSkinShop, as skinShopType says. The two are set together,
    /// because the same number can stand in both tables.
    /// </summary>
    [NotCopied] int skinShopID;
    [NotCopied] SkinShopType skinShopType;

    static UserInfo Player => DataManager.userInfo;

    public static UIConfirmPurchaseSkin? Open(TableSkinShop variant) => Open(variant.Id, SkinShopType.FlowerShop);

    public static UIConfirmPurchaseSkin? Open(TableSuitSkinShop suit) => Open(suit.Id, SkinShopType.SuitShop);

    protected override void OnAwake()
    {
        sureBtn.Clicked += Sure;
        cancelBtn.Clicked += () => Hide();
    }

    static UIConfirmPurchaseSkin? Open(int row, SkinShopType shop) =>
        UIManager.Instance.PushUI<UIConfirmPurchaseSkin>(UIModuleEnum.UIConfirmPurchaseSkin, question => question.Ask(row, shop));

    void Ask(int row, SkinShopType shop)
    {
        (skinShopID, skinShopType) = (row, shop);
        // ShowTaken hides the card after a purchase, so it has to be brought back for the next
        // question.
        bottom.Active = true;
        var isFlowerShop = skinShopType == SkinShopType.FlowerShop;
        if (isFlowerShop)
            ShowVariant(Table.SkinShop.Get(skinShopID)!);
        else
            ShowSuit(Table.SuitSkinShop.Get(skinShopID)!);

        m_TopBarType = ParamConfig.Instance.PackageType == "DE" ? TopBarType.None : isFlowerShop ? TopBarType.Flower : TopBarType.ACoin;
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        // OnHideBegin takes this back with the same owner.
        MapManager.ShowFurnitureOnly(true, this);
        Preview();
    }

    protected override void OnResume()
    {
        base.OnResume();
        Preview();
    }

    /// <summary>However it is left, the villa shows what the player has.</summary>
    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        MapManager.ShowFurnitureOnly(false, this);
        // Reads the saved variant, so one loop serves both ways out: after a refusal the old
        // furniture returns, after TakeAll the bought one stays.
        foreach (var style in selectList)
            GroupOf(style).Show(Player.GetSkinIndex(DataTransfer.GetSkinId(style)));
    }

    /// <summary>
    /// No attached pieces are passed, so the group is this piece alone, and each piece of a suit
    /// follows its own style.
    /// </summary>
    static SkinGroup GroupOf(int style) => new(DataTransfer.GetSkinId(style));

    void ShowVariant(TableSkinShop row)
    {
        selectList = [row.GoodId];
        whenFree.Value = "";
        Fill(Table.MapSkin.Get(row.GoodId)?.Name, CommonUtil.GetSkinSprite(row.GoodId), Table.GoodsId.Flower, row.Price);
        var isPriced = !Player.HasSkin(row.GoodId) && row.Price > 0;
        // In the new shop flowers are a threshold. With UnlockPrice 20 and 12 flowers the variant
        // is short: the price is seen and the button greyed. With 25 no price is seen and the
        // button is ready. The other shop shows Price and leaves the button ready; there a
        // shortage is told only after the press.
        var isShort = isPriced && SkinShopLogic.IsNewSkinShop && SkinShopLogic.Flowers < row.UnlockPrice;
        ShowPrice(isPriced && (isShort || !SkinShopLogic.IsNewSkinShop), isSold: !isShort);
        // Replaces the plain price that Fill has written, so it must come after Fill.
        if (isShort)
            textMoneyNum.Value = $"{Player.Flowers}/{row.UnlockPrice}";

        MapManager.LookSkin(DataTransfer.GetSkinId(row.GoodId), DataTransfer.GetSkinIdx(row.GoodId));
    }

    void ShowSuit(TableSuitSkinShop row)
    {
        selectList = [.. SkinShopSuitItem_New.PiecesOf(row).Select(static item => item.Id)];
        Fill(row.SuitName, Res.LoadResource<Sprite>(PathMapper.getSuitIcon(row.UnlockIcon)), Table.GoodsId.ACoin, row.Price);
        whenFree.Value = SkinShopLogic.TellWhenFree(row);
        ShowPrice(isSeen: true, isSold: true);
        // Only a row with exactly four numbers moves the camera: three for the place, one for the
        // size. With any other count it stays where it is.
        if (row.CameraPos is not [var x, var y, var z, var size])
            return;

        MapManager.SetLookLocalPos(new Vector3(x, y, z), SuitViewSeconds);
        MapManager.SetCamSize(size, SuitViewSeconds);
    }

    /// <summary>What cannot be had yet says how much of it is there, and has no green button.</summary>
    void ShowPrice(bool isSeen, bool isSold)
    {
        goods.Object.Active = isSeen;
        sureBtn.Greyed = !isSold;
        // The label speaks of buying only when a price is seen and can be paid. An owned variant,
        // or one whose threshold is reached, gets the plain confirmation.
        sureBtn.Label!.Value = LanguageTool.Get(isSeen && isSold ? "SetSkin_Buy" : "SetSkin_Sure");
    }

    void Fill(string? name, Sprite? icon, int currency, int price)
    {
        textName.Value = LanguageTool.Get(name);
        imageSkin.Sprite = icon;
        goods.Sprite = CommonUtil.GetItemSprite(currency);
        textMoneyNum.Value = $"{price}";
    }

    /// <summary>
    /// Changes the villa only; nothing is saved before TakeAll. The variant is put up before Blink,
    /// so that the effect falls on the new one.
    /// </summary>
    void Preview()
    {
        foreach (var style in selectList)
        {
            GroupOf(style).Show(DataTransfer.GetSkinIdx(style));
            GroupOf(style).Blink();
        }
    }

    void Sure()
    {
        if (skinShopType == SkinShopType.FlowerShop)
            BuyVariant(Table.SkinShop.Get(skinShopID)!);
        else
            BuySuit(Table.SuitSkinShop.Get(skinShopID)!);
    }

    void BuyVariant(TableSkinShop row)
    {
        // Kept from before the payment, because the report inside the callback needs the count
        // before and after.
        var flowers = Player.Flowers;
        // With UnlockPrice 20, Price 30 and 25 flowers, the new shop needs 20 and gives the
        // variant without taking any flowers. The other shop needs 30, so the shortage is told. An
        // owned variant needs 0 in both.
        var need = Player.HasSkin(row.GoodId) ? 0 : SkinShopLogic.IsNewSkinShop ? row.UnlockPrice : row.Price;
        if (SkinShopLogic.Flowers < need)
            TellShortage();
        else if (SkinShopLogic.IsNewSkinShop)
            Take(need);
        else
            Pay(Table.GoodsId.Flower, need, new() { ["Action"] = $"{(int)DataAction.ShopCollection}", ["CollectionID"] = $"{row.GoodId}" }, () =>
            {
                TableBI.petal_Exchange(row.GoodId, need, flowers, Player.Flowers);
                Take(need);
            });

        void Take(int price)
        {
            TableBI.Skin_Suit_Buy(row.GoodId, price);
            TakeAll();
        }
    }

    void BuySuit(TableSuitSkinShop row)
    {
        // Checked before Pay, so a player who is short gets the hint and no payment is begun.
        if (Player.ACoins < row.Price)
        {
            UICommonTipWithTitle.Say(LanguageTool.Get("NotEnough_money_Title"), LanguageTool.Get("NotEnough_money_Content"));
            return;
        }

        // The furniture is given inside the callback, so a payment that fails or is refused
        // changes nothing.
        Pay(Table.GoodsId.ACoin, row.Price, new() { ["Action"] = $"{(int)DataAction.ShopSuit}", ["skinShopID"] = $"{skinShopID}" }, () =>
        {
            TableBI.Skin_Suit_Buy(skinShopID, row.Price);
            TakeAll();
        });
    }

    /// <summary>Who has played every level can gather no more blossoms.</summary>
    static void TellShortage()
    {
        if (DataManager.levelInfo.IsComplete)
            UISkinShopItemLockTip.Say(LanguageTool.Get("Thanksgiving_19"), isLocked: false);
        else
            UINotEnoughCurrencyTips.OpenAlone(Table.GoodsId.Flower, "NotEnough_Flower_Title");
    }

    /// <summary>The player is asked; who refuses stays here.</summary>
    static void Pay(int currency, int price, Dictionary<string, string> action, Action whenPaid) => Player.ChangeGoodsCount(currency, -price, 0, action, 0, hasPaid =>
    {
        if (hasPaid)
            whenPaid();
    });

    /// <summary>Everything is the player's and in the save before it appears. What the player had already is only put up.</summary>
    void TakeAll()
    {
        foreach (var style in selectList)
        {
            // A suit can hold pieces that the player has; the check keeps them from being given
            // twice.
            if (!Player.HasSkin(style))
                Player.ChangeGoodsCount(Table.GoodsId.Skin, 1, style, new() { ["Action"] = $"{(int)DataAction.BuySkin}", ["skinID"] = $"{style}" });

            // Also makes the variant the chosen one. Without it OnHideBegin would put the former
            // variant back.
            GroupOf(style).Save(DataTransfer.GetSkinIdx(style));
        }

        // Starts after the loop, when all pieces are given and saved, so nothing of the purchase
        // hangs on the show being seen to its end.
        Run(ShowTaken());
    }

    /// <summary>The player sees all of it come into its place before the shop returns.</summary>
    IEnumerator<Wait> ShowTaken()
    {
        // With the card gone and input held, Sure cannot be pressed a second time during the show.
        bottom.Active = false;
        var hold = Loop.InputBlocks.Hold("furniture that was bought", this);
        foreach (var style in selectList)
            GroupOf(style).Appear();

        // Both waits must pass: furniture settled after 0.2 seconds is still shown for 0.5, and
        // furniture that needs 2 seconds gets them.
        yield return Wait.Seconds(LeastViewSeconds);
        yield return Wait.Until(static () => MapManager.IsSettled);
        // Released before the screen hides, so that the shop below can be used as soon as it
        // returns.
        hold.Release();
        Hide(immediately: true);
    }
}
