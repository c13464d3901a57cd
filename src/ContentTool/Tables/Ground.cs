using System.Text;

namespace Petalwheel.ContentTool;

/// <summary>The floors of rooms, 10 by 10 units that stand on their corner, and what stands in the way of people there.</summary>
static class Ground
{
    const double Side = 10, UnitInWorld = 0.4375;

    /// <summary>People keep well away from what blocks their way. So much less is enough to pass between two pieces of furniture.</summary>
    const double Elbow = 0.45, LeastSide = 0.2;

    /// <summary>Where a point of the floor, counted from the back corner down to the right and down to the left, lies in the world.</summary>
    public static (double X, double Z) PointOf(Room room, double x, double y) =>
        (room.Camera[0] + UnitInWorld * (x - y), room.Camera[2] - UnitInWorld * (x + y - Side));

    /// <summary>The shapes for the template of a room. Ways lead over the edge of its floor.</summary>
    public static string ShapesOf(Room room, SourceSheet footprints, SourceSheet ways, IEnumerable<string> things)
    {
        var text = new StringBuilder("  <Object name=\"Ground\">\n");
        Append(text, room, 0, 0, Side, Side, blocks: false);
        foreach (var row in ways.Rows.Where(row => row["room"] == room.Id))
            Append(text, room, row.Number("x"), row.Number("y"), row.Number("wide"), row.Number("deep"), blocks: false);

        foreach (var row in footprints.Rows.Where(row => things.Contains(row["object"]) && row["passed"] != "yes"))
        {
            var (x, wide) = DrawnIn(row.Number("x"), row.Number("wide"));
            var (y, deep) = DrawnIn(row.Number("y"), row.Number("deep"));
            Append(text, room, x, y, wide, deep, blocks: true);
        }

        return text.Append("  </Object>\n").ToString();
    }

    static (double Start, double Length) DrawnIn(double start, double length)
    {
        var margin = Math.Clamp((length - LeastSide) / 2, 0, Elbow);
        return (start + margin, length - 2 * margin);
    }

    static void Append(StringBuilder text, Room room, double x, double y, double wide, double deep, bool blocks)
    {
        var corners = new[] { PointOf(room, x, y), PointOf(room, x + wide, y), PointOf(room, x + wide, y + deep), PointOf(room, x, y + deep) };
        var outline = string.Join("; ", corners.Select(static corner => $"{Math.Round(corner.X, 2)} {Math.Round(corner.Z, 2)}"));
        text.Append($"    <Object name=\"{(blocks ? "Thing" : "Floor")}\"><GroundShape{(blocks ? " blocks=\"true\"" : "")} outline=\"{outline}\"/></Object>\n");
    }
}
