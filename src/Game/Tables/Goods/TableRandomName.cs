/*
 * Each string key leads to two texts, EN and CHA.
 */
namespace Petalwheel.Tables;

public sealed class TableRandomName : TableRow<TableRandomName, string>
{
    public string EN { get; private set; } = "";
    public string CHA { get; private set; } = "";
}
