/*
 * Carries what EventEndEmailLogic needs to choose a season for a letter: its type, an end time
 * that has passed and a flag that is still false.
 */
namespace Petalwheel.Player;

/// <summary>A season that the player joined, so that its end can be answered with a letter.</summary>
public sealed class EventEndEmailData
{
    int activityId, activityType, activityEndTime;
    bool isReissueRewardEmail;
    readonly Dictionary<int, int> dic = [];

    public int ActivityId { get => activityId; set => activityId = value; }
    public int ActivityType { get => activityType; set => activityType = value; }

    /// <summary>
    /// Compared with SystemClock.ServerTime, so it is in server seconds; each assignment also
    /// updates the local version.
    /// </summary>
    public int ActivityEndTime
    {
        get => activityEndTime;
        set
        {
            activityEndTime = value;
            StorageManager.UpdateLocalVersion();
        }
    }

    /// <summary>Whether the letter has been written.</summary>
    public bool IsReissueRewardEmail
    {
        get => isReissueRewardEmail;
        set
        {
            isReissueRewardEmail = value;
            StorageManager.UpdateLocalVersion();
        }
    }

    /// <summary>
    /// Reading an absent key gives 0; writing adds or replaces its number.
    /// </summary>
    public int this[int key]
    {
        get => dic.GetValueOrDefault(key);
        set
        {
            dic[key] = value;
            StorageManager.UpdateLocalVersion();
        }
    }

    /// <summary>
    /// Clears the letter flag but keeps numbers already stored by key. The local version is updated
    /// twice, by the last two setters.
    /// </summary>
    public void AddData(int id, int type, int endTime)
    {
        (ActivityId, ActivityType) = (id, type);
        (ActivityEndTime, IsReissueRewardEmail) = (endTime, false);
    }
}
