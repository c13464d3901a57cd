/*
 * Turns the conditions sheet into a JSON file with two lists: single checks, and composites that
 * refer to them by id. Each row becomes one composite, and the local Add makes its checks as they
 * are met, or returns the id of one already made. Ids therefore follow the order of the sheet.
 */
using System.Text;
using Petalwheel.Tasks;

namespace Petalwheel.ContentTool;

/// <summary>The conditions that tables name.</summary>
static class ConditionTables
{
    const string File = "GameData/ConditionData/ConditionConfig.json";
    const int IdsOfKind = 10000;

    /// <summary>
    /// The position is what gets written as "Operation", from 0 for "==" to 5 for "!=", so the
    /// order must stay.
    /// </summary>
    static readonly string[] comparisons = ["==", "<", ">", "<=", ">=", "!="];

    public static void Write(string content, TableFiles files)
    {
        // Finds a check by its exact text, so that rows which ask the same share one id.
        var single = new Dictionary<string, int>();
        var counts = new Dictionary<ConditionTypeEnum, int>();
        var (conditions, composites) = (new List<string>(), new List<string>());
        foreach (var row in SourceSheet.Read(content, "conditions").Rows)
        {
            // Nothing is added yet: Add runs when the ids are joined below, so this list must be
            // gone through just once.
            var list = row["checks"].Split("; ", StringSplitOptions.RemoveEmptyEntries).Select(check => Add(check.Trim()));
            // Only "any" gives 0; every other word, and an empty cell, gives 1.
            composites.Add($$"""{"Id": {{row.Int("id")}}, "LogicType": {{(row["logic"] == "any" ? 0 : 1)}}, "CheckList": [{{string.Join(", ", list)}}]}""");
        }

        var text = new StringBuilder("{\"class\": \"ConditionConfig\",\n\"Conditions\": [\n").AppendJoin(",\n", conditions)
            .Append("\n],\n\"ConditionDatas\": [\n").AppendJoin(",\n", composites).Append("\n]}\n");
        files.Add(File, text.ToString());

        int Add(string check)
        {
            if (single.TryGetValue(check, out var known))
                return known;

            var words = check.Split(' ');
            if (!Enum.TryParse<ConditionTypeEnum>(words[0] + "Condition", out var kind))
                throw new InvalidDataException($"conditions.tsv: \"{check}\" asks for {words[0]}, which nobody knows.");

            var operation = Array.IndexOf(comparisons, words.ElementAtOrDefault(1));
            if (operation < 0)
                throw new InvalidDataException($"conditions.tsv: \"{check}\" has no comparison of {string.Join(" ", comparisons)}.");

            // Each kind has its own block of ids: for a kind of value 3 the first check is 30000
            // and the next new one 30001. More than 10000 of a kind would run into the next block.
            var id = (int)kind * IdsOfKind + counts.GetValueOrDefault(kind);
            counts[kind] = counts.GetValueOrDefault(kind) + 1;
            conditions.Add($$"""{"class": "{{kind}}", "Id": {{id}}, "Operation": {{operation}}, "Args": "{{words.ElementAtOrDefault(2)}}"}""");
            return single[check] = id;
        }
    }
}
