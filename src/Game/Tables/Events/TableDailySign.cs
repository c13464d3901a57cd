/*
 * Each row gives a single Goods award and two background names.
 */
namespace Petalwheel.Tables;

public sealed class TableDailySign : TableRow<TableDailySign, int>
{
    public Goods Award { get; private set; } = new();
    public string Bg { get; private set; } = "";
    public string UnlockBg { get; private set; } = "";
}
