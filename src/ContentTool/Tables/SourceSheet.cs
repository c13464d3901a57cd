using System.Globalization;
using System.Text.RegularExpressions;

namespace Petalwheel.ContentTool;

/// <summary>
/// A tab-separated file with a head line, as people write it. A line that begins with 1001..1300 stands for three hundred, and a number in braces
/// grows with them: <c>1001..1300 all CommonLevel >= {0}</c>.
/// </summary>
public sealed partial class SourceSheet
{
    readonly string[] heads;
    readonly string path;

    SourceSheet(string path)
    {
        this.path = path;
        var lines = File.ReadAllLines(path);
        heads = lines[0].Split('\t');
        Rows = [.. lines.Index().Skip(1).Where(static line => line.Item != "")
            .SelectMany(line => LinesOf(line.Item).Select(text => new SourceRow(this, text.Split('\t'), $"{path}:{line.Index + 1}")))];
    }

    public IReadOnlyList<string> Heads => heads;
    public IReadOnlyList<SourceRow> Rows { get; }

    public static SourceSheet Read(string folder, string name) => new(Path.Combine(folder, "Sources", name + ".tsv"));

    static IEnumerable<string> LinesOf(string line)
    {
        var cells = line.Split('\t', 2);
        if (cells[0].Split("..") is not [var first, var last] || !int.TryParse(first, out var from) || !int.TryParse(last, out var to))
            return [line];

        return Enumerable.Range(from, to - from + 1).Select(id =>
            $"{id}\t{GrowingNumber().Replace(cells[1], number => $"{int.Parse(number.Groups[1].ValueSpan) + id - from}")}");
    }

    [GeneratedRegex(@"\{(\d+)\}")]
    private static partial Regex GrowingNumber();

    /// <summary>What to throw for a name that is not among the right ones.</summary>
    internal InvalidDataException NoColumn(string head, IEnumerable<string> right) => new($"{path}: there is no column {head}{Spelling.Hint(head, right)}");

    internal int ColumnOf(string head)
    {
        var column = Array.IndexOf(heads, head);
        return column >= 0 ? column : throw NoColumn(head, heads);
    }
}

/// <summary>One line of a source sheet. A cell that is left out reads as empty, false or 0.</summary>
public sealed class SourceRow(SourceSheet sheet, string[] cells, string place)
{
    public string this[string head] => cells.ElementAtOrDefault(sheet.ColumnOf(head)) ?? "";

    public bool Bool(string head) => this[head].ToLowerInvariant() switch
    {
        "true" or "1" => true,
        "" or "false" or "0" => false,
        var text => throw new InvalidDataException($"{place}: {head} '{text}' is neither true nor false."),
    };

    public int Int(string head) => Number(head) is var number && number == (int)number
        ? (int)number
        : throw new InvalidDataException($"{place}: {head} '{this[head]}' is no whole number.");

    public double Number(string head)
    {
        var text = this[head];
        if (text == "")
            return 0;

        return double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new InvalidDataException($"{place}: {head} '{text}' is no number.");
    }
}
