namespace Petalwheel.Events;

/// <summary>The missions that one event has given the player, and how many of each set are done. Every change is stored.</summary>
public sealed class ChallengeData
{
    [SavedAs("_dic")] readonly Dictionary<int, ChallengeNode> nodes = [];

    /// <summary>When the day's set began, 0 while there is none, and how many of it are done.</summary>
    [SavedAs("_dayTaskCount")] public Int2 DayFinishCount { get; private set; } = new();

    /// <summary>The same for the missions that last longer than a day.</summary>
    [SavedAs("_weekTaskCount")] public Int2 WeekFinishCount { get; private set; } = new();

    public IReadOnlyCollection<ChallengeNode> Nodes => nodes.Values;

    public ChallengeNode? this[int id] => nodes.GetValueOrDefault(id);

    public void InitTaskCount()
    {
        InitDayTaskCount();
        InitWeekTaskCount();
    }

    /// <summary>The day's set begins now.</summary>
    public void InitDayTaskCount()
    {
        DayFinishCount = new(SystemClock.ServerTime, 0);
        StorageManager.UpdateLocalVersion();
    }

    void InitWeekTaskCount()
    {
        WeekFinishCount = new(SystemClock.ServerToday, 0);
        StorageManager.UpdateLocalVersion();
    }

    /// <summary>The day's set has ended, and there is no other yet.</summary>
    public void ResetDay()
    {
        DayFinishCount = new();
        StorageManager.UpdateLocalVersion();
    }

    /// <summary>Gives a mission of the table. One that the player has already begins anew.</summary>
    public void AddNode(TableChallengeLib mission)
    {
        nodes[mission.Id] = new ChallengeNode(mission.Id, SystemClock.ServerTime, mission.Time);
        StorageManager.UpdateLocalVersion();
    }

    public void RemoveNode(int id)
    {
        if (nodes.Remove(id))
            StorageManager.UpdateLocalVersion();
    }

    /// <summary>Those that are done and whose reward nobody has taken.</summary>
    public IEnumerable<ChallengeNode> Done => Nodes.Where(static node => !node.IsGetAward && Table.ChallengeLib.Get(node.ID) is { } mission && node.Progress >= mission.Args.Count);

    /// <summary>Marks them as paid, and tells what they bring.</summary>
    public List<Goods> TakeDone(Func<ChallengeNode, bool>? which = null)
    {
        List<Goods> rewards = [];
        foreach (var node in Done.Where(node => which?.Invoke(node) != false))
        {
            node.IsGetAward = true;
            rewards.AddRange(Table.ChallengeLib.Get(node.ID)!.FihishAward);
        }

        return rewards;
    }

    public void FinishTaskCount(bool isDay)
    {
        (isDay ? DayFinishCount : WeekFinishCount).field2++;
        StorageManager.UpdateLocalVersion();
    }
}

/// <summary>One mission: since when the player has it, how far it is, and whether its reward was taken.</summary>
public sealed class ChallengeNode
{
    [SavedAs("_id")] public int ID { get; private set; }
    [SavedAs("_startTime")] public int StartTime { get; private set; }
    [SavedAs("_duration")] public int Duration { get; private set; }

    [SavedAs("_progress")]
    public int Progress
    {
        get;
        set
        {
            field = value;
            StorageManager.UpdateLocalVersion();
        }
    }

    [SavedAs("_isGetAward")]
    public bool IsGetAward
    {
        get;
        set
        {
            field = value;
            StorageManager.UpdateLocalVersion();
        }
    }

    public ChallengeNode()
    {
    }

    public ChallengeNode(int id, int startTime, int duration) => (ID, StartTime, Duration) = (id, startTime, duration);
}
