/*
 * Shows one dish in the menu and starts its serving or its purchase. SetData has to run first,
 * since the rest works with the page, dish and logic it keeps. RefreshData derives the look from
 * the logic, which holds the state. A purchase ends in Cook, where the page's bar moves on and
 * then serves what is ready.
 */
namespace Petalwheel.Events;

/// <summary>A dish of the banquet, and the gift that comes with it.</summary>
public sealed class UIBanquetMrsGraceItem : Component
{
    const string GiftIconPath = "Texture/Base/GiftIcon/";
    const float BubbleDistance = 50;

    [Bind("Node")] Picture node = null!;
    [Bind("Node/Level")] Text levelTxt = null!;
    [Bind("Gift")] Picture giftBoxIcon = null!;

    /// <summary>The player has the gift from elsewhere, and gets something else for it.</summary>
    [Bind("Gift/Own")] SceneObject own = null!;

    [Bind("Card/Icon")] Picture dishIcon = null!;
    [Bind("Card/Name")] Text dishNameTxt = null!;
    [Bind("Card/Done")] SceneObject dinnerhMark = null!;
    [Bind("Card/Buy")] SceneObject buyBtn = null!;
    [Bind("Card/Buy/Row/Price")] Text buyBtnTxt = null!;

    public Sprite? done, now, off;

    [NotCopied] UIBanquetMrsGrace page = null!;
    [NotCopied] GMTableBanquet dish = null!;
    [NotCopied] BanquetMrsGraceLogic logic = null!;

    public Sprite? Dish => dishIcon.Sprite;
    public GMTableBanquet Info => dish;
    public bool IsReady => logic.CheckGiftStateByTableId(dish.Id) == NormalRewardGetState.UnLock;
    public bool IsServed => logic.CheckGiftIsGot(dish.Id);

    public void SetData(UIBanquetMrsGrace page, GMTableBanquet dish, BanquetMrsGraceLogic logic)
    {
        (this.page, this.dish, this.logic) = (page, dish, logic);
        levelTxt.Value = dish.LevelNum.ToString();
        // Skin needs at least one entry. The page takes this picture for the table too, through
        // Dish.
        dishIcon.Sprite = dish.Skin[0].Picture;
        dishNameTxt.Value = LanguageTool.Get(dish.DishName);
    }

    public void RefreshData()
    {
        var isCooked = logic.CheckDishDinnerStateByTableId(dish.Id);
        // The last dish stays current when all are ready, hence the first test. With 13 levels won
        // and dishes at 5, 12 and 20, the first two show done and the third now.
        var isCurrent = !isCooked && dish == logic.GetCurLevelTable();
        node.Sprite = isCooked ? done : isCurrent ? now : off;
        levelTxt.Object.Active = !isCooked;
        giftBoxIcon.Sprite = Res.LoadResource<Sprite>(GiftIconPath + dish.GiftIcon + (IsServed ? "_open" : ""));
        // Serving can itself make the reward owned, so the mark is kept to dishes not yet served.
        own.Active = dish.Reward.IsOwned && !IsServed;
        dinnerhMark.Active = IsServed;
        var (sold, price) = logic.ForSale;
        buyBtn.Active = dish == sold && logic.IsOpen;
        buyBtnTxt.Value = $"{price}";
        dishIcon.Alpha = isCooked || isCurrent ? 1 : 0.45f;
    }

    /// <summary>Everything is the player's before the gift is shown; then the dish stands in the villa.</summary>
    internal void OnGetRewardAndPlayCutScene()
    {
        // Null when the dish is not ready or was served already, so a second call shows no gift.
        if (logic.Serve(dish) is not { } exchange)
            return;

        page.RefreshPanel();
        List<Goods> gift = [dish.Reward];
        if (UIGetReward.OpenBox(gift, giftBoxIcon.Place.Position, replaced: exchange) is not { } shown)
            return;

        shown.StopQueue();
        shown.CloseCallBack = () => page.ShowBuilt(dish.PostCutSceneId);
    }

    void OnClickGiftBoxBtn()
    {
        // The page serves other ready dishes along with this one.
        if (IsReady)
            page.CheckCanGetGiftAndPlayCutscene();
        else
            UIReward.Open([dish.Reward], giftBoxIcon.Place.Position, BubbleDistance);
    }

    void OnClickBuyDishBtn()
    {
        if (DataManager.userInfo.ACoins < logic.ForSale.Price)
            UIShop.Open(ShopVisit.Banquet, ShopTab.Emeralds);
        else
            logic.BuyDishDinnerByACoin(dish, Cook);
    }

    void Cook()
    {
        // The wallet can answer after the page is gone. The levels are credited by then, so just
        // the display is skipped.
        if (!this.Exists())
            return;

        buyBtn.Active = false;
        page.ShowCooked();
    }
}
