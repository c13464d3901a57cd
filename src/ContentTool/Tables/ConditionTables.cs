using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;
using Petalwheel.Tasks;

namespace Petalwheel.ContentTool;

/// <summary>
/// The conditions that tables name. A row for many ids has a number in braces that grows with them:
/// <c>1001..1300 all CommonLevel >= {0}</c>.
/// </summary>
static partial class ConditionTables
{
    const string File = "GameData/ConditionData/ConditionConfig.json";
    const int IdsOfKind = 10000;

    static readonly string[] comparisons = ["==", "<", ">", "<=", ">=", "!="];

    public static void Write(string content, TableFiles files)
    {
        var single = new Dictionary<string, int>();
        var counts = new Dictionary<ConditionTypeEnum, int>();
        var (conditions, composites) = (new List<string>(), new List<string>());
        foreach (var row in SourceSheet.Read(content, "conditions").Rows)
        {
            var ids = row["id"].Split("..").Select(id => int.Parse(id, CultureInfo.InvariantCulture)).ToArray();
            for (var id = ids[0]; id <= ids[^1]; id++)
            {
                var checks = GrowingNumber().Replace(row["checks"], number => $"{int.Parse(number.Groups[1].ValueSpan, CultureInfo.InvariantCulture) + id - ids[0]}");
                var list = checks.Split("; ", StringSplitOptions.RemoveEmptyEntries).Select(check => Add(check.Trim()));
                composites.Add($$"""{"Id": {{id}}, "LogicType": {{(row["logic"] == "any" ? 0 : 1)}}, "CheckList": [{{string.Join(", ", list)}}]}""");
            }
        }

        var text = new StringBuilder("{\"class\": \"ConditionConfig\",\n\"Conditions\": [\n").AppendJoin(",\n", conditions)
            .Append("\n],\n\"ConditionDatas\": [\n").AppendJoin(",\n", composites).Append("\n]}\n");
        files.Add(File, text.ToString());

        int Add(string check)
        {
            if (single.TryGetValue(check, out var known))
                return known;

            var words = check.Split(' ');
            var kind = Enum.Parse<ConditionTypeEnum>(words[0] + "Condition");
            var operation = Array.IndexOf(comparisons, words[1]);
            if (operation < 0)
                throw new InvalidDataException($"conditions.tsv: \"{check}\" compares with {words[1]}, which is no comparison.");

            var id = (int)kind * IdsOfKind + counts.GetValueOrDefault(kind);
            counts[kind] = counts.GetValueOrDefault(kind) + 1;
            conditions.Add($$"""{"class": "{{kind}}", "Id": {{id}}, "Operation": {{operation}}, "Args": "{{words.ElementAtOrDefault(2)}}"}""");
            return single[check] = id;
        }
    }

    [GeneratedRegex(@"\{(\d+)\}")]
    private static partial Regex GrowingNumber();
}
