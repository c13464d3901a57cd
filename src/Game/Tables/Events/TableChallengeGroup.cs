/*
 * Each row joins a Time with the ids of TableChallengeLib rows.
 */
namespace Petalwheel.Tables;

public sealed class TableChallengeGroup : TableRow<TableChallengeGroup, int>
{
    public int Time { get; private set; }
    [Row(typeof(TableChallengeLib))] public int[] Group { get; private set; } = [];
}
