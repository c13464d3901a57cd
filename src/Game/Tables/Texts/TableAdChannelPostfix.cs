/*
 * Keeps one postfix, empty by default, under a text key.
 */
namespace Petalwheel.Tables;

public sealed class TableAdChannelPostfix : TableRow<TableAdChannelPostfix, string>
{
    public string Postfix { get; private set; } = "";
}
