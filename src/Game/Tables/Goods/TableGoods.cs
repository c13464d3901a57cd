/*
 * Gives a goods id its name key, its icon under Const.ItemIconPath and its Type.
 */
namespace Petalwheel.Tables;

public sealed class TableGoods : TableRow<TableGoods, int>
{
    [Text] public string Name { get; private set; } = "";
    [Picture(Const.ItemIconPath + "{0}")] public string Icon { get; private set; } = "";
    public int Type { get; private set; }
}
