using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Petalwheel.Events;

/// <summary>Lets the server's events run without a server, with the rows that it would send: for pictures of their screens, and for tests.</summary>
public static class EventRehearsal
{
    const int IdsPerType = 100_000, FirstCondition = 1000, Runs = 3;

    static readonly JsonDocumentOptions forgiving = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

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
        ServerDataManager.activityInfo.Add(new ActivityItem(type * IdsPerType + 1, type, SystemClock.ServerTime - 1, SystemClock.secondsOfDay));
        DataManager.userInfo.Level = Math.Max(DataManager.userInfo.Level, HalloweenActivityLogic.Condition - FirstCondition + 1);
        LevelManager.SetLevelCount(type, HalloweenActivityLogic.ID, passed, passed: true);
    }

    /// <summary>The calendar lists a run that begins now, and the player's level is high enough for it.</summary>
    public static void Schedule(BaseActivityLogic activity, int days = 5, int run = 1)
    {
        SystemClock.SetServerTime(SystemClock.Now);
        if (!ActivityManager.IsActivityConfigInit)
            GMManager.Fill(nameof(GMTable.ActivityConfig), Master().ToJsonString());

        var row = GMTable.ActivityConfig.GetAll().FindAll(row => row.ActivityType == activity.TypeID)[run - 1];
        var family = row.sheet[..row.sheet.LastIndexOf('_')];
        if (activity.HasSheet && !GMManager.TableIsInit(family))
            GMManager.Fill(family, Branch(family).ToJsonString());

        // Its local twin would hold it up.
        LocalActivityManager.Existing?.Refresh();
        activity.Refresh();
        ServerDataManager.activityInfo.Add(new ActivityItem(row.Id, activity.TypeID, SystemClock.ServerTime, days * SystemClock.secondsOfDay));
        DataManager.userInfo.Level = Math.Max(DataManager.userInfo.Level, row.Condition - FirstCondition + 1);
    }

    /// <summary>How the first runs of each event look.</summary>
    static JsonArray Master()
    {
        var calendar = Read("Server/calendar")!;
        var rows = new JsonArray();
        foreach (var plan in calendar["events"]!.AsArray().Where(static plan => plan!["row"] is not null))
        {
            var (type, family) = ((int)plan!["type"]!, (string)plan["family"]!);
            for (var run = 1; run <= Runs; run++)
            {
                var row = new JsonObject { ["Id"] = type * IdsPerType + (int)(plan["firstRun"] ?? 1) + run - 1, ["sheet"] = $"{family}_{run}", ["ActivityType"] = type };
                foreach (var (column, value) in calendar["everyRow"]!.AsObject().Concat(plan["row"]!.AsObject()))
                    row[column] = InTurn(value, run) is JsonValue text && text.TryGetValue(out string? words)
                        ? words.Replace("{type}", $"{type}").Replace("{family}", family).Replace("{season}", "1")
                        : InTurn(value, run)?.DeepClone();

                rows.Add(row);
            }
        }

        return rows;
    }

    static JsonArray Branch(string family)
    {
        var rows = new JsonArray();
        foreach (var row in (Read("Server/sheets/" + family) is JsonObject editions ? editions["1"] ?? editions["other"] : Read("Server/sheets/" + family))?.AsArray() ?? [])
            rows.Add(new JsonObject(row!.AsObject().Select(static cell => KeyValuePair.Create(cell.Key, Dated(InTurn(cell.Value, 1))))));

        return rows;
    }

    /// <summary>"day 3" of a run that begins now is the day after tomorrow.</summary>
    static JsonNode? Dated(JsonNode? value) =>
        value is JsonValue text && text.TryGetValue(out string? words) && words.StartsWith("day ", StringComparison.Ordinal) && int.TryParse(words[4..], CultureInfo.InvariantCulture, out var day)
            ? SystemClock.ServerTime + (day - 1) * SystemClock.secondsOfDay
            : value?.DeepClone();

    /// <summary>Where the runs take turns, the value of this one.</summary>
    static JsonNode? InTurn(JsonNode? value, int run) => value is JsonArray turns ? turns[(run - 1) % turns.Count] : value;

    static JsonNode? Read(string path) => Res.LoadResource<string>(path) is { } text ? JsonNode.Parse(text, documentOptions: forgiving) : null;
}
