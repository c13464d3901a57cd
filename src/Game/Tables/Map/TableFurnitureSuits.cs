namespace Petalwheel.Tables;

public sealed class TableFurnitureSuits : TableRow<TableFurnitureSuits, int>
{
    public int Active { get; private set; }
    public string SuitIcon { get; private set; } = "";
    public string SuitName { get; private set; } = "";
    public int[] Furniture { get; private set; } = [];
    public int[] Complete { get; private set; } = [];
    public int SuitOrder { get; private set; }
    public bool isOpen { get; private set; }
    public bool isActivity { get; private set; }
}
