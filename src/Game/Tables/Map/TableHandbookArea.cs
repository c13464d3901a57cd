namespace Petalwheel.Tables;

public sealed class TableHandbookArea : TableRow<TableHandbookArea, int>
{
    public int AreaId { get; private set; }
    public int OpenCondition { get; private set; }
    public string LockKey { get; private set; } = "";
    public string TitleKey { get; private set; } = "";
    public string TipsKey { get; private set; } = "";
    public string AreaIcon { get; private set; } = "";
    public int[] FurnitureSuit { get; private set; } = [];
}
