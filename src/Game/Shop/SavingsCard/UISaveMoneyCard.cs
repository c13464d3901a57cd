/*
 * Shows what one savings card gives at once and daily, and starts its purchase. Open passes the
 * card's number and state to Show, which keeps both and fills the view through SetData. The state
 * is the caller's and isn't read again while the dialog is open; it decides whether the button
 * buys or merely closes. OnPurchase hides the dialog after a successful purchase.
 */
namespace Petalwheel.Shop;

/// <summary>Tells what a savings card brings, and sells it.</summary>
public sealed class UISaveMoneyCard : StackBaseUI
{
    [Bind("Bg/Ribbon/Text")] Text title = null!;
    [Bind("Bg/Icon")] Picture icon = null!;
    [Bind("Bg/Text")] Text firstText = null!;
    [Bind("Bg/Rows/AtOnce")] SceneObject atOnce = null!;
    [Bind("Bg/Rows/EachDay")] SceneObject eachDay = null!;
    [Bind("Bg/Buy")] Button buyBtn = null!;
    [Bind("Bg/Buy/Text")] Text priceTxt = null!;

    [NotCopied] int id;
    [NotCopied] SaveCardState state;

    /// <summary>
    /// Finish counts too, because a card whose days are over can be bought again. With
    /// BuyNotCollect or Collect the button only closes.
    /// </summary>
    bool IsForSale => state is SaveCardState.NotBuy or SaveCardState.Finish;

    public static void Open(int card, SaveCardState state) => UIManager.Instance.ShowUI<UISaveMoneyCard>(UIModuleEnum.UISaveMoneyCard, offer => offer.Show(card, state));

    protected override void OnAwake() => buyBtn.Clicked += OnClickBuy;

    void Show(int card, SaveCardState state)
    {
        (id, this.state) = (card, state);
        TableBI.UIAction(1, 2, 40, id);
        // Both rows and at least one reward in each are needed; otherwise the texts and pictures
        // stay as they were. The first day's reward stands for all the days.
        if (Table.SaveMoneyCard.Get(id) is { ExtraAward: [var daily, ..] } row && Table.Store.Get(id) is { Content: [var now, ..] } product)
            SetData(row, product, now, daily, row.ExtraAward.Count);
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        Hear(EventKey.OnPurchaseResult, OnPurchase);
    }

    void SetData(TableSaveMoneyCard card, TableStore product, Goods now, Goods daily, int days)
    {
        title.Value = LanguageTool.Get(product.Name);
        priceTxt.Value = IsForSale ? Prices.Of(id) : LanguageTool.Get("Button_ok");
        icon.Sprite = Res.LoadResource<Sprite>(Const.GiftPath + product.Icon);
        firstText.Value = string.Format(LanguageTool.Get(card.Des), now.Count, daily.Count, days);
        SetDetail(atOnce, now, LanguageTool.Get("Activity_Fund_03"));
        SetDetail(eachDay, daily, string.Format(LanguageTool.Get("Activity_Fund_04"), days));
    }

    static void SetDetail(SceneObject row, Goods goods, string text)
    {
        row.Child<Picture>("Icon")!.Sprite = goods.Picture;
        row.Child<Text>("Count")!.Value = CommonUtil.Times(goods.Count);
        row.Child<Text>("Text")!.Value = text;
    }

    void OnClickBuy()
    {
        if (IsForSale)
            Purchaser.Buy(id);
        else
            Hide();
    }

    void OnPurchase(bool isSuccess, TableStore row)
    {
        // The result may belong to another product, which must not close this card's dialog.
        if (isSuccess && row.Id == id)
            Hide();
    }
}
