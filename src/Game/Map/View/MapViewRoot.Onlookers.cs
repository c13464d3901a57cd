using System.Numerics;

namespace Petalwheel.Map;

// People step aside for a piece of furniture, look at it and are glad.
public sealed partial class MapViewRoot
{
    const float Shoulders = 0.62f, Stature = 2.3f, LongestStep = 1.7f, Sight = 5, Solid = 0.3f;
    const double GladSeconds = 1.3;

    [NotCopied] readonly List<MapViewActor> hidden = [];
    [NotCopied] double gladUntil;
    [NotCopied] int admirers;

    /// <summary>Everything stands in its place, and nobody is still admiring it.</summary>
    public bool IsSettled => Clocks.Game >= gladUntil && !rooms.Values.Any(static room => room.IsBusy);

    IEnumerable<MapViewActor> Present => actors.Values.Where(static actor => actor.Object.IsActiveInTree);

    /// <summary>Whoever is near turns to a piece that has just landed, and one after the other they cheer.</summary>
    public void Admire(MapViewObject piece)
    {
        if (Clocks.Game < gladUntil)
            return;

        var middle = piece.Place.Position;
        var near = Present.Where(actor => actor.IsIdle && Vector3.Distance(actor.Place.Position, middle) < Sight).OrderBy(static actor => actor.actorId, StringComparer.Ordinal).ToList();
        if (near.Count == 0)
            return;

        gladUntil = Clocks.Game + GladSeconds;
        near.ForEach(actor => actor.TurnTo(middle));
        near[admirers++ % near.Count].Cheer();
    }

    /// <summary>People who would hide a piece, or be hidden by it, take a few steps to the side.</summary>
    /// <param name="hides">Who cannot is not seen until <see cref="LetPeopleBack"/>.</param>
    public void MakeRoomFor(IReadOnlyList<MapViewObject> pieces, bool hides)
    {
        if (pieces.Count == 0)
            return;

        var all = Present.ToList();
        var around = PiecesAround(pieces);
        var inTheWay = all.FindAll(actor => IsCovered(actor.Place.Position, pieces, around));
        var taken = all.Except(inTheWay).Select(static actor => actor.Place.Position).ToList();
        foreach (var actor in inTheWay)
        {
            if (FreePlaceNear(actor.Place.Position, pieces, around, taken) is { } place)
            {
                taken.Add(place);
                actor.StepTo(place);
            }
            else if (hides)
            {
                hidden.Add(actor);
                actor.IsSeen = false;
            }
        }
    }

    /// <summary>Where somebody can stand who shows a piece: before it, to the left; none when there is no room.</summary>
    public Vector3? PlaceBefore(MapViewObject piece, string actorId) =>
        FreePlaceNear(piece.Place.Position + new Vector3(-1.4f, 0, -1), [], [piece, .. PiecesAround([piece])], [.. Present.Where(actor => actor.actorId != actorId).Select(static actor => actor.Place.Position)]);

    /// <summary>Of whoever stands there and of the others at least the upper half is seen.</summary>
    public bool IsClearOfOthers(Vector3 place, string actorId) => !Present.Any(other =>
        other.actorId != actorId && SeenAt(other.Goal) - SeenAt(place) is var apart && MathF.Abs(apart.X) < Shoulders && MathF.Abs(apart.Y) < Stature / 2);

    public void LetPeopleBack()
    {
        hidden.ForEach(static actor => actor.IsSeen = true);
        hidden.Clear();
        foreach (var actor in Present)
            actor.SetLive();
    }

    List<MapViewObject> PiecesAround(IReadOnlyList<MapViewObject> pieces) =>
        [.. rooms.Values.SelectMany(static room => room.Pieces).Where(piece => Vector3.Distance(piece.Place.Position, pieces[0].Place.Position) < 2 * Sight).Except(pieces)];

    /// <summary>What the camera sees of a thing at this place, on its own plane.</summary>
    public Vector2 SeenAt(Vector3 place) => new(Vector3.Dot(place, camera.CurCamera.Right), Vector3.Dot(place, camera.CurCamera.Up));

    /// <summary>Whether one of the pieces and somebody at this place would hide more than a sleeve of each other, or something else would stand before them.</summary>
    bool IsCovered(Vector3 place, IReadOnlyList<MapViewObject> pieces, List<MapViewObject> around)
    {
        const int columns = 3, rows = 5, sleeve = 1;
        var (feet, covered) = (SeenAt(place), 0);
        for (var i = 0; i < columns * rows; i++)
        {
            var point = feet + new Vector2((i % columns / (columns - 1f) - 0.5f) * Shoulders, (i / columns + 0.5f) / rows * Stature);
            covered += pieces.Any(piece => piece.AlphaAt(point) > Solid) || around.Exists(piece => piece.IsBefore(place) && piece.AlphaAt(point) > Solid) ? 1 : 0;
        }

        return covered > sleeve;
    }

    /// <summary>The nearest one on which somebody can stand, beside the pieces and the others.</summary>
    Vector3? FreePlaceNear(Vector3 place, IReadOnlyList<MapViewObject> pieces, List<MapViewObject> around, List<Vector3> taken)
    {
        const float step = 0.2f;
        const int steps = (int)(LongestStep / step);
        return Enumerable.Range(-steps, 2 * steps + 1).SelectMany(static x => Enumerable.Range(-steps, 2 * steps + 1).Select(z => new Vector3(x, 0, z) * step))
            .Where(static way => way.Length() <= LongestStep).OrderBy(static way => way.LengthSquared()).Select(way => place + way)
            .Where(goal => Loop.Ground.IsFree(goal) && taken.TrueForAll(other => MathF.Abs(other.X - goal.X) > Shoulders) && !IsCovered(goal, pieces, around))
            .Select(static goal => (Vector3?)goal).FirstOrDefault();
    }
}
