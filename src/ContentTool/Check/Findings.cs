namespace Petalwheel.ContentTool;

/// <summary>What is wrong with the content, each with its file, row and column.</summary>
public sealed class Findings
{
    readonly List<string> lines = [];
    string fileAtHand = "";

    public IReadOnlyList<string> Lines => lines;

    public void Add(string file, object row, string column, string what) => lines.Add($"{file}.json, row {row}, {column}: {what}");

    public void Add(string what) => lines.Add(what);

    /// <summary>Lets the game read a file. What it says about a cell is told with the file's name.</summary>
    public void ReadFrom(string file, Action read)
    {
        fileAtHand = file + ": ";
        read();
        fileAtHand = "";
    }

    public void AddFromGame(string what) => lines.Add(fileAtHand + what);
}
