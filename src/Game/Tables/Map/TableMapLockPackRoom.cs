/*
 * Gives each string key a num and a name key.
 */
namespace Petalwheel.Tables;

public sealed class TableMapLockPackRoom : TableRow<TableMapLockPackRoom, string>
{
    public int num { get; private set; }
    [Text] public string Name { get; private set; } = "";
}
