namespace Petalwheel.Shop;

/// <summary>A product on the shelf, and the button that buys it. By itself it shows a single thing; others show more.</summary>
public class ProductBase : Component
{
    protected const string Icons = Const.GiftPath, Corners = Const.FunctionUIPath + "Shop/";

    [Bind("Icon")] Picture icon = null!;

    /// <summary>How much money or how many cards it holds. The object around it goes when it has none.</summary>
    public Text? m_CoinText;

    [Bind("Bonus")] Picture? discountBg = null;
    [Bind("Bonus/Text")] protected Text? m_DiscountText = null;
    [Bind("Best")] SceneObject? bestFlag = null;
    [Bind("Buy")] protected Button BuyBtn = null!;
    [Bind("Buy/Text")] Text priceText = null!;

    /// <summary>The price when it is paid with goods.</summary>
    [Bind("Buy/CoinPrice")] SceneObject? coinSaleGo = null;
    [Bind("Buy/CoinPrice/Icon")] Picture? coinIcon = null;
    [Bind("Buy/CoinPrice/Text")] Text? coinPrice = null;

    [NotCopied] protected TableStore? m_ProductData;

    /// <summary>Asks for the red dot of its tab.</summary>
    [NotCopied] public virtual bool IsShowRedPoint { get; protected set; }

    public virtual void SetData(TableStore row)
    {
        m_ProductData = row;
        Object.Active = true;
        icon.Sprite = Res.LoadResource<Sprite>(Icons + row.Icon);
        var money = row.Content.Find(static goods => goods.Kind == Table.GoodsId.Coin || goods.Kind == Table.GoodsId.ACoin || goods.Kind == Table.GoodsId.Card);
        m_CoinText?.Object.Parent!.Active = money is not null;
        if (money is not null)
            SetCoinText(money.Count, money.Kind);

        discountBg?.Object.Active = row.Bonus != "";
        if (row.Bonus != "")
            discountBg?.Sprite = Res.LoadResource<Sprite>(Corners + row.CornerIcon);

        SetDiscountText();
        bestFlag?.Active = row.Best == 1;
        SetPrice(row);
    }

    /// <summary>Shows the same product as it is now. It stays away while another tab is open.</summary>
    public void Refresh()
    {
        if (m_ProductData is null)
            return;

        var isInTab = Object.Active;
        SetData(m_ProductData);
        Object.Active = isInTab;
    }

    /// <summary>Opens what there is to read about it.</summary>
    public virtual void ShowDetail()
    {
    }

    public virtual void Clear() => m_ProductData = null;

    protected virtual void SetCoinText(int count, int goods) => m_CoinText?.Value = goods == Table.GoodsId.Card ? CommonUtil.Times(count) : Utils.FormatNumber(count);

    protected virtual void SetDiscountText() => m_DiscountText?.Value = $"{LanguageTool.Get(m_ProductData!.Bonus)} {LanguageTool.Get(m_ProductData.More)}".Trim();

    protected virtual void BtnClicked()
    {
        if (m_ProductData is null)
            return;

        TableBI.Custume_Click(m_ProductData.ProductId);
        Purchaser.Buy(m_ProductData.Id);
    }

    protected override void OnCreated() => BuyBtn.Clicked += BtnClicked;

    /// <summary>The top bar of the shop has no room for tickets and stars, so their price also tells how many the player has.</summary>
    void SetPrice(TableStore row)
    {
        var isForGoods = row.IsCoinSale != 0 && coinSaleGo is not null;
        priceText.Value = Prices.Of(row.Id);
        priceText.Object.Active = !isForGoods;
        coinSaleGo?.Active = isForGoods;
        if (isForGoods)
            coinIcon?.Sprite = CommonUtil.GetItemSprite(row.IsCoinSale);

        var tellsHowMany = row.IsCoinSale == Table.GoodsId.GoldTicket || row.IsCoinSale == Table.GoodsId.Star;
        var held = DataManager.userInfo.GetGoodsCount(row.IsCoinSale);
        coinPrice?.Value = tellsHowMany ? $"{held}/{row.Price}" : Utils.FormatNumber(row.Price);
        IsShowRedPoint = tellsHowMany && held >= row.Price;
    }
}
