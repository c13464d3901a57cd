namespace Petalwheel.Events;

/// <summary>A dish of the trading event.</summary>
public sealed class TradeData : IDataRow<int>
{
    public int Id;
    public int RewardCondition;
    public int LevelNum;
    public string _rewardStr = "";
    public string Name = "";
    public string Desc = "";
    public int Rank;
    public string TaskID2 = "";
    public int TaskID3;

    public int ID => Id;
    [NotSaved] public Triangle<int, int, int> Reward => field ??= Table.string2Triangle_int_int_int(_rewardStr);
}

public sealed class TradeTable : DataTable<TradeData, int>;
