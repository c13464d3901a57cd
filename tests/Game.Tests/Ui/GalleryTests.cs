/*
 * Opens each sample of the gallery by name in a game of its own. One test looks for something
 * visible and for texts left unfilled; the other destroys the screens after various waits and
 * checks that no input block and no growing number of scene objects remains.
 */
using Petalwheel.Boot;
using Petalwheel.DevTools;

namespace Petalwheel.Tests.Ui;

public class GalleryTests
{
    public static TheoryData<string> Names => [.. Gallery.Names];

    /// <summary>Without the gallery's own pages.</summary>
    public static TheoryData<string> Screens => [.. Gallery.Names.Where(static name => !name.StartsWith("Gallery/", StringComparison.Ordinal))];

    /// <summary>An error line in the log fails it too.</summary>
    [Theory]
    [MemberData(nameof(Names))]
    public void Every_sample_opens_and_shows_something(string name)
    {
        using var game = new TestGame();
        // Paths and searches start at the canvas, so they cover every layer wherever the sample
        // opens.
        game.Root = game.Screens.Object;
        StorageManager.Instance.Init();

        Gallery.Open(name);
        game.Run(0.4);

        Assert.Contains(game.Screens.UILayerParent.Values, layer => game.Shows(layer.Name));
        // A "{0}" in an active text means that its format was shown without its argument.
        Assert.DoesNotContain(game.Root.GetAllBelow<Text>(inactiveToo: false), static text => text.Value.Contains("{0}", StringComparison.Ordinal));
    }

    [Theory]
    [MemberData(nameof(Screens))]
    public void A_screen_that_is_torn_away_at_any_moment_leaves_nothing_behind(string name)
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        var screens = game.Screens;
        var things = new List<int>();
        // The first and last rounds both wait 2 seconds, which makes their counts comparable; the
        // others catch the screen at different stages.
        foreach (var moment in (double[])[2, 0.1, 0, 0.3, 1, 2])
        {
            Gallery.Open(name);
            game.Run(moment);
            screens.DestroyAllUI();
            // What is still running gets a second to end, and unused resources are released,
            // before anything is counted.
            game.Run(1);
            Res.instance.Release();
            game.Frame();
            Assert.Empty(game.Loop.InputBlocks.All.Select(hold => hold.Name));
            things.Add(game.Loop.Scenes.Everything().Where(static thing => !IsExpected(thing.Name)).Sum(Count));
        }

        // The first round is the measure, since it has already loaded what stays. The last may
        // have at most 20 objects more or 50 fewer.
        Assert.InRange(things[^1] - things[0], -50, 20);

        // The people of the villa talk now and then, and managers stay once they are needed.
        static bool IsExpected(string name) => name.StartsWith("R_", StringComparison.Ordinal) || name.StartsWith("MonoSingleton", StringComparison.Ordinal);

        static int Count(SceneObject thing) => 1 + thing.Children.Sum(Count);
    }
}
