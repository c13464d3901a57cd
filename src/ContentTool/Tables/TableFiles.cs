using System.Collections;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

/// <summary>One row of a table about to be written: column names and values, packed cells as lists.</summary>
public sealed class TableCells : IEnumerable<KeyValuePair<string, object>>
{
    readonly List<KeyValuePair<string, object>> cells = [];

    public void Add(string column, object value) => cells.Add(new(column, value));

    public IEnumerator<KeyValuePair<string, object>> GetEnumerator() => cells.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

/// <summary>The files of TableJsons as they shall be: one row a line, so that a change shows as one.</summary>
public sealed class TableFiles
{
    static readonly JsonSerializerOptions plainText = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    readonly SortedDictionary<string, string> files = new(StringComparer.Ordinal);

    /// <summary>Text by path below the content folder.</summary>
    public IReadOnlyDictionary<string, string> Files => files;

    /// <summary>A table of rows, in this order. A column that the table's class does not know is refused.</summary>
    public void Add<TTable>(IEnumerable<TableCells> rows, string splitFile = "") where TTable : ITable => Add(typeof(TTable), rows, splitFile);

    /// <inheritdoc cref="Add{TTable}"/>
    public void Add(Type table, IEnumerable<TableCells> rows, string splitFile = "")
    {
        var lines = rows.Select(row => Write(table, row, ", ")).ToArray();
        files[PathOf(table, splitFile)] = lines.Length == 0 ? "[]\n" : $"[\n{string.Join(",\n", lines)}\n]\n";
    }

    /// <summary>A table that is one record.</summary>
    public void AddRecord<TTable>(TableCells record) where TTable : ITable => files[PathOf(typeof(TTable), "")] = Write(typeof(TTable), record, ",\n  ") + "\n";

    /// <summary>Any other file that the game reads.</summary>
    public void Add(string path, string text) => files[path] = text;

    static string PathOf(Type table, string splitFile)
    {
        var name = table.Name["Table".Length..];
        return TableTool.Folder + name + (splitFile == "" ? "" : "/" + splitFile) + ".json";
    }

    static string Write(Type table, TableCells cells, string between)
    {
        var text = new StringBuilder("{");
        foreach (var (column, value) in cells)
        {
            if (table.GetProperty(column) is null)
                throw new InvalidDataException($"{table.Name} has no column {column}.");

            if (text.Length > 1)
                text.Append(between);
            else if (between.Contains('\n'))
                text.Append(between.AsSpan(1));

            text.Append('"').Append(column).Append("\": ").Append(ToJson(value));
        }

        return text.Append(between.Contains('\n') ? "\n}" : "}").ToString();
    }

    static string ToJson(object value) => value switch
    {
        bool yes => yes ? "true" : "false",
        int or long => Convert.ToString(value)!,
        double or float => Convert.ToString(value)!,
        string text => JsonSerializer.Serialize(text, plainText),
        IEnumerable list => JsonSerializer.Serialize(string.Join(',', list.Cast<object>().Select(item => Convert.ToString(item))), plainText),
        _ => throw new ArgumentException($"A cell cannot hold {value.GetType().Name}."),
    };
}
