/*
 * Pairs a list of goods with a whole-number probability.
 */
namespace Petalwheel.Tables;

public sealed class TablePreciousAdsAward : TableRow<TablePreciousAdsAward, int>
{
    public List<Goods> Award { get; private set; } = [];
    public int Probability { get; private set; }
}
