/*
 * Each row covers a level range and three groups, A, B and C, which have a number, a value and a
 * probability of their own.
 */
namespace Petalwheel.Tables;

public sealed class TableCycleActivity : TableRow<TableCycleActivity, int>
{
    public int LevelMin { get; private set; }
    public int LevelMax { get; private set; }
    public int Num { get; private set; }
    public int AGroupNum { get; private set; }
    public int BGroupNum { get; private set; }
    public int CGroupNum { get; private set; }
    public int AGroupValue { get; private set; }
    public int BGroupValue { get; private set; }
    public int CGroupValue { get; private set; }
    public int AGroupProb { get; private set; }
    public int BGroupProb { get; private set; }
    public int CGroupProb { get; private set; }
    /// <summary>
    /// Kept as text, unlike the Goods lists of other tables, so nothing here splits it up.
    /// </summary>
    public string Reward { get; private set; } = "";
}
