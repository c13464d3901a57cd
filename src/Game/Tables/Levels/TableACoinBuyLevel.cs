/*
 * Each row gives a price and a levelNum for the levels from startLevel to endLevel.
 */
namespace Petalwheel.Tables;

public sealed class TableACoinBuyLevel : TableRow<TableACoinBuyLevel, int>
{
    public int startLevel { get; private set; }
    public int endLevel { get; private set; }
    public int price { get; private set; }
    public int levelNum { get; private set; }
}
