/*
 * Each row names a span from MinValue to MaxValue, which other tables pick by id in Layers.
 */
namespace Petalwheel.Tables;

public sealed class TablePayLayer : TableRow<TablePayLayer, int>
{
    public int MinValue { get; private set; }
    public int MaxValue { get; private set; }
    public string ShowName { get; private set; } = "";
}
