/*
 * Each row ties a PropId to the TablePayLayer rows it is for, with Conditions and a PopCount
 * beside them.
 */
namespace Petalwheel.Tables;

public sealed class TablePaletteLevelAdSkill : TableRow<TablePaletteLevelAdSkill, int>
{
    [Row(typeof(TablePayLayer))] public int[] Layers { get; private set; } = [];
    public int PropId { get; private set; }
    public int[] Conditions { get; private set; } = [];
    public int PopCount { get; private set; }
}
