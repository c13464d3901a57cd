/*
 * Starts tweens on the position, turn, scale and box of a thing. Each static TweenValue pairs a
 * reader that packs the present value into Amounts with a writer that puts Amounts back; a
 * movement picks one, wraps its target the same way and hands both to the Tweens of the thing's
 * loop. Start takes an end, StartBy a way, and Shape a wobble or a course. What comes back is a
 * Tween, on which delay, ease and callbacks can be set.
 */
using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>What has a place: an object, a component, a place itself.</summary>
public interface IPlaced
{
    /// <summary>
    /// All that a type must offer here: the object, its loop, box and random numbers are reached
    /// through it.
    /// </summary>
    Place Place { get; }
}

/// <summary>The movements of things: <c>icon.MoveTo(slot, 0.5f)</c>.</summary>
public static class Movements
{
    /// <summary>
    /// Goes by Position and the next one by LocalPosition: MoveTo and MoveAlong use this one, while
    /// LocalMoveTo, MoveBy and the punches and shakes of position use the other.
    /// </summary>
    static readonly TweenValue<Place> position = new(place => new(place.Position), (place, value) => place.Position = value.AsVector3);
    static readonly TweenValue<Place> localPosition = new(place => new(place.LocalPosition), (place, value) => place.LocalPosition = value.AsVector3);
    static readonly TweenValue<Place> scale = new(place => new(place.LocalScale), (place, value) => place.LocalScale = value.AsVector3);
    static readonly TweenValue<Place> turn = new(place => new(place.LocalTurn), (place, value) => place.LocalTurn = value.AsVector3);
    static readonly TweenValue<Box> anchored = new(box => new(box.AnchoredPosition), (box, value) => box.AnchoredPosition = value.AsVector2);
    /// <summary>
    /// Writes X and reads the present Y back in, so a tween of X and one of Y can run on one box
    /// together, where anchored writes both. The number travels in A.
    /// </summary>
    static readonly TweenValue<Box> anchoredX = new(box => new(box.AnchoredPosition.X), (box, value) => box.AnchoredPosition = box.AnchoredPosition with { X = (float)value.A });
    static readonly TweenValue<Box> anchoredY = new(box => new(box.AnchoredPosition.Y), (box, value) => box.AnchoredPosition = box.AnchoredPosition with { Y = (float)value.A });
    static readonly TweenValue<Box> width = new(box => new(box.Size.X), (box, value) => box.Size = box.Size with { X = (float)value.A });
    static readonly TweenValue<Box> height = new(box => new(box.Size.Y), (box, value) => box.Size = box.Size with { Y = (float)value.A });

    extension(IPlaced thing)
    {
        /// <summary>To a point in the world.</summary>
        public Tween MoveTo(Vector3 point, double seconds) => thing.Tweens.Start(thing.Place, position, new(point), seconds);

        /// <summary>To where another thing stands now.</summary>
        public Tween MoveTo(IPlaced target, double seconds) => thing.MoveTo(target.Place.Position, seconds);

        public Tween LocalMoveTo(Vector3 point, double seconds) => thing.Tweens.Start(thing.Place, localPosition, new(point), seconds);

        // Goes by LocalPosition where MoveTo goes by Position, so the way is meant in local terms.
        public Tween MoveBy(Vector3 way, double seconds) => thing.Tweens.StartBy(thing.Place, localPosition, new(way), seconds);

        /// <summary>Through the points of a course in the world.</summary>
        public Tween MoveAlong(Course course, double seconds) => thing.Tweens.Shape(thing.Place, position, seconds, null, course);

        /// <summary>On the canvas, seen from the anchors.</summary>
        public Tween AnchorTo(Vector2 point, double seconds) => thing.Tweens.Start(thing.Box, anchored, new(point), seconds);

        public Tween AnchorXTo(float x, double seconds) => thing.Tweens.Start(thing.Box, anchoredX, new(x), seconds);

        public Tween AnchorYTo(float y, double seconds) => thing.Tweens.Start(thing.Box, anchoredY, new(y), seconds);

        // One number for all three axes: 2 becomes (2, 2, 2).
        public Tween ScaleTo(float to, double seconds) => thing.ScaleTo(new Vector3(to), seconds);

        public Tween ScaleTo(Vector3 to, double seconds) => thing.Tweens.Start(thing.Place, scale, new(to), seconds);

        /// <summary>To these degrees, each the short way round.</summary>
        public Tween TurnTo(Vector3 degrees, double seconds) => thing.Tweens.StartTurn(thing.Place, turn, new(degrees), seconds);

        /// <summary>To these degrees in all, several times round if they say so.</summary>
        public Tween SpinTo(Vector3 degrees, double seconds) => thing.Tweens.Start(thing.Place, turn, new(degrees), seconds);

        // The degrees are handed on as a way from the present turn, not as an end like those of
        // TurnTo and SpinTo.
        public Tween TurnBy(Vector3 degrees, double seconds) => thing.Tweens.StartBy(thing.Place, turn, new(degrees), seconds);

        public Tween WidthTo(float to, double seconds) => thing.Tweens.Start(thing.Box, width, new(to), seconds);

        public Tween HeightTo(float to, double seconds) => thing.Tweens.Start(thing.Box, height, new(to), seconds);

        /// <summary>Pushes it away and lets it swing back.</summary>
        public Tween PunchPosition(Vector3 amount, double seconds, double vibrato = 10, double elasticity = 1) =>
            thing.Tweens.Shape(thing.Place, localPosition, seconds, Wobble.Punch(new(amount), seconds, vibrato, elasticity), null);

        // Shape gets a Wobble and no course here, the reverse of MoveAlong. The seconds go both to
        // the tween and to the Wobble.
        public Tween PunchScale(Vector3 amount, double seconds, double vibrato = 10, double elasticity = 1) =>
            thing.Tweens.Shape(thing.Place, scale, seconds, Wobble.Punch(new(amount), seconds, vibrato, elasticity), null);

        public Tween PunchTurn(Vector3 degrees, double seconds, double vibrato = 10, double elasticity = 1) =>
            thing.Tweens.Shape(thing.Place, turn, seconds, Wobble.Punch(new(degrees), seconds, vibrato, elasticity), null);

        // Differs from a punch only in the Wobble, which Shaking builds.
        public Tween ShakePosition(Vector3 strength, double seconds, double vibrato = 10, double randomness = 90, bool fades = true) =>
            thing.Tweens.Shape(thing.Place, localPosition, seconds, thing.Shaking(strength, seconds, vibrato, randomness, fades), null);

        public Tween ShakeScale(Vector3 strength, double seconds, double vibrato = 10, double randomness = 90, bool fades = true) =>
            thing.Tweens.Shape(thing.Place, scale, seconds, thing.Shaking(strength, seconds, vibrato, randomness, fades), null);

        public Tween ShakeTurn(Vector3 strength, double seconds, double vibrato = 10, double randomness = 90, bool fades = true) =>
            thing.Tweens.Shape(thing.Place, turn, seconds, thing.Shaking(strength, seconds, vibrato, randomness, fades), null);

        // Found through the object, so a movement runs in the loop that the thing belongs to, not
        // in GameLoop.Current.
        Tweens Tweens => thing.Place.Object.Loop.Tweens;

        Box Box => thing.Place.Object.Box;

        // Shared by the shakes, so that they draw on one source of chance, the Random of the
        // thing's loop.
        Wobble Shaking(Vector3 strength, double seconds, double vibrato, double randomness, bool fades) =>
            Wobble.Shake(new(strength), seconds, vibrato, randomness, fades, thing.Place.Object.Loop.Random);
    }
}
