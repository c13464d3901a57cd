namespace Petalwheel.Tables;

public sealed class TableHead : TableRow<TableHead, int>
{
    public string HeadIcon { get; private set; } = "";
    public string HeadUnLockIcon { get; private set; } = "";
    public int Condition { get; private set; }
    public string HeadBg { get; private set; } = "";
    public Goods Price { get; private set; } = new();
    public string Tip { get; private set; } = "";
    public Goods RepeatedReward { get; private set; } = new();
}
