using System.Diagnostics.CodeAnalysis;

namespace Petalwheel.Events;

/// <summary>The server's calendar: which events run now and in the coming days.</summary>
public sealed class ActivityInfo
{
    readonly List<ActivityItem> activities = [];
    readonly Dictionary<int, ActivityItem> actydic = [];

    /// <summary>When the server told it, by its own clock.</summary>
    int toldAt;

    /// <summary>Fetches the calendar unless it is here already, from today. The answer is none when that fails; then the old one stays.</summary>
    public void GetAllActivity(Action<List<ActivityItem>?>? callback = null)
    {
        if (activities.Count > 0 && SystemClock.Instance.SameDay(toldAt, SystemClock.ServerTime))
        {
            callback?.Invoke(activities);
            return;
        }

        HttpRequestTool.SendMessage(new Body(URLConfig.GetActivityList), Read, Fail);

        void Read(string text)
        {
            var reply = JsonTree.Parse(text);
            var isGood = reply["code"].Int == 0;
            if (isGood)
                Take(reply);

            callback?.Invoke(isGood ? activities : null);
        }

        void Fail(string error)
        {
            callback?.Invoke(null);
            DebugUtil.LogError("get all activity Fail :" + error);
        }
    }

    /// <summary>How the players of a run stand, as the server writes it. Nobody answers for a run whose row is not here, or in which the player may not take part.</summary>
    public static void GetRankingList(string activityId, Action<string, bool> callback)
    {
        if (!int.TryParse(activityId, out var id) || GMTable.ActivityConfig.Get(id) is not { ActivityType: (int)ActivityId.Rank } row
            || !ActivityManager.Instance.RankActivityLogic.IsFor(row))
            return;

        HttpRequestTool.SendMessage(new ActivityRankingBody(activityId), text =>
        {
            var isGood = JsonTree.Parse(text)["code"].Int == 0;
            callback(isGood ? text : "", isGood);
        }, _ => callback("", false));
    }

    /// <summary>The next question goes to the server again.</summary>
    public void Clear() => activities.Clear();

    /// <summary>Runs that have not begun.</summary>
    public IEnumerable<ActivityItem> Coming => activities.Where(static run => run.activity_start > SystemClock.ServerTime);

    /// <summary>All listed runs of a kind, in the order in which they begin.</summary>
    public List<ActivityItem> RunsOf(int type) => [.. activities.Where(run => run.activity_type == type).OrderBy(static run => run.activity_start)];

    /// <summary>The number of the first listed run of a kind, as text; none when there is no run.</summary>
    public string? GetActivityId(int type) => FirstOf(type)?.activity_id;

    /// <summary>-1 when there is no run.</summary>
    public int GetActivityId_INT(int type) => FirstOf(type)?.activity_id_int ?? -1;

    public bool TryGetActivityItem(int type, [NotNullWhen(true)] out ActivityItem? item) => (item = FirstOf(type)) is not null;

    public bool IsActivityTypeOpen(int type) => TryGetOpenActivity(type, out _);

    public bool TryGetOpenActivity(int type, [NotNullWhen(true)] out ActivityItem? item) =>
        (item = activities.Find(run => run.activity_type == type && run.IsOpen)) is not null;

    public bool IsActivityOpen(int type, int id) => IsActivityTypeOpen(type) && GetActivityId_INT(type) == id;

    /// <summary>Whether a run can be seen; the item is there as long as it is listed.</summary>
    public bool TryGetActivity(int activityId, out ActivityItem? item) => actydic.TryGetValue(activityId, out item) && item.IsShown;

    /// <summary>Whether a run can be played.</summary>
    public bool TryGetActivity(int activityId) => activities.Exists(run => run.activity_id_int == activityId && run.IsOpen);

    /// <summary>Lists a run that no server knows, in place of all others of its kind.</summary>
    public void Add(ActivityItem run)
    {
        activities.RemoveAll(other => other.activity_type == run.activity_type);
        activities.Add(run);
        actydic[run.activity_id_int] = run;
    }

    void Take(JsonTree reply)
    {
        activities.Clear();
        actydic.Clear();
        foreach (var run in JsonTree.Parse(reply["activities"].Text))
        {
            var item = new ActivityItem(run);
            activities.Add(item);
            if (!actydic.TryAdd(item.activity_id_int, item))
                DebugUtil.LogError("{0} repeated", item.activity_id_int);
        }

        SystemClock.SetServerTime(toldAt = reply["time"].Int);
        if (activities.Count > 0)
            EventDispatcher.TriggerEvent(EventKey.OnActivityItemsBack);
    }

    /// <summary>The first that is not quite over; when all are, the first.</summary>
    ActivityItem? FirstOf(int type) =>
        activities.Find(run => run.activity_type == type && run.activity_show_end >= SystemClock.ServerTime) ?? activities.Find(run => run.activity_type == type);
}
