/*
 * Holds event rewards keyed by Id, each kept as text and parsed when it is first read.
 */
namespace Petalwheel.Events;

/// <summary>A reward for collecting enough in an event.</summary>
public sealed class AccumulationData : IDataRow<int>
{
    public int Id;
    public int RewardCondition;
    public int LevelNum;
    public string _rewardStr = "";
    public bool IsFurnitureUpgrade;
    public int task;

    public int ID => Id;
    /// <summary>
    /// Cached after the first reading, so a later change of _rewardStr no longer shows.
    /// </summary>
    [NotSaved] public Triangle<int, int, int> Reward => field ??= Table.string2Triangle_int_int_int(_rewardStr);
}

public sealed class AccumulationTable : DataTable<AccumulationData, int>;
