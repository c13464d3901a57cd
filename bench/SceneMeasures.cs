/*
 * Measures a thousand running tweens and the copying of two templates, a level's screen and a cell
 * of its board. `MoveValues` has a host of its own, gone before the templates are loaded into
 * another. `Compare` sets a template's copy against a `Recipe`, which is read once from such a
 * copy and then builds the same tree object by object. Both sides put what they make into one
 * list, which the next turn clears.
 */
using System.Linq.Expressions;
using Petalwheel.Engine;
using Petalwheel.Wordplay;

namespace Petalwheel.Bench;

/// <summary>
/// Moving values, and copying templates. One rival works out the same numbers in a loop, the other makes the same objects one by one, as code without
/// templates would, but without what the game's own classes do at their birth.
/// </summary>
static class SceneMeasures
{
    const int TweenCount = 1000, CellCount = 100;
    const string LevelScreen = "UIs/GameWord/UILevel/UICommonPlay";

    /// <summary>
    /// How a tween reads and writes a `Point`: only the first number of the value is used.
    /// </summary>
    static readonly TweenValue<Point> place = new(static point => new(point.X), static (point, value) => point.X = value.A);

    public static IEnumerable<Measure> Take()
    {
        yield return MoveValues();
        using var host = new TestHost();
        ScreenMeasures.Begin(host);
        var screen = CopyScreen();
        var (ours, rival) = Compare(host, CopyScreen, 1);
        yield return new Measure("the screen of a level copied", ours, rival, "ms", 0.35);
        var cell = screen.GetBelow<Cell>()!.Object;
        (ours, rival) = Compare(host, () => cell.Copy(host.Root), CellCount);
        yield return new Measure($"{CellCount} cells of its board", ours, rival, "ms", 1.4);

        SceneObject CopyScreen() => host.Loop.Assets.Copy(LevelScreen, host.Root)!;
    }

    static Measure MoveValues()
    {
        using var host = new TestHost();
        var points = Enumerable.Range(0, TweenCount).Select(static _ => new Point()).ToArray();
        foreach (var point in points)
            host.Loop.Tweens.Start(point, place, new(100), 1).With(Ease.InOutSine).Repeating();

        host.Run(20);
        var time = 0.0;
        var (ours, rival) = Pace.Of(host.Frame, () =>
        {
            // Stays below 1 and starts over, as the repeating tweens do. Halfway, at 0.5, the ease
            // gives 0.5 and `X` becomes 50.
            time = (time + 1 / host.FrameRate) % 1;
            foreach (var point in points)
                point.X = 100 * Ease.InOutSine.At(time);
        });
        return new Measure($"{TweenCount} tweens moved in a frame", ours, rival, "ms", 0.2);
    }

    static (double Ours, double Rival) Compare(TestHost host, Func<SceneObject> copy, int count)
    {
        const int warmUp = 200;
        // Made before the timing, so that reading the tree and compiling its constructors costs
        // the rival nothing.
        var recipe = Recipe.Of(copy());
        var made = new List<SceneObject>();
        // The result is dropped; these 200 turns only warm up both sides.
        Pace.Of(MakeOurs, MakeRival, warmUp);
        return Pace.Of(MakeOurs, MakeRival);

        void MakeOurs() => Make(copy);

        void MakeRival() => Make(() => recipe.Make(host.Root));

        void Make(Func<SceneObject> one)
        {
            // Removes what the turn before has made, so objects do not pile up under the root.
            // This is part of the time on both sides.
            made.ForEach(static thing => thing.DestroyNow());
            made.Clear();
            for (var i = 0; i < count; i++)
                made.Add(one());
        }
    }

    sealed class Point
    {
        public double X;
    }

    /// <summary>What there is to make.</summary>
    sealed record Recipe(SceneObject Model, Func<Component>[] Components, Recipe[] Children)
    {
        /// <summary>
        /// Keeps only components whose type lives in the engine's own assembly, and does the same
        /// for all children. Compiled constructors spare `Make` the cost of reflection.
        /// </summary>
        public static Recipe Of(SceneObject thing) => new(
            thing,
            [.. thing.Components.Select(static component => component.GetType()).Where(static type => type.Assembly == typeof(Component).Assembly)
                .Select(static type => Expression.Lambda<Func<Component>>(Expression.New(type)).Compile())],
            [.. thing.Children.Select(Of)]);

        public SceneObject Make(SceneObject parent)
        {
            var thing = new SceneObject(Model.Name, parent);
            var (box, like) = (thing.Box, Model.Box);
            (box.AnchorMin, box.AnchorMax, box.Pivot, box.AnchoredPosition, box.SizeDelta) = (like.AnchorMin, like.AnchorMax, like.Pivot, like.AnchoredPosition, like.SizeDelta);
            foreach (var make in Components)
                thing.Add(make());

            // Assigned only if there is a picture. The model then has one too, since the
            // components were taken from it.
            thing.Get<Picture>()?.Sprite = Model.Get<Picture>()!.Sprite;
            thing.Get<Text>()?.Value = Model.Get<Text>()!.Value;
            foreach (var child in Children)
                child.Make(thing);

            // Comes last, so the tree is complete before an inactive model switches its copy off.
            thing.Active = Model.Active;
            return thing;
        }
    }
}
