/*
 * Lists two sets of clothes in a row, both made of TableDress keys.
 */
namespace Petalwheel.Tables;

public sealed class TableChoiceSuit : TableRow<TableChoiceSuit, int>
{
    [Row(typeof(TableDress))] public int[] DressIDs { get; private set; } = [];
    [Row(typeof(TableDress))] public int[] BuySuitIDs { get; private set; } = [];
}
