/*
 * Maps an int key to one step string, kept unparsed.
 */
namespace Petalwheel.Tables;

public sealed class TableChoiceClip : TableRow<TableChoiceClip, int>
{
    public string StepStr { get; private set; } = "";
}
