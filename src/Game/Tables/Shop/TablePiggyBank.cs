/*
 * Holds piggy bank settings, each row linked by StoreId to a row of TableStore.
 */
namespace Petalwheel.Tables;

public sealed class TablePiggyBank : TableRow<TablePiggyBank, int>
{
    [Row(typeof(TableStore))] public int StoreId { get; private set; }
    public int RemainTime { get; private set; }
    public int TriggerLevel { get; private set; }
    /// <summary>
    /// Starts as an empty array, not null, so it can be looped over before a cell fills it.
    /// </summary>
    public int[] RewardCoinList { get; private set; } = [];
    public int MinCollectCoin { get; private set; }
    [Text] public string[] Des { get; private set; } = [];
}
