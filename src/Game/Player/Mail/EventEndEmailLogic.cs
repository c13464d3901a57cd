namespace Petalwheel.Player;

/// <summary>Knows which seasons the player joined, so that what is left of their currency can be answered with a letter once they are over.</summary>
public sealed class EventEndEmailLogic
{
    const int OldestLikelyTime = 101, DaysKept = 30;

    /// <summary>What was over by then is remembered no longer.</summary>
    public static int OldestKept => SystemClock.ServerTime - DaysKept * SystemClock.secondsOfDay;

    public StorageDictionary<int, EventEndEmailData> EventEndEmailDataDic => StorageManager.Instance.GetStorage<StorageActivityInfo>().EventEndEmail_Data;

    public void AddNewEventJoinedData(int _activityId, int _activityType, int _endTime)
    {
        if (!EventEndEmailDataDic.TryGetValue(_activityId, out var season))
        {
            season = new EventEndEmailData();
            season.AddData(_activityId, _activityType, _endTime);
            EventEndEmailDataDic.Add(_activityId, season);
        }
        else if (season.ActivityType == _activityType && season.ActivityEndTime != _endTime)
            season.ActivityEndTime = _endTime;
    }

    /// <summary>The first season of a kind that is over and has had no letter yet: one at a time.</summary>
    public bool CheckCanSendEventEndEmail(int activityType, out List<EventEndEmailData> emailDataList)
    {
        emailDataList = [.. GetEnded(activityType).Take(1)];
        return emailDataList.Count > 0;
    }

    /// <summary>All of them.</summary>
    public IEnumerable<EventEndEmailData> GetEnded(int activityType) => EventEndEmailDataDic.Values
        .Where(season => season.ActivityType == activityType && !season.IsReissueRewardEmail && season.ActivityEndTime <= SystemClock.ServerTime);

    /// <summary>Forgets seasons that were over a month ago and had their letter, and tells which.</summary>
    public List<EventEndEmailData> TakeOld(int activityType)
    {
        var old = EventEndEmailDataDic.Values.Where(season => season.ActivityType == activityType && season.IsReissueRewardEmail
            && season.ActivityEndTime <= OldestKept).ToList();
        old.ForEach(season => EventEndEmailDataDic.Remove(season.ActivityId));
        return old;
    }

    /// <summary>Call this first and send the letter then, so that it can never be sent twice.</summary>
    public void UpdateSendEventEndEmail(int _activityId)
    {
        if (EventEndEmailDataDic.TryGetValue(_activityId, out var season))
            season.IsReissueRewardEmail = true;
    }

    /// <summary>Whether the server's time is known and the server can be reached.</summary>
    public bool CheckNetworkReachability()
    {
        if (SystemClock.ServerTime < OldestLikelyTime)
            DebugUtil.Log(" ----- EventEndMailLogic- ,ServerTime is out of sync , servertime == " + SystemClock.ServerTime);
        else if (!GameLoop.Current.Device.IsOnline)
            DebugUtil.Log(" ----- EventEndMailLogic- ,Suddenly disconnect from the network , servertime == " + SystemClock.ServerTime);
        else
            return true;

        return false;
    }
}
