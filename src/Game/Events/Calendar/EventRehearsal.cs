using System.Text.Json;
using System.Text.Json.Nodes;
using Petalwheel.Schedule;

namespace Petalwheel.Events;

/// <summary>Lets the server's events run without a server, with the rows that it would send: for pictures of their screens, and for tests.</summary>
public static class EventRehearsal
{
    const int IdsPerType = 100_000, FirstCondition = 1000, Runs = 3;

    static Programme? programme;

    static readonly JsonSerializerOptions forgiving = new(JsonSerializerDefaults.Web) { ReadCommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    /// <summary>Begins a run of an event now, one of the first three. The player is far enough for it and takes part.</summary>
    public static void Begin(BaseActivityLogic activity, int days = 5, int run = 1)
    {
        Schedule(activity, days, run);
        activity.RequestActivity();
        activity.ActivityData![ActivityLogic.FirstEnter] = DataManager.userInfo.Level;
        activity.ActivityData[ActivityLogic.PopEveryday] = activity.Now;
    }

    /// <summary>The haunted feast runs now, and so many of its levels are won.</summary>
    public static void BeginHalloween(int passed)
    {
        const int type = HalloweenActivityLogic.ActivityTypeId;
        SystemClock.SetServerTime(SystemClock.Now);
        HalloweenActivityLogic.CountedRun = type * IdsPerType + 1;
        ServerDataManager.activityInfo.Add(new ActivityItem(HalloweenActivityLogic.CountedRun, type, SystemClock.ServerTime - 1, SystemClock.secondsOfDay));
        DataManager.userInfo.Level = Math.Max(DataManager.userInfo.Level, HalloweenActivityLogic.Condition - FirstCondition + 1);
        LevelManager.SetLevelCount(type, HalloweenActivityLogic.ID, passed, passed: true);
    }

    /// <summary>The calendar lists a run that begins now, and the player's level is high enough for it.</summary>
    public static void Schedule(BaseActivityLogic activity, int days = 5, int run = 1)
    {
        SystemClock.SetServerTime(SystemClock.Now);
        programme ??= Read<Programme>("Server/calendar")!;
        var planned = new EventRun(programme.Events.First(plan => plan.Type == activity.TypeID), run - 1);
        var family = planned.Plan.Family;
        var book = new SheetBook(programme, Read<JsonNode>("Server/sheets/" + family) is { } sheet ? new Dictionary<string, JsonNode> { [family] = sheet } : []);
        if (!ActivityManager.IsActivityConfigInit)
            GMManager.Fill(nameof(GMTable.ActivityConfig), FirstRuns(book).ToJsonString());

        if (activity.HasSheet)
            GMManager.Fill(family, $"{planned.Id}", (book.Rows(planned, Calendar.StartOf(Calendar.DayOf(SystemClock.ServerTime))) ?? []).ToJsonString());

        // Its local twin would hold it up.
        LocalActivityManager.Existing?.Refresh();
        activity.Refresh();
        ServerDataManager.activityInfo.Add(new ActivityItem(planned.Id, activity.TypeID, SystemClock.ServerTime, days * SystemClock.secondsOfDay));
        DataManager.userInfo.Level = Math.Max(DataManager.userInfo.Level, GMTable.ActivityConfig.Get(planned.Id)!.Condition - FirstCondition + 1);
    }

    /// <summary>How the first runs of each event look.</summary>
    static JsonArray FirstRuns(SheetBook book) =>
        [.. book.Programme.Events.SelectMany(plan => Enumerable.Range(0, Runs).Select(number => book.MasterRow(new EventRun(plan, number)))).Where(static row => row is not null)];

    static T? Read<T>(string path) where T : class => Res.LoadResource<string>(path) is { } text ? JsonSerializer.Deserialize<T>(text, forgiving) : null;
}
