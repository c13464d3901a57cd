namespace Petalwheel.Shop;

/// <summary>Tells what a savings card brings, and sells it. Opened with: the card, its state, and who opened it.</summary>
public sealed class UISaveMoneyCard : StackBaseUI
{
    [Bind("Bg/Ribbon/Text")] Text title = null!;
    [Bind("Bg/Icon")] Picture Icon = null!;
    [Bind("Bg/Text")] Text FirstText = null!;
    [Bind("Bg/Rows/AtOnce")] SceneObject atOnce = null!;
    [Bind("Bg/Rows/EachDay")] SceneObject eachDay = null!;
    [Bind("Bg/Buy")] Button BuyBtn = null!;
    [Bind("Bg/Buy/Text")] Text PriceTxt = null!;

    [NotCopied] int _id;
    [NotCopied] SaveCardState state;

    bool IsForSale => state is SaveCardState.NotBuy or SaveCardState.Finish;

    protected override void OnAwake() => BuyBtn.Clicked += OnClickBuy;

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        (_id, state) = (objs.ElementAtOrDefault(0) as int? ?? 0, objs.ElementAtOrDefault(1) as SaveCardState? ?? SaveCardState.Null);
        TableBI.UIAction(1, objs.ElementAtOrDefault(2) as int? ?? 1, 40, _id);
        if (Table.SaveMoneyCard.Get(_id) is { ExtraAward: [var daily, ..] } card && Table.Store.Get(_id) is { Content: [var now, ..] } product)
            SetData(card, product, now, daily, card.ExtraAward.Count);
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        Hear(EventKey.OnPurchaseResult, OnPurchase);
    }

    void SetData(TableSaveMoneyCard card, TableStore product, Goods now, Goods daily, int days)
    {
        title.Value = LanguageTool.Get(product.Name);
        PriceTxt.Value = IsForSale ? Prices.Of(_id) : LanguageTool.Get("Button_ok");
        Icon.Sprite = Res.LoadResource<Sprite>(Const.GiftPath + product.Icon);
        FirstText.Value = string.Format(LanguageTool.Get(card.Des), now.Count, daily.Count, days);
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
            Purchaser.Buy(_id);
        else
            Hide();
    }

    void OnPurchase(bool isSuccess, TableStore row)
    {
        if (isSuccess && row.Id == _id)
            Hide();
    }
}
