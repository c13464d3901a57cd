/*
 * Sets up gifts that are tied to a player's progress: tasks, levels, coins and earlier purchases
 * stand beside the TableStore rows, the times and the looks of the offer.
 */
namespace Petalwheel.Tables;

public sealed class TableLevelLimitGift : TableRow<TableLevelLimitGift, int>
{
    public int EnterType { get; private set; }
    public int GiftGroup { get; private set; }
    public int RefPrevGroup { get; private set; }
    public int[] TriggerTask { get; private set; } = [];
    public int[] CoinRange { get; private set; } = [];
    /// <summary>
    /// Takes fractions, while CoinRange holds whole numbers.
    /// </summary>
    public float[] PrevPurchaseRange { get; private set; } = [];
    public int[] TriggerLevel { get; private set; } = [];
    /// <summary>
    /// Can name several TableStore rows for one gift, where TableFestivalLimitGift names one.
    /// </summary>
    [Row(typeof(TableStore))] public int[] StoreId { get; private set; } = [];
    public int RemainTime { get; private set; }
    public int Time { get; private set; }
    public int RepeatCount { get; private set; }
    public string MainGameIcon { get; private set; } = "";
    public string Character { get; private set; } = "";
    public string RoleEmoj { get; private set; } = "";
    /// <summary>
    /// A number and not a bool, so it has to be compared with a value.
    /// </summary>
    public int IsFlip { get; private set; }
}
