namespace Petalwheel.Events;

// Which events have a page among the others, and until when the server's events keep the game's own away.
public sealed partial class ActivityManager
{
    const string Bundle = "Activity";

    /// <summary>By the number of the run, in the order in which they began.</summary>
    readonly OrderedDictionary<int, ActivityEntryConfig> dic = [];

    /// <summary>How the server's events look is known.</summary>
    public static bool IsActivityConfigInit => GMManager.TableIsInit(nameof(GMTable.ActivityConfig));

    /// <summary>The prize of a run has not been given yet.</summary>
    public static bool CanGetReward(string activityId) => !StorageManager.User.GetRewardActivityIdList.Contains(activityId);

    /// <summary>Some event has wanted its pictures.</summary>
    public bool ActivateAsset { get; set; }

    public bool IsWaiteLoadAsset => ActivateAsset && !AssetBundleManager.Instance.IsAssetDone(Bundle);

    public void EnPool(ActivityEntryConfig entry) => dic.TryAdd(entry.id, entry);

    public void DePool(int id) => dic.Remove(id);

    /// <summary>The pages that the player can turn to now, in their order.</summary>
    public List<ActivityEntryConfig> SetActivityEntryConfig() => [.. dic.Values.Where(static entry => entry.logic.IsEnter && entry.logic.ID == entry.id).OrderBy(static entry => entry.priority)];

    /// <summary>The race of the server and the game's own do not disturb each other.</summary>
    public static void SetGMActyEndTime(int type, int endTime)
    {
        if (type != (int)ActivityId.Ball)
            StorageManager.User.CDRecord[EndOf(type)] = endTime;
    }

    public static int GetGMActyEndTime(int type) => StorageManager.User.CDRecord.GetValueOrDefault(EndOf(type));

    static string EndOf(int type) => $"ActyType{type}EndTime";
}
