/*
 * Finds the name of an action folder by a string key.
 */
namespace Petalwheel.Tables;

public sealed class TableActionFolderConfig : TableRow<TableActionFolderConfig, string>
{
    public string ActionFolder { get; private set; } = "";
}
