/*
 * Leads from a string key to the TableMapObj ids in junklist.
 */
namespace Petalwheel.Tables;

public sealed class TableMapJunk : TableRow<TableMapJunk, string>
{
    [Row(typeof(TableMapObj))] public string[] junklist { get; private set; } = [];
}
