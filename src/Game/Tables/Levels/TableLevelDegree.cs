/*
 * Each row gives a group of levels its difficulty pair, its goods and two word sheets, one of them
 * for an easy version.
 */
namespace Petalwheel.Tables;

public sealed class TableLevelDegree : TableRow<TableLevelDegree, int>
{
    public Int2 Difficulty { get; private set; } = new(0, 0);
    public int[] LevelGroup { get; private set; } = [];
    public bool IsRandom { get; private set; }
    public string WordSheet { get; private set; } = "";
    public string WordSheetEasy { get; private set; } = "";
    public List<Goods> Reward { get; private set; } = [];
}
