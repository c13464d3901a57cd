/*
 * Holds promotion periods and product ids; unlike TableSalePromotion it has no price, icon or
 * content, and its times are unparsed text as well.
 */
namespace Petalwheel.Tables;

public sealed class TableServerSalePromotion : TableRow<TableServerSalePromotion, int>
{
    public string StartTime { get; private set; } = "";
    public string EndTime { get; private set; } = "";
    public string productId { get; private set; } = "";
    public string IOSId { get; private set; } = "";
    public string GPId { get; private set; } = "";
}
