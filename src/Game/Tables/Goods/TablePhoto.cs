/*
 * Each row describes a photo: a TableTask id, a name key, three plain strings for pictures and a
 * SortNum for its order.
 */
namespace Petalwheel.Tables;

public sealed class TablePhoto : TableRow<TablePhoto, int>
{
    [Row(typeof(TableTask))] public int ActiveTask { get; private set; }
    public string Icon { get; private set; } = "";
    public string UnlockIcon { get; private set; } = "";
    [Text] public string PhotoName { get; private set; } = "";
    public string Photo { get; private set; } = "";
    public int SortNum { get; private set; }
}
