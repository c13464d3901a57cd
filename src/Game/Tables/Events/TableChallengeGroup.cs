namespace Petalwheel.Tables;

public sealed class TableChallengeGroup : TableRow<TableChallengeGroup, int>
{
    public int Time { get; private set; }
    public int[] Group { get; private set; } = [];
}
