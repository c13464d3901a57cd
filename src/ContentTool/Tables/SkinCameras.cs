/*
 * Reads the camera records that a tool has saved, checks them and compares them with the furniture
 * and decoration sheets. Run collects the valid records by skin, and TakeOver then goes through
 * each sheet, prints the differences and writes only the chosen skins back. Everything that is
 * wrong is printed through Tell and counted, and the count decides the exit code: 0 without
 * faults, otherwise 1.
 */
namespace Petalwheel.ContentTool;

/// <summary>Compares what the skin camera tool has saved with the sheets, and takes over what somebody chooses of it.</summary>
static class SkinCameras
{
    /// <summary>
    /// Both limits are themselves allowed.
    /// </summary>
    const double SmallestView = 3, LargestView = 12;

    static readonly string[] sheets = ["furniture", "decorations"];

    /// <param name="chosen">Skins whose camera goes into the sheets; the others are only told.</param>
    public static int Run(string content, string file, string[] chosen)
    {
        if (!File.Exists(file))
        {
            Console.WriteLine($"There is no file {file}. The tool tells where it saves.");
            return 1;
        }

        var faults = 0;
        var records = new Dictionary<string, double[]>();
        // The first line is a heading and holds no record.
        foreach (var line in File.ReadLines(file).Skip(1).Where(static line => line != ""))
        {
            // A record needs exactly four numbers, the second of them 0. "1005 1.26,0,-2,6.5"
            // passes; a size of 13 or a line that Read can't take apart counts as a fault. If a
            // skin comes twice, the later record wins.
            if (Read(line) is var (skin, record) && record is [_, 0, _, >= SmallestView and <= LargestView])
                records[skin] = record;
            else
                faults += Tell($"'{line}' is no camera: it needs a skin, x,0,z and a size from {SmallestView} to {LargestView}.");
        }

        // ToHashSet makes the lazy query run, so this is where the sheets are compared and
        // written. It has to come before the check below, which needs the skins of both sheets.
        var known = sheets.SelectMany(sheet => TakeOver(Path.Combine(content, "Sources", sheet + ".tsv"), records, chosen)).ToHashSet();
        // Distinct keeps a skin that is both recorded and chosen from being counted twice.
        faults += records.Keys.Concat(chosen).Distinct().Where(skin => !known.Contains(skin)).Sum(static skin => Tell($"There is no skin {skin} in the sheets."));
        if (chosen.Length > 0 && faults == 0)
            Console.WriteLine("Now make the tables: ContentTool tables");

        return faults == 0 ? 0 : 1;
    }

    /// <summary>
    /// Gives null unless the line has exactly two parts and each number can be read; NaN marks the
    /// ones that can't.
    /// </summary>
    static (string Skin, double[] Record)? Read(string line)
    {
        if (line.Split(' ', StringSplitOptions.RemoveEmptyEntries) is not [var skin, var numbers])
            return null;

        var record = Array.ConvertAll(numbers.Split(','), static text => double.TryParse(text, out var number) ? number : double.NaN);
        return Array.Exists(record, double.IsNaN) ? null : (skin, record);
    }

    /// <summary>Goes through a sheet and gives back the skins that it has.</summary>
    static List<string> TakeOver(string path, Dictionary<string, double[]> records, string[] chosen)
    {
        var lines = File.ReadAllLines(path);
        var heads = lines[0].Split('\t');
        var columns = Array.ConvertAll(["x", "z", "zoom"], head => Array.IndexOf(heads, head));
        List<string> skins = [];
        var isChanged = false;
        for (var i = 1; i < lines.Length; i++)
        {
            var cells = lines[i].Split('\t');
            // Added before the record is looked up, so that a skin without a record still counts
            // as known.
            skins.Add(cells[0]);
            if (!records.TryGetValue(cells[0], out var record))
                continue;

            var now = Array.ConvertAll(columns, column => double.Parse(cells[column]));
            // The second number is left out because Run lets only 0 through. One decimal is kept,
            // so 1.26 becomes 1.3, and a sheet that already says 1.3 is not reported. The order
            // must be that of the columns above: x, z, zoom.
            double[] wanted = [Math.Round(record[0], 1), Math.Round(record[2], 1), Math.Round(record[3], 1)];
            if (now.SequenceEqual(wanted))
                continue;

            var isTaken = chosen.Contains(cells[0]);
            Tell($"{cells[0]} {cells[1]}: {TextOf(now)} {(isTaken ? "becomes" : "in the sheet,")} {TextOf(wanted)}{(isTaken ? "" : " in the file")}");
            if (!isTaken)
                continue;

            foreach (var (column, number) in columns.Zip(wanted))
                cells[column] = number.ToString();

            isChanged = true;
            lines[i] = string.Join('\t', cells);
        }

        // A sheet in which nothing was taken over is not touched.
        if (isChanged)
            File.WriteAllText(path, string.Join('\n', lines) + "\n");

        return skins;
    }

    static string TextOf(double[] numbers) => string.Join(' ', numbers.Select(static number => number.ToString()));

    /// <summary>
    /// Returns 1 so that callers can print a fault and add it to their count in one step.
    /// </summary>
    static int Tell(string line)
    {
        Console.WriteLine(line);
        return 1;
    }
}
