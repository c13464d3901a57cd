/*
 * Each row pairs a BonusNumber with the goods awarded for it.
 */
namespace Petalwheel.Tables;

public sealed class TableExtraWordAward : TableRow<TableExtraWordAward, int>
{
    public int BonusNumber { get; private set; }
    public List<Goods> Award { get; private set; } = [];
}
