/*
 * Each row ties the goods in BindAward to a TableTask id and a ShowNum.
 */
namespace Petalwheel.Tables;

public sealed class TableBindFb : TableRow<TableBindFb, int>
{
    [Row(typeof(TableTask))] public int TaskLimit { get; private set; }
    public List<Goods> BindAward { get; private set; } = [];
    public int ShowNum { get; private set; }
}
