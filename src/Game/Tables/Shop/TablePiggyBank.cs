namespace Petalwheel.Tables;

public sealed class TablePiggyBank : TableRow<TablePiggyBank, int>
{
    public int StoreId { get; private set; }
    public int RemainTime { get; private set; }
    public int TriggerLevel { get; private set; }
    public int[] RewardCoinList { get; private set; } = [];
    public int MinCollectCoin { get; private set; }
    public string[] Des { get; private set; } = [];
}
