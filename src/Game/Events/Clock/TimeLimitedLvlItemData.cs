namespace Petalwheel.Events;

/// <summary>A page of the ladder, with its levels from below.</summary>
public sealed record TimeLimitedLvlItemPageData(int PageID, string BgIconName, List<int> lvlIdList);

/// <summary>A level on the ladder, as it stands for this player. The event keeps it up to date.</summary>
public sealed class TimeLimitedLvlItemLvlNodeData(GMTableTimeLimitedLvl row)
{
    public int ID => TableInfo.Id;
    public GMTableTimeLimitedLvl TableInfo => row;
    public NormalRewardGetState LvLState { get; private set; }

    /// <summary>Null where there is no gift.</summary>
    public AwardState RewardState { get; private set; }

    public bool CheckStageGiftRewardIsNull => row.StageRewards is [] or [{ Kind: 0, Count: 0 }, ..];

    internal void UpdateLevelRewardData(NormalRewardGetState state) => LvLState = state;

    internal void UpdateStageRewardData(AwardState state) => RewardState = state;
}
