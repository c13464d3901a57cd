/*
 * Describes one challenge per row: its condition, its kind, its text keys, its argument and the
 * goods it gives or takes.
 */
namespace Petalwheel.Tables;

public sealed class TableChallengeLib : TableRow<TableChallengeLib, int>
{
    /// <summary>
    /// A number of 0 or less names no condition.
    /// </summary>
    [Condition] public int Conditon { get; private set; }
    public int Time { get; private set; }
    public int Type { get; private set; }
    public int ActType { get; private set; }
    public bool IsRandom { get; private set; }
    public Goods Args { get; private set; } = new();
    [Text] public string Title { get; private set; } = "";
    [Text] public string Des { get; private set; } = "";
    public List<Goods> FihishAward { get; private set; } = [];
    public Goods ResetConsume { get; private set; } = new();
}
