namespace Petalwheel.Tables;

public sealed class TableFestivalLimitGift : TableRow<TableFestivalLimitGift, int>
{
    public int StoreId { get; private set; }
    public string LockName { get; private set; } = "";
    public string BG { get; private set; } = "";
    public string Title { get; private set; } = "";
    public string Des { get; private set; } = "";
    public string Corner { get; private set; } = "";
    public string Icon { get; private set; } = "";
    public int ActyId { get; private set; }
    public int ConditionId { get; private set; }
    public bool IsLocal { get; private set; }
    public int Rank { get; private set; }
    public int Duration { get; private set; }
    public int CD { get; private set; }
    public bool IsPreview { get; private set; }
    public string[] HideList { get; private set; } = [];
    public float[] CamPosSize { get; private set; } = [];
    public string ShowUIName { get; private set; } = "";
}
