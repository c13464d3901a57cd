namespace Petalwheel.Events;

/// <summary>
/// Events in which a level has brought something that can wait. A quiet visit to the villa leads to one of them, the next visit to another, and once a
/// day to each; whoever looks at a page by themselves is not led there again. It also sees to it that nobody hears of too many events at once, new players least of all.
/// </summary>
public sealed class EventNews : IFeature
{
    const int FirstDays = 14 * SystemClock.secondsOfDay, NewInFirstDays = 2, NewADay = 4;
    const int TwoMonths = 60 * SystemClock.secondsOfDay, AllRanks = 10;
    const string LastNew = "NewEvents_Time", NewOnThatDay = "NewEvents_Count", LastOf = "NewEvents_Last_";

    readonly List<ActivityLogic> waiting = [];

    /// <summary>The time at which a page was last opened for the player, by the event.</summary>
    readonly Dictionary<int, int> ledThere = [];

    /// <summary>An event may still be announced today of which the player has not heard.</summary>
    public bool HasRoomForNew => NewToday < (DataManager.userInfo.GetInstallSec() < FirstDays ? NewInFirstDays : NewADay);

    static StorageDictionary<string, int> Notes => StorageManager.User.CDRecord;

    static int NewToday => SystemClock.Instance.SameDay(Notes.GetValueOrDefault(LastNew), SystemClock.Now) ? Notes.GetValueOrDefault(NewOnThatDay) : 0;

    /// <summary>The player has heard of one more.</summary>
    public void CountNew() => (Notes[NewOnThatDay], Notes[LastNew]) = (NewToday + 1, SystemClock.Now);

    /// <summary>The player has read an announcement.</summary>
    public static void NoteRead(string title) => Notes[LastOf + title] = SystemClock.Now;

    /// <summary>
    /// The smallest is announced first. Some events have something new every week, and who comes rarely would never hear of the rest: each two months without
    /// a word of it bring an event ahead of all others.
    /// </summary>
    public static int RankOf(string title, int rank)
    {
        var unheard = Math.Min(SystemClock.Now - Notes.GetValueOrDefault(LastOf + title), DataManager.userInfo.GetInstallSec());
        return rank - Math.Max(0, unheard / TwoMonths) * AllRanks;
    }

    /// <summary>Once, for all runs.</summary>
    public void Init() => EventDispatcher.AddEventListener(EventKey.SceneFinishedLoading, LeadThere);

    /// <summary>What the last account has won or seen says nothing about this one.</summary>
    public void Refresh()
    {
        waiting.Clear();
        ledThere.Clear();
    }

    public void Add(ActivityLogic activity)
    {
        if (!waiting.Contains(activity))
            waiting.Add(activity);
    }

    public void MarkSeen(int id)
    {
        if (waiting.RemoveAll(activity => activity.ID == id) > 0)
            ledThere[id] = SystemClock.Now;
    }

    void LeadThere(string scene)
    {
        waiting.RemoveAll(static activity => !activity.IsEnter);
        if (scene == SceneName.MapScene && waiting.Find(activity => !SystemClock.Instance.SameDay(ledThere.GetValueOrDefault(activity.ID), SystemClock.Now)) is { } next)
            PopStackManager.Instance.PushWhenQuiet(nameof(UIActivityEntry), next.ID, true);
    }
}
