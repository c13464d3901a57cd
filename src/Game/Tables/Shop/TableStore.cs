/*
 * Holds the shop's products: what a row contains, what it costs, how it is shown and the ids it
 * goes by. Other tables point here by key, among them TablePiggyBank and TablePaidCutSceneConfig.
 * Price can only be read together with IsCoinSale, which settles its unit.
 */
namespace Petalwheel.Tables;

public sealed class TableStore : TableRow<TableStore, int>
{
    public int State { get; private set; }

    /// <summary>In cents, or in the goods that <see cref="IsCoinSale"/> names.</summary>
    public int Price { get; private set; }

    public string ProductIdIOS { get; private set; } = "";
    /// <summary>
    /// ProductId hands out this value and stores nothing itself.
    /// </summary>
    public string ProductIdGoogle { get; private set; } = "";
    [Text] public string Name { get; private set; } = "";
    [Picture(Const.GiftPath + "{0}")] public string Icon { get; private set; } = "";
    public List<Goods> Content { get; private set; } = [];
    public int NoAd { get; private set; }
    public int OriginalPrice { get; private set; }
    public float DisCount { get; private set; }
    public int Type { get; private set; }
    public int SaleType { get; private set; }
    public string More { get; private set; } = "";
    [Text] public string Bonus { get; private set; } = "";
    public int Best { get; private set; }
    public int Rank { get; private set; }
    [Picture(Const.FunctionUIPath + "Shop/{0}")] public string CornerIcon { get; private set; } = "";
    /// <summary>
    /// A key of TableGoods rather than a flag, whatever its name suggests: it names the goods in
    /// which Price is counted.
    /// </summary>
    [Row(typeof(TableGoods))] public int IsCoinSale { get; private set; }
    public int ShopGoodType { get; private set; }

    /// <summary>The product's id in the platform's catalogue.</summary>
    public string ProductId => ProductIdGoogle;
}
