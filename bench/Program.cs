using Petalwheel.Bench;
using Petalwheel.Engine.Desktop;

// Prints one table of all measures, or of those whose group is named. Ends with 1 when one is over its goal.
var groups = new Dictionary<string, Func<IEnumerable<Measure>>>
{
    ["start"] = StartMeasures.Take,
    ["canvas"] = CanvasMeasures.Take,
    ["scene"] = SceneMeasures.Take,
    ["drawing"] = DrawingMeasures.Take,
    ["paint"] = PaintMeasures.Take,
    ["server"] = ServerMeasures.Take,
    ["screens"] = ScreenMeasures.Take,
    ["way"] = WayMeasures.Take,
    ["play"] = PlayMeasures.Take,
    ["save"] = SaveMeasures.Take,
};

if (ServerProcess.IsAsked(args))
    return 0;

using var display = VirtualDisplay.StartIfNeeded();
if (StartMeasures.IsAsked(args) || ScreenMeasures.IsAsked(args) || WayMeasures.IsAsked(args) || PlayMeasures.IsAsked(args))
    return 0;

var measures = groups.Where(group => args.Length == 0 || args.Contains(group.Key)).SelectMany(group => group.Value()).ToArray();
string[][] rows = [["Measure", "Ours", "Rival", "Ratio", "Goal", ""], .. measures.Select(measure => measure.Cells)];
var widths = Enumerable.Range(0, rows[0].Length).Select(column => rows.Max(row => row[column].Length)).ToArray();
foreach (var (number, row) in rows.Index())
{
    Console.WriteLine($"| {string.Join(" | ", row.Zip(widths, (cell, width) => cell.PadRight(width)))} |");
    if (number == 0)
        Console.WriteLine($"|{string.Join('|', widths.Select(width => new string('-', width + 2)))}|");
}

return measures.Any(measure => measure.IsOver) ? 1 : 0;
