/*
 * Groups TableMapSkin rows into a suit, with a name key, an icon, an order and two flags.
 */
namespace Petalwheel.Tables;

public sealed class TableFurnitureSuits : TableRow<TableFurnitureSuits, int>
{
    public int Active { get; private set; }
    public string SuitIcon { get; private set; } = "";
    [Text] public string SuitName { get; private set; } = "";
    [Row(typeof(TableMapSkin))] public int[] Furniture { get; private set; } = [];
    /// <summary>
    /// Marked as ids of TableCondition rows and not with Condition, so the content check treats
    /// them as row ids.
    /// </summary>
    [Row(typeof(TableCondition))] public int[] Complete { get; private set; } = [];
    public int SuitOrder { get; private set; }
    public bool isOpen { get; private set; }
    public bool isActivity { get; private set; }
}
