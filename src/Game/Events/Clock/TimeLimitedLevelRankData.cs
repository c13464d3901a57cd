namespace Petalwheel.Events;

/// <summary>The best times of one run of the timed levels, by level of the ladder.</summary>
public sealed class TimeLimitedLevelRankData
{
    [SavedAs("_activityId")] int activityId;

    public Dictionary<int, TimeLimitedLevelRankDataLevel> LevelRankDic = [];

    public int ActivityId { get => activityId; set => activityId = value; }

    /// <summary>A level of which nothing is known yet gets an empty entry.</summary>
    public TimeLimitedLevelRankDataLevel this[int level]
    {
        get
        {
            if (LevelRankDic.TryGetValue(level, out var known))
                return known;

            StorageManager.UpdateLocalVersion();
            return LevelRankDic[level] = new TimeLimitedLevelRankDataLevel { LevelID = level };
        }
    }

    public bool ContainsKeyLevel(int level) => LevelRankDic.ContainsKey(level);

    /// <summary>What the server says takes the place of what it said before.</summary>
    public void AddTop3Data(int level, List<TimeLimitedLevelRankDataPlayer> rows)
    {
        this[level].Top3DataList = rows;
        StorageManager.UpdateLocalVersion();
    }

    public void AddMineData(int level, TimeLimitedLevelRankDataPlayer row)
    {
        this[level].MineData = row;
        StorageManager.UpdateLocalVersion();
    }
}

public sealed class TimeLimitedLevelRankDataLevel
{
    [SavedAs("_levelID")] int levelID;
    readonly List<TimeLimitedLevelRankDataPlayer> top3DataList = [];
    [SavedAs("_mineData")] TimeLimitedLevelRankDataPlayer? mineData;

    public int LevelID { get => levelID; set => levelID = value; }

    public List<TimeLimitedLevelRankDataPlayer> Top3DataList
    {
        get => top3DataList;
        set
        {
            top3DataList.Clear();
            top3DataList.AddRange(value);
        }
    }

    public TimeLimitedLevelRankDataPlayer MineData { get => mineData ??= new(); set => mineData = value; }
}

/// <summary>One row; the time counts milliseconds, and 0 is none.</summary>
public sealed class TimeLimitedLevelRankDataPlayer
{
    public int PID, Rank, RecordTime;
    public string? NickName;
    public int HeadIcon;
}
