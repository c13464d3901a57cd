namespace Petalwheel.ContentTool;

/// <summary>Finds places from which people look at a piece of furniture: beside it, on free floor, and behind nothing tall.</summary>
sealed class Standing(SourceSheet footprints, string[] things)
{
    const double Step = 0.4, Wall = 0.7, Elbow = 0.4, UnitInWorld = 0.4375;

    /// <summary>How the pictures see the world: so many points to a unit sideways, and so many to one that lies farther back.</summary>
    const double Across = 80, Back = 40;

    const double PersonWide = 60, PersonTall = 165, MostHidden = 0.3;

    /// <summary>Of a piece that stands on no floor, from where the camera looks.</summary>
    const double BelowView = 2.3;

    readonly List<SourceRow> blocks = [.. footprints.Rows.Where(row => things.Contains(row["object"]))];

    /// <summary>For the first to the left, the second to the right, and so on, seen from the camera.</summary>
    public IReadOnlyList<(double X, double Z)> Around(Furniture piece, IEnumerable<bool> onTheLeft)
    {
        var own = blocks.Find(row => row["object"] == piece.Object);
        var (x, z) = own is null
            ? (piece.Camera[0], piece.Camera[2] - BelowView)
            : Ground.PointOf(piece.Room, own.Number("x") + own.Number("wide") / 2, own.Number("y") + own.Number("deep") / 2);
        var half = own is null ? 0 : UnitInWorld * (own.Number("wide") + own.Number("deep")) / 2;
        var free = FreePlaces(piece.Room).ToList();
        var (lefts, rights) = (0, 0);
        List<(double X, double Z)> found = [];
        foreach (var isLeft in onTheLeft)
        {
            var row = isLeft ? lefts++ : rights++;
            var away = Math.Min(half + 0.6, 1.5) + row * 0.9;
            var (wishX, wishZ) = (x + (isLeft ? -away : away), z - 0.5 - row * 0.4);
            var place = free.Where(place => found.TrueForAll(other => Distance(place, other) > 0.9 && !Hide(place, other))).MinBy(place => Distance(place, (wishX, wishZ)));
            found.Add(place);
        }

        return found;
    }

    /// <summary>The free place that is nearest to a wish.</summary>
    public (double X, double Z) Nearest(Room room, (double X, double Z) wish) => FreePlaces(room).MinBy(place => Distance(place, wish));

    /// <summary>A point of the floor, or the free place that is nearest to it.</summary>
    public (double X, double Z) At(Room room, double x, double y) => IsFree(room, x, y) ? Ground.PointOf(room, x, y) : Nearest(room, Ground.PointOf(room, x, y));

    IEnumerable<(double X, double Z)> FreePlaces(Room room)
    {
        for (var x = Wall; x <= 10 - Wall; x += Step)
        {
            for (var y = Wall; y <= 10 - Wall; y += Step)
            {
                if (IsFree(room, x, y))
                    yield return Ground.PointOf(room, x, y);
            }
        }
    }

    bool IsFree(Room room, double x, double y)
    {
        var place = Ground.PointOf(room, x, y);
        return !blocks.Exists(row => IsIn(row, x, y) || Hides(row, room, place));
    }

    static bool IsIn(SourceRow row, double x, double y) =>
        x > row.Number("x") - Elbow && x < row.Number("x") + row.Number("wide") + Elbow && y > row.Number("y") - Elbow && y < row.Number("y") + row.Number("deep") + Elbow;

    static bool Hides(SourceRow row, Room room, (double X, double Z) person)
    {
        var (x, z) = Ground.PointOf(room, row.Number("x") + row.Number("wide") / 2, row.Number("y") + row.Number("deep") / 2);
        if (z > person.Z)
            return false;

        var half = Across * UnitInWorld * (row.Number("wide") + row.Number("deep")) / 2;
        return Covered(half, Back * (z - person.Z) + row.Number("high"), Math.Abs(person.X - x)) > MostHidden;
    }

    /// <summary>Whoever of the two stands farther back would be seen too little.</summary>
    static bool Hide((double X, double Z) one, (double X, double Z) other) =>
        Covered(PersonWide / 2, PersonTall - Back * Math.Abs(one.Z - other.Z), Math.Abs(one.X - other.X)) > MostHidden;

    /// <summary>The part of a person that something covers which is so wide to each side and so high above their feet.</summary>
    static double Covered(double half, double height, double away) =>
        Math.Clamp((half + PersonWide / 2 - away * Across) / PersonWide, 0, 1) * Math.Clamp(height / PersonTall, 0, 1);

    static double Distance((double X, double Z) one, (double X, double Z) other) => Math.Sqrt(Math.Pow(one.X - other.X, 2) + Math.Pow(one.Z - other.Z, 2));
}
