namespace Petalwheel.Events;

/// <summary>
/// What the save keeps of one run of a live event: a few named values and numbers by key. Negative keys are the framework's own, the others the
/// event's. Every change is stored.
/// </summary>
public sealed class LimitActivityData
{
    public int ActivityType, ID;

    [SavedAs("ballSelectTextureName")] public string? BallSelectTextureName { get; set => Set(out field, value); }
    [SavedAs("ballAwardRecord")] public string? BallAwardRecord { get; set => Set(out field, value); }
    [SavedAs("ballProgress")] public string? BallProgress { get; set => Set(out field, value); }
    [SavedAs("ballFirstDayCompleteLevel")] public int BallFirstDayCompleteLevel { get; set => Set(out field, value); }
    [SavedAs("ballInitialDate")] public int BallInitialDate { get; set => Set(out field, value); }
    [SavedAs("ballInitialLevel")] public int BallInitialLevel { get; set => Set(out field, value); }
    [SavedAs("isRobotLevel")] public bool IsRobotLevel { get; set => Set(out field, value); }
    [SavedAs("levelSheet")] public string? LevelSheet { get; set => Set(out field, value); }

    [SavedAs("Dic")] readonly Dictionary<int, int> entries = [];

    public IReadOnlyDictionary<int, int> Dic => entries;

    /// <summary>0 when there is none.</summary>
    public int this[int key]
    {
        get => entries.GetValueOrDefault(key);
        set
        {
            entries[key] = value;
            StorageManager.UpdateLocalVersion();
        }
    }

    public bool ContainsKey(int key) => entries.ContainsKey(key);

    public void Add(int key, int value) => this[key] = value;

    public void RemoveKey(int key)
    {
        if (entries.Remove(key))
            StorageManager.UpdateLocalVersion();
    }

    /// <summary>For a run that begins anew. Its levels stay the same.</summary>
    public void Clear()
    {
        entries.Clear();
        BallSelectTextureName = BallAwardRecord = BallProgress = "";
        BallFirstDayCompleteLevel = BallInitialDate = BallInitialLevel = 0;
        IsRobotLevel = false;
    }

    static void Set<T>(out T field, T value)
    {
        field = value;
        StorageManager.UpdateLocalVersion();
    }
}
