/*
 * Each row is a handbook entry for an AreaId, which ties texts and an icon to TableHandbookSuit
 * rows.
 */
namespace Petalwheel.Tables;

public sealed class TableHandbookArea : TableRow<TableHandbookArea, int>
{
    public int AreaId { get; private set; }
    /// <summary>
    /// Takes the id of a TableTask row in spite of its name, not a condition number.
    /// </summary>
    [Row(typeof(TableTask))] public int OpenCondition { get; private set; }
    [Text] public string LockKey { get; private set; } = "";
    [Text] public string TitleKey { get; private set; } = "";
    [Text] public string TipsKey { get; private set; } = "";
    public string AreaIcon { get; private set; } = "";
    [Row(typeof(TableHandbookSuit))] public int[] FurnitureSuit { get; private set; } = [];
}
