/*
 * Each row maps strings to strings in a dictionary that starts empty.
 */
namespace Petalwheel.Tables;

public sealed class TableLevelResource : TableRow<TableLevelResource, int>
{
    public Dictionary<string, string> LevelResurces { get; private set; } = [];
}
