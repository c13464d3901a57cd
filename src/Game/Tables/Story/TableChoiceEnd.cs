/*
 * Ties an EndGroupID to a PicTaskID and a list of NecessaryID numbers.
 */
namespace Petalwheel.Tables;

public sealed class TableChoiceEnd : TableRow<TableChoiceEnd, int>
{
    public int EndGroupID { get; private set; }
    public int PicTaskID { get; private set; }
    public int[] NecessaryID { get; private set; } = [];
}
