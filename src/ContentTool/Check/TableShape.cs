using System.Text.Json;
using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

/// <summary>Every file is JSON, belongs to a table, and has only members that the table knows.</summary>
static class TableShape
{
    public static void Check(string content, Findings findings)
    {
        var folder = Path.Combine(content, TableTool.Folder);
        var tables = Table.All.ToDictionary(table => table.GetType().Name["Table".Length..], table => table.GetType());
        foreach (var path in Directory.GetFiles(folder, "*.json", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            var file = Path.GetRelativePath(folder, path)[..^".json".Length].Replace('\\', '/');
            if (tables.TryGetValue(file.Split('/')[0], out var table))
                CheckMembers(path, file, table, findings);
            else
                findings.Add($"{file}.json belongs to no table.");
        }
    }

    static void CheckMembers(string path, string file, Type table, Findings findings)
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
        }
        catch (JsonException error)
        {
            findings.Add($"{file}.json, line {error.LineNumber + 1}: is not JSON ({error.Message})");
        }
    }
}
