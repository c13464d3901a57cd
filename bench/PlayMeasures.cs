/*
 * Lets a robot play for three minutes in a visit of its own and reports the longest pause of the
 * collector and the highest memory. `Take` asks for the visit with a fresh folder, and `Play` is
 * the routine that runs there. The two numbers travel by position, so the calls of `Visit.Tell`
 * must keep the order in which `Take` reads `told`.
 */
using Petalwheel.Boot;
using Petalwheel.Core;
using Petalwheel.DevTools;
using Petalwheel.Engine;
using Petalwheel.Engine.Desktop;

namespace Petalwheel.Bench;

/// <summary>What minutes of play cost: a robot with a new account goes through its first levels and tasks, at the game's own pace.</summary>
static class PlayMeasures
{
    const string Order = "robot";
    const double Seconds = 180;

    public static IEnumerable<Measure> Take()
    {
        var folder = Directory.CreateTempSubdirectory("petalwheel-play-").FullName;
        try
        {
            var told = Visit.Ask(Order, folder);
            return
            [
                new Measure("longest stop by the collector where there is something to see", told[0], null, "ms", 16),
                new Measure("memory of the program in three minutes of play, at most", told[1], null, "MB", 700),
            ];
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    public static bool IsAsked(string[] arguments) => Visit.IsAsked(arguments, Order, Play);

    static IEnumerator<Wait> Play(GameLoop loop, GameWindow window)
    {
        yield return Wait.Until(static () => GameController.Instance is { Inited: true });
        // The three minutes begin once the game is ready, so its start does not count.
        var end = loop.Clocks.Real + Seconds;
        var play = loop.Routines.Start(new Robot(loop) { MindsNoErrors = true }.Play(() => loop.Clocks.Real > end));
        double longest = 0, most = 0;
        // The runtime gives the sum of all pauses so far. Reading it anew before each frame makes
        // the difference the pause of that frame alone.
        for (var before = GC.GetTotalPauseDuration(); !play.IsDone; before = GC.GetTotalPauseDuration())
        {
            yield return Wait.Frame;
            var stopped = (GC.GetTotalPauseDuration() - before).TotalMilliseconds;
            // Pauses behind a changing scene or a covering curtain are left out, as nobody sees
            // them.
            if (stopped > longest && !SceneLoadManager.Instance.IsChanging && !TransitionManager.Instance.IsCovering)
                longest = Math.Max(longest, stopped * Pace.Speed);

            most = Math.Max(most, Environment.WorkingSet / 1e6);
        }

        Visit.Tell(longest);
        Visit.Tell(most);
        ApplicationHelper.ApplicationQuit();
    }
}
