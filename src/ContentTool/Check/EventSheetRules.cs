/*
 * Checks each JSON file in Server/sheets against the sheet type that GMTable has under the same
 * name. The outer Check finds that type, the inner one compares the column names in the raw JSON
 * and works out how many runs the rows describe, and CheckRun then builds the rows of a single
 * run. Those rows go through the game's own reader, and the objects it returns go to the column,
 * scene, gift and sale rules.
 */
using System.Collections;
using System.Reflection;
using System.Text.Json.Nodes;
using Petalwheel.Events;

namespace Petalwheel.ContentTool;

/// <summary>The rows that the server hands out for its events have columns that the game reads, and goods and texts that it has.</summary>
static class EventSheetRules
{
    public static void Check(string content, Findings findings)
    {
        var folder = Path.Combine(content, "Server", "sheets");
        foreach (var file in Directory.Exists(folder) ? Directory.GetFiles(folder, "*.json") : [])
        {
            var family = Path.GetFileNameWithoutExtension(file);
            // The file's name must equal a property of GMTable, capitals included. A file that
            // matches none is reported and not parsed.
            if (typeof(GMTable).GetProperty(family) is { } sheet)
                Check(family, sheet.PropertyType, JsonNode.Parse(File.ReadAllText(file), documentOptions: new() { CommentHandling = System.Text.Json.JsonCommentHandling.Skip })!, findings);
            else
                findings.Add($"Server/sheets/{family}.json: the game reads no such sheet.");
        }
    }

    static void Check(string family, Type sheet, JsonNode content, Findings findings)
    {
        // The first type argument of the sheet is the class of its rows, so its public properties
        // are the columns allowed.
        var columns = sheet.GetGenericArguments()[0].GetProperties(BindingFlags.Instance | BindingFlags.Public).Select(static column => column.Name).ToHashSet();
        // A file holds either one array of rows or an object whose values are such arrays. Each
        // array is checked as a sheet of its own.
        foreach (var rows in content is JsonObject editions ? editions.Select(static edition => edition.Value!.AsArray()) : [content.AsArray()])
        {
            foreach (var unknown in rows.SelectMany(static row => row!.AsObject().Select(static cell => cell.Key)).Distinct().Where(name => !columns.Contains(name)))
                findings.Add($"Server/sheets/{family}.json: there is no column {unknown}.");

            // A cell with an array holds one value for each run, and the longest array decides how
            // many runs are checked.
            var turns = rows.SelectMany(static row => row!.AsObject()).Max(static cell => cell.Value is JsonArray values ? values.Count : 1);
            for (var run = 0; run < turns; run++)
                CheckRun(family, sheet, rows, run, findings);
        }
    }

    /// <summary>Reads the rows as the game would get them in one run of the event.</summary>
    static void CheckRun(string family, Type sheet, JsonArray rows, int run, Findings findings)
    {
        // Shorter arrays start again: with 2 values, run 2 takes index 2 % 2 = 0. The clone is
        // needed because a JsonNode can have only one parent, and the value still belongs to the
        // file's tree.
        var sent = rows.Select(row => new JsonObject(row!.AsObject().Select(cell => KeyValuePair.Create(cell.Key, (cell.Value is JsonArray turns ? turns[run % turns.Count] : cell.Value)?.DeepClone()))));
        var read = (IGMSheet)Activator.CreateInstance(sheet)!;
        findings.ReadFrom($"Server/sheets/{family}.json", () => read.Init(new JsonArray([.. sent]).ToJsonString()));
        foreach (var row in (IEnumerable)sheet.GetMethod("GetAll")!.Invoke(read, null)!)
        {
            var id = row.GetType().GetProperty("Id")!.GetValue(row)!;
            ColumnRules.CheckRow($"Server/sheets/{family}", id, row, findings);
            SceneRules.CheckRow($"Server/sheets/{family}", id, row, findings);
            PrizeRules.CheckGifts($"Server/sheets/{family}", id, row, findings);
            PrizeRules.CheckSale($"Server/sheets/{family}", id, row, findings);
            if (row is GMTableTimeLimitedLvl { Stage: < 1 or > 3 })
                findings.Add($"Server/sheets/{family}", id, nameof(GMTableTimeLimitedLvl.Stage), "must be 1, 2 or 3");
        }
    }
}
