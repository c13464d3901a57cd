/*
 * Holds the rows from which LocalAccumulationActivityLogic takes its rewards.
 */
namespace Petalwheel.Events;

/// <summary>A reward of the collection that the game holds by itself.</summary>
public sealed class AccumulationData : IDataRow<int>, IAccumulationRow
{
    public string _rewardStr = "";

    public int Id { get; set; }
    public int RewardCondition { get; set; }
    public int LevelNum { get; set; }
    public bool IsFurnitureUpgrade { get; set; }
    public int task { get; set; }

    public int ID => Id;
    /// <summary>
    /// Parsed from _rewardStr at the first read and then kept, so a later change of the string does
    /// not reach it.
    /// </summary>
    [NotSaved] public Goods Reward => field ??= Table.string2Triangle_int_int_int(_rewardStr);
}

public sealed class AccumulationTable : DataTable<AccumulationData, int>;
