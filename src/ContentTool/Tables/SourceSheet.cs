using System.Globalization;

namespace Petalwheel.ContentTool;

/// <summary>A tab-separated file with a head line, as people write it.</summary>
public sealed class SourceSheet
{
    readonly string[] heads;

    SourceSheet(string path)
    {
        var lines = File.ReadAllLines(path);
        heads = lines[0].Split('\t');
        Rows = [.. lines.Skip(1).Where(line => line != "").Select((line, index) => new SourceRow(this, line.Split('\t'), $"{path}:{index + 2}"))];
    }

    public IReadOnlyList<string> Heads => heads;
    public IReadOnlyList<SourceRow> Rows { get; }

    public static SourceSheet Read(string folder, string name) => new(Path.Combine(folder, "Sources", name + ".tsv"));

    internal int ColumnOf(string head)
    {
        var column = Array.IndexOf(heads, head);
        return column >= 0 ? column : throw new InvalidDataException($"There is no column {head}; there are {string.Join(", ", heads)}.");
    }
}

/// <summary>One line of a source sheet. A cell that is left out reads as empty or 0.</summary>
public sealed class SourceRow(SourceSheet sheet, string[] cells, string place)
{
    public string this[string head] => cells.ElementAtOrDefault(sheet.ColumnOf(head)) ?? "";

    public int Int(string head) => (int)Number(head);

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
