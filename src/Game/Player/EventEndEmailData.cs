/*
 * Holds one joined season's end time, letter flag and keyed numbers, and calls
 * StorageManager.UpdateLocalVersion whenever one of these is set, even to the value it already
 * had.
 */
namespace Petalwheel.Player;

/// <summary>A season that the player joined, so that its end can be answered with a letter.</summary>
public sealed class EventEndEmailData
{
    int _activityId, _activityType, _activityEndTime;
    bool _isReissueRewardEmail;
    readonly Dictionary<int, int> _dic = [];

    /// <summary>
    /// Setting the id or the type alone leaves the local version as it is; AddData sets both before
    /// the end time, whose setter updates it.
    /// </summary>
    public int ActivityId { get => _activityId; set => _activityId = value; }
    public int ActivityType { get => _activityType; set => _activityType = value; }

    public int ActivityEndTime
    {
        get => _activityEndTime;
        set
        {
            _activityEndTime = value;
            StorageManager.UpdateLocalVersion();
        }
    }

    /// <summary>Whether the letter has been written.</summary>
    public bool IsReissueRewardEmail
    {
        get => _isReissueRewardEmail;
        set
        {
            _isReissueRewardEmail = value;
            StorageManager.UpdateLocalVersion();
        }
    }

    /// <summary>
    /// A key that was never written reads as 0, and reading does not add it.
    /// </summary>
    public int this[int key]
    {
        get => _dic.GetValueOrDefault(key);
        set
        {
            _dic[key] = value;
            StorageManager.UpdateLocalVersion();
        }
    }

    public void AddData(int id, int type, int endTime)
    {
        (ActivityId, ActivityType) = (id, type);
        (ActivityEndTime, IsReissueRewardEmail) = (endTime, false);
    }
}
