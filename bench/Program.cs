using System.Diagnostics;
using Petalwheel.Bench;
using Petalwheel.Engine.Desktop;

// Prints a table of each group of measures, or of those that are named. Ends with 1 when one is over its goal.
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

if (args.Length != 1 && args.All(groups.ContainsKey))
{
    // Each has a process of its own: a server is half as fast where pictures have been painted before.
    var missed = groups.Keys.Where(group => args.Length == 0 || args.Contains(group)).Count(static group =>
    {
        using var process = Process.Start(Environment.ProcessPath!, group);
        process.WaitForExit();
        Console.WriteLine();
        return process.ExitCode != 0;
    });
    return missed > 0 ? 1 : 0;
}

using var display = VirtualDisplay.StartIfNeeded();
if (StartMeasures.IsAsked(args) || ScreenMeasures.IsAsked(args) || WayMeasures.IsAsked(args) || PlayMeasures.IsAsked(args))
    return 0;

var measures = groups[args[0]]().ToArray();
string[][] rows = [["Measure", "Ours", "Rival", "Ratio", "Goal", ""], .. measures.Select(measure => measure.Cells)];
var widths = Enumerable.Range(0, rows[0].Length).Select(column => rows.Max(row => row[column].Length)).ToArray();
foreach (var (number, row) in rows.Index())
{
    Console.WriteLine($"| {string.Join(" | ", row.Zip(widths, (cell, width) => cell.PadRight(width)))} |");
    if (number == 0)
        Console.WriteLine($"|{string.Join('|', widths.Select(width => new string('-', width + 2)))}|");
}

return measures.Any(measure => measure.IsOver) ? 1 : 0;
