/*
 * Each row is a help entry with a title key, icon names and the numbers of its conditions.
 */
namespace Petalwheel.Tables;

public sealed class TableGameHelp : TableRow<TableGameHelp, int>
{
    public int Type { get; private set; }
    [Text] public string Title { get; private set; } = "";
    public string[] IconList { get; private set; } = [];
    [Condition] public int[] ConditionList { get; private set; } = [];
}
