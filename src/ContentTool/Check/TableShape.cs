using System.Text.Json;
using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

/// <summary>Every file is JSON, belongs to a table, and has only members that the table knows, with cells that can be read.</summary>
static class TableShape
{
    /// <summary>Of these only the files beside them hold rows; the tables read them nevertheless.</summary>
    static readonly string[] splitTables = ["Language", "Choice", "Dialog", "MonopolyShop"];

    /// <summary>False when a table as a whole is missing or broken, so that all that names its rows would be found too.</summary>
    public static bool CanBeRead(string content, Findings findings)
    {
        var folder = Path.Combine(content, TableTool.Folder);
        var tables = Table.All.ToDictionary(table => table.GetType().Name["Table".Length..]);
        var files = Directory.GetFiles(folder, "*.json", SearchOption.AllDirectories)
            .Select(path => Path.GetRelativePath(folder, path)[..^".json".Length].Replace('\\', '/')).Order(StringComparer.Ordinal).ToArray();
        var isWhole = true;
        foreach (var file in files)
        {
            if (tables.TryGetValue(file.Split('/')[0], out var table))
                isWhole &= CheckMembers(Path.Combine(folder, file + ".json"), file, table.GetType(), findings);
            else
                findings.Add($"{file}.json belongs to no table.");
        }

        foreach (var missing in splitTables.Concat(TablesWithSources(content)).Except(files))
        {
            findings.Add($"{missing}.json is missing.");
            isWhole = false;
        }

        return isWhole;
    }

    static IEnumerable<string> TablesWithSources(string content) => Directory.Exists(Path.Combine(content, "Sources"))
        ? TableBuild.Make(content).Files.Keys.Where(file => file.StartsWith(TableTool.Folder, StringComparison.Ordinal)).Select(file => file[TableTool.Folder.Length..^".json".Length])
        : [];

    static bool CheckMembers(string path, string file, Type table, Findings findings)
    {
        try
        {
            using var document = JsonDocument.Parse(File.ReadAllText(path));
            var root = document.RootElement;
            var records = root.ValueKind == JsonValueKind.Array ? root.EnumerateArray().ToArray() : [root];
            var columns = table.GetProperties().Select(property => property.Name).ToHashSet();
            foreach (var member in records.SelectMany(record => record.EnumerateObject()).Select(member => member.Name).Distinct())
            {
                if (!columns.Contains(member))
                    findings.Add($"{file}.json: {table.Name} has no column {member}.");
            }

            var pairs = table.GetProperties().Where(property => property.PropertyType == typeof(Dictionary<int, int>)).Select(property => property.Name).ToArray();
            var broken = records.SelectMany(record => pairs, (record, column) => (record, column)).Where(cell => !HoldsPairs(cell.record, cell.column)).ToArray();
            foreach (var (record, column) in broken)
                findings.Add(file, record.GetProperty("Id"), column, "must hold pairs of numbers");

            return broken.Length == 0;
        }
        catch (JsonException error)
        {
            findings.Add($"{file}.json, line {error.LineNumber + 1}: is not JSON ({error.Message})");
            return false;
        }
    }

    /// <summary>The one kind of cell that stops a table from being read at all.</summary>
    static bool HoldsPairs(JsonElement record, string column)
    {
        try
        {
            Table.string2Dic_int_int(record.TryGetProperty(column, out var cell) ? cell.ToString() : "");
            return true;
        }
        catch (FormatException)
        {
            return false;
        }
    }
}
