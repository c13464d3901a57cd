/*
 * Holds sale promotions with their content, price, product ids and period. StartTime and EndTime
 * stay text here, so a reader has to parse them before comparing.
 */
namespace Petalwheel.Tables;

public sealed class TableSalePromotion : TableRow<TableSalePromotion, int>
{
    public Dictionary<int, int> Content { get; private set; } = [];
    public string IOSId { get; private set; } = "";
    public string GPId { get; private set; } = "";
    public float Price { get; private set; }
    public string Icon { get; private set; } = "";
    public string StartTime { get; private set; } = "";
    public string EndTime { get; private set; } = "";
}
