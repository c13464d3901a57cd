/*
 * Each row is a stage under a MagicId, with its goods and a CompleteType that has two numbers
 * beside it.
 */
namespace Petalwheel.Tables;

public sealed class TableMagicContest : TableRow<TableMagicContest, int>
{
    public int MagicId { get; private set; }
    public string StageName { get; private set; } = "";
    public List<Goods> Reward { get; private set; } = [];
    public int CompleteType { get; private set; }
    public int CompleteNumber1 { get; private set; }
    public int CompleteNumber2 { get; private set; }
    public int ActionType { get; private set; }
}
