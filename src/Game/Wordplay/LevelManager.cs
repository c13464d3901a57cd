namespace Petalwheel.Wordplay;

/// <summary>Knows which level is played or entered next, in the villa's own story and in every event.</summary>
public static class LevelManager
{
    /// <summary>The event whose level is played: its kind and its number. (0, 0) is the villa's own story.</summary>
    public static Int2 CurActivityId { get; set; } = new(0, 0);

    public static int GetActivityWillEnterLevel(Int2 activity) => GetActivityWillEnterLevel(activity.field1, activity.field2);

    public static int GetActivityWillEnterLevel(int activityId, int id) =>
        activityId == 0 ? DataManager.userInfo.Level : Math.Max(1, StorageManager.User.ActivityLevel.GetValueOrDefault(id, 1));
}
