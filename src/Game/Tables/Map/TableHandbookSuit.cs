/*
 * Each row is a handbook suit with its goods; TableHandbookArea finds it by the row's ID, not by
 * SuitId.
 */
namespace Petalwheel.Tables;

public sealed class TableHandbookSuit : TableRow<TableHandbookSuit, int>
{
    public int SuitId { get; private set; }
    [Text] public string NameKey { get; private set; } = "";
    public string PreViewIcon { get; private set; } = "";
    public List<Goods> SuitRewards { get; private set; } = [];
}
