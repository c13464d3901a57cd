namespace Petalwheel.ContentTool;

/// <summary>What is wrong with the content, each with its file, row and column.</summary>
public sealed class Findings
{
    readonly List<string> lines = [];

    public IReadOnlyList<string> Lines => lines;

    public void Add(string file, object row, string column, string what) => lines.Add($"{file}.json, row {row}, {column}: {what}");

    public void Add(string what) => lines.Add(what);
}
