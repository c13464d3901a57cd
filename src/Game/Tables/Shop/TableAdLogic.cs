namespace Petalwheel.Tables;

public sealed class TableAdLogic : TableRow<TableAdLogic, int>
{
    [Row(typeof(TablePayLayer))] public int[] Layers { get; private set; } = [];
    public int Level { get; private set; }
    public int PayTimeLimit { get; private set; }
    public int AdInterval { get; private set; }

    /// <summary>Levels after which a film comes, however short ago the last one was.</summary>
    public int LevelInterval { get; private set; }
}
