namespace Petalwheel.Tables;

public sealed class TableRate : TableRow<TableRate, int>
{
    public int LevelLimit { get; private set; }
    [Row(typeof(TableTask))] public int TaskLimit { get; private set; }
    public int MostNumOneDay { get; private set; }

    /// <summary>After the first time of asking, the second, and so on.</summary>
    public int[] Interval { get; private set; } = [];

    public int AdInterval { get; private set; }
    public int StayTime { get; private set; }
}
