/*
 * Each row offers a TableMapSkin row for sale, with Price and UnlockPrice as separate numbers and
 * a text key for unlocking.
 */
namespace Petalwheel.Tables;

public sealed class TableSkinShop : TableRow<TableSkinShop, int>
{
    [Row(typeof(TableMapSkin))] public int GoodId { get; private set; }
    public int Price { get; private set; }
    public int UnlockPrice { get; private set; }
    [Text] public string UnlocKey { get; private set; } = "";
    public bool IsNormal { get; private set; }
}
