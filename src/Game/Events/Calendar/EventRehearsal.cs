using System.Text.Json;
using System.Text.Json.Nodes;

namespace Petalwheel.Events;

/// <summary>Lets the server's events run without a server, with the rows that it would send: for pictures of their screens, and for tests.</summary>
public static class EventRehearsal
{
    const int IdsPerType = 100_000, FirstCondition = 1000;

    static readonly JsonDocumentOptions forgiving = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    /// <summary>Begins a run of an event now. The player is far enough for it and takes part.</summary>
    public static void Begin(BaseActivityLogic activity, int days = 5)
    {
        SystemClock.SetServerTime(SystemClock.Now);
        if (!ActivityManager.IsActivityConfigInit)
            GMManager.Fill(nameof(GMTable.ActivityConfig), Master().ToJsonString());

        var row = GMTable.ActivityConfig.Get(activity.TypeID * IdsPerType + 1)!;
        var family = row.sheet[..row.sheet.LastIndexOf('_')];
        if (activity.HasSheet && !GMManager.TableIsInit(family))
            GMManager.Fill(family, Branch(family).ToJsonString());

        activity.Refresh();
        ServerDataManager.activityInfo.Add(new ActivityItem(row.Id, activity.TypeID, SystemClock.ServerTime, days * SystemClock.secondsOfDay));
        DataManager.userInfo.Level = Math.Max(DataManager.userInfo.Level, row.Condition - FirstCondition + 1);
        activity.RequestActivity();
        activity.ActivityData![ActivityLogic.FirstEnter] = DataManager.userInfo.Level;
    }

    /// <summary>How the first run of each event looks.</summary>
    static JsonArray Master()
    {
        var calendar = Read("Server/calendar")!;
        var rows = new JsonArray();
        foreach (var plan in calendar["events"]!.AsArray().Where(static plan => plan!["row"] is not null))
        {
            var (type, family) = ((int)plan!["type"]!, (string)plan["family"]!);
            var row = new JsonObject { ["Id"] = type * IdsPerType + 1, ["sheet"] = $"{family}_1", ["ActivityType"] = type };
            foreach (var (column, value) in calendar["everyRow"]!.AsObject().Concat(plan["row"]!.AsObject()))
                row[column] = First(value) is JsonValue text && text.TryGetValue(out string? words)
                    ? words.Replace("{type}", $"{type}").Replace("{family}", family).Replace("{season}", "1")
                    : First(value)?.DeepClone();

            rows.Add(row);
        }

        return rows;
    }

    static JsonArray Branch(string family)
    {
        var rows = new JsonArray();
        foreach (var row in (Read("Server/sheets/" + family) is JsonObject editions ? editions["1"] ?? editions["other"] : Read("Server/sheets/" + family))?.AsArray() ?? [])
            rows.Add(new JsonObject(row!.AsObject().Select(static cell => KeyValuePair.Create(cell.Key, First(cell.Value)?.DeepClone()))));

        return rows;
    }

    /// <summary>Where the runs take turns, the value of the first.</summary>
    static JsonNode? First(JsonNode? value) => value is JsonArray turns ? turns[0] : value;

    static JsonNode? Read(string path) => Res.LoadResource<string>(path) is { } text ? JsonNode.Parse(text, documentOptions: forgiving) : null;
}
