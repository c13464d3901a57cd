namespace Petalwheel.Events;

/// <summary>The best times of one run of the timed levels, by level of the ladder.</summary>
public sealed class TimeLimitedLevelRankData
{
    int _activityId;

    public Dictionary<int, TimeLimitedLevelRankDataLevel> LevelRankDic = [];

    public int ActivityId { get => _activityId; set => _activityId = value; }
}

public sealed class TimeLimitedLevelRankDataLevel
{
    int _levelID;
    readonly List<TimeLimitedLevelRankDataPlayer> top3DataList = [];
    TimeLimitedLevelRankDataPlayer? _mineData;

    public int LevelID { get => _levelID; set => _levelID = value; }
    public List<TimeLimitedLevelRankDataPlayer> Top3DataList => top3DataList;
    public TimeLimitedLevelRankDataPlayer? MineData { get => _mineData; set => _mineData = value; }
}

/// <summary>One row; the time counts milliseconds.</summary>
public sealed class TimeLimitedLevelRankDataPlayer
{
    public int PID, Rank, RecordTime;
    public string? NickName;
    public int HeadIcon;
}
