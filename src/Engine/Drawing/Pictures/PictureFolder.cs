namespace Petalwheel.Engine;

/// <summary>
/// Finds loose picture files below a folder by their path without ending. A table named slices.tsv beside them tells which borders keep their
/// shape (left, top, right, bottom), which shadow a picture has (how far down, how soft, how strong), and whether cameras zoom to it. A row
/// named * speaks of all pictures that have none of their own.
/// </summary>
public sealed class PictureFolder(string root)
{
    static readonly string[] endings = [".svg", ".webp", ".png"];

    readonly Dictionary<string, Dictionary<string, Row>> tables = [];

    public PictureFile? Find(string path)
    {
        foreach (var ending in endings)
        {
            var file = Path.Combine(root, path + ending);
            if (File.Exists(file))
                return Describe(PictureFile.At(file));
        }

        return null;
    }

    /// <summary>Adds borders and shadow from the table beside the file.</summary>
    public PictureFile Describe(PictureFile file)
    {
        var folder = Path.GetDirectoryName(file.Place)!;
        if (!tables.TryGetValue(folder, out var table))
            table = tables[folder] = Read(Path.Combine(folder, "slices.tsv"));

        return table.TryGetValue(Path.GetFileName(file.Place), out var row) || table.TryGetValue("*", out row)
            ? file with { Borders = row.Borders, Shadow = row.Shadow, IsZoomed = row.IsZoomed }
            : file;
    }

    static Dictionary<string, Row> Read(string file)
    {
        var rows = new Dictionary<string, Row>();
        if (!File.Exists(file))
            return rows;

        foreach (var (number, line) in File.ReadLines(file).Index().Skip(1))
        {
            if (line.Length == 0)
                continue;

            try
            {
                var cells = line.Split('\t');
                var shadow = cells.Length > 5 && cells[5].Length > 0 ? cells[5].Split(' ').Select(Number).ToArray() : [0, 0, 0];
                rows.Add(cells[0], new Row(new Borders(Number(cells[1]), Number(cells[2]), Number(cells[3]), Number(cells[4])), new SoftShadow(shadow[0], shadow[1], shadow[2]), cells.ElementAtOrDefault(6) == "zoomed"));
            }
            catch (Exception error) when (error is FormatException or IndexOutOfRangeException or ArgumentException)
            {
                Log.Error($"{file}, line {number + 1}: expected file, left, top, right, bottom and perhaps a shadow of three numbers and 'zoomed' ({error.Message})");
            }
        }

        return rows;
    }

    static float Number(string text) => float.Parse(text);

    readonly record struct Row(Borders Borders, SoftShadow Shadow, bool IsZoomed);
}
