/*
 * Holds the trade's rows under an int key; a row keeps its reward as a string and turns it into
 * Goods when asked.
 */
namespace Petalwheel.Events;

/// <summary>A row of the trade that the game holds by itself.</summary>
public sealed class TradeData : IDataRow<int>, ITradeRow
{
    public string _rewardStr = "";

    public int Id { get; set; }
    public int RewardCondition { get; set; }
    public int LevelNum { get; set; }
    public string Name { get; set; } = "";
    public string Desc { get; set; } = "";
    public int Rank { get; set; }
    public string TaskID2 { get; set; } = "";
    public int TaskID3 { get; set; }
    public bool IsShowDetail { get; set; }
    public bool IsPreview { get; set; }
    public string[] HideList { get; set; } = [];

    public int ID => Id;
    /// <summary>
    /// Parsed at the first read and kept, so a later change of _rewardStr does not reach Goods that
    /// were already read.
    /// </summary>
    [NotSaved] public Goods Reward => field ??= Table.string2Triangle_int_int_int(_rewardStr);
}

public sealed class TradeTable : DataTable<TradeData, int>;
