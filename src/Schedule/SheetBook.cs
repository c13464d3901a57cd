using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Petalwheel.Schedule;

/// <summary>
/// The rows that the game reads for its events, as the server sends them. <c>sheets/Family.json</c> holds one list for all runs, or an
/// object with a list for a season's number and one under "other". A cell that is a list takes its values in turn, run by run.
/// </summary>
public sealed partial class SheetBook(Programme programme, IReadOnlyDictionary<string, JsonNode> sheets)
{
    const int Day = 24 * 3600, Noon = 4 * 3600;
    const string Extras = "BindStore";

    public Programme Programme => programme;

    /// <summary>The runs whose rows the game may ask for in a week: this one's, the next one's, and older ones with rewards to pay.</summary>
    public IEnumerable<EventRun> RunsOf(long week) =>
        from plan in programme.Events
        from run in plan.Runs(week - plan.SheetDays * Day, week + 14 * Day)
        where run.ShowEnd > week || run.End > week - plan.SheetDays * Day
        select run;

    /// <summary>Everything for one week as JSON, always in the same order, so that equal content gives equal bytes.</summary>
    public byte[] Write(long week)
    {
        var runs = RunsOf(week).ToList();
        using var buffer = new MemoryStream();
        using (var json = new Utf8JsonWriter(buffer))
        {
            json.WriteStartObject();
            json.WriteStartArray("master");
            foreach (var run in runs)
                MasterRow(run)?.WriteTo(json);
            json.WriteEndArray();
            json.WriteStartObject("branch");
            foreach (var run in runs)
                if (Rows(run) is { } rows)
                    WriteSheet($"{run.Plan.Family}_{run.Id}", rows);
            foreach (var (name, rows) in sheets)
                if (name != Extras && programme.Events.All(plan => plan.Family != name))
                    WriteSheet(name, Fill(rows, Calendar.StartOf(0), 0));
            WriteSheet(Extras, Fill(ExtrasOf(runs), Calendar.StartOf(0), 0));
            json.WriteEndObject();
            json.WriteEndObject();

            void WriteSheet(string name, JsonArray rows)
            {
                json.WritePropertyName(name);
                rows.WriteTo(json);
            }
        }
        return buffer.ToArray();
    }

    /// <summary>The run's row in the event configuration. A column that holds a list takes its values in turn, run by run.</summary>
    public JsonObject? MasterRow(EventRun run)
    {
        if (run.Plan.Row is not { } own)
            return null;

        var row = new JsonObject
        {
            ["Id"] = run.Id,
            ["sheet"] = $"{run.Plan.Family}_{run.Id}",
            ["ActivityType"] = run.Plan.Type,
        };
        foreach (var (column, value) in programme.EveryRow.Where(common => !own.ContainsKey(common.Key)).Concat(own))
            row[column] = Name(InTurn(value, run.Number), run);
        return row;
    }

    /// <summary>The rows of a run's own sheet; null for an event that has none. A rehearsal begins when it likes.</summary>
    public JsonArray? Rows(EventRun run, long? start = null)
    {
        var sheet = sheets.GetValueOrDefault(run.Plan.Family);
        var rows = sheet is JsonObject editions ? editions[$"{run.Season}"] ?? editions["other"] : sheet;
        return rows is null ? null : Fill(rows, start ?? run.Start, run.Number);
    }

    /// <summary>What baskets of the shop hold besides, by the run that adds it. Rows of a file of their own come first.</summary>
    JsonArray ExtrasOf(IEnumerable<EventRun> runs)
    {
        var rows = sheets.GetValueOrDefault(Extras)?.DeepClone().AsArray() ?? [];
        foreach (var run in runs)
        {
            if (run.Plan.Extra is { } extra)
                rows.Add(new JsonObject([new("Id", run.Id), .. extra.Select(cell => KeyValuePair.Create(cell.Key, InTurn(cell.Value, run.Number)?.DeepClone()))]));
        }

        return rows;
    }

    static JsonNode? InTurn(JsonNode? value, int number) => value is JsonArray turns ? turns[number % turns.Count] : value;

    static JsonNode? Name(JsonNode? value, EventRun run) => value?.GetValueKind() != JsonValueKind.String
        ? value?.DeepClone()
        : value.GetValue<string>()
            .Replace("{type}", $"{run.Plan.Type}")
            .Replace("{family}", run.Plan.Family)
            .Replace("{season}", $"{run.Season}");

    static JsonArray Fill(JsonNode rows, long start, int number) =>
        [.. rows.AsArray().Select(row => new JsonObject(row!.AsObject().Select(cell => KeyValuePair.Create(cell.Key, Date(InTurn(cell.Value, number), start)))))];

    /// <summary>"day 3": noon UTC of the run's third day, which every region counts to that day.</summary>
    static JsonNode? Date(JsonNode? value, long start) =>
        value?.GetValueKind() == JsonValueKind.String && RelativeDay().Match(value.GetValue<string>()) is { Success: true } day
            ? start + (int.Parse(day.Groups[1].Value) - 1) * Day + Noon
            : value?.DeepClone();

    [GeneratedRegex(@"^day (\d{1,5})$")]
    private static partial Regex RelativeDay();
}
