using System.Diagnostics;
using Petalwheel.Boot;
using Petalwheel.Core;
using Petalwheel.DevTools;
using Petalwheel.Engine;
using Petalwheel.Map;
using Petalwheel.Tables;
using Petalwheel.Ui;

namespace Petalwheel.Bench;

/// <summary>
/// How long the game stands still when a screen opens, with the frame that lays it out and draws it. There is only one first time in a process, so each
/// turn is a process of its own: this program, asked for all screens one after the other.
/// </summary>
static class ScreenMeasures
{
    const string Order = "open-screens";
    const int Turns = 3;

    /// <summary>In milliseconds. The first time nothing that moves may stop for longer than two frames; whoever opens a screen again waits for nothing at all.</summary>
    const double TwoFrames = 2000 / 30.0, Moment = 10;

    /// <summary>What is open with these is more than a screen: a level, which comes behind a curtain, and a task that begins with a cutscene.</summary>
    static readonly string[] leftOut = ["GuideUI", "UIFinishTask"];

    public static IEnumerable<Measure> Take()
    {
        var pictures = Directory.CreateTempSubdirectory("petalwheel-pictures-").FullName;
        var times = Enumerable.Range(0, Turns).SelectMany(_ => OpenAll(pictures)).ToLookup(static time => time.Screen);
        Directory.Delete(pictures, recursive: true);
        yield return Slowest("first", static time => time.First, TwoFrames);
        yield return Slowest("second", static time => time.Second, Moment);

        Measure Slowest(string which, Func<Times, double> choose, double goal)
        {
            var (name, time) = times.Select(screen => (screen.Key, Time: Pace.Middle(screen.Select(choose)))).MaxBy(static screen => screen.Time);
            return new Measure($"slowest screen at its {which} opening ({name})", time, null, "ms", goal);
        }
    }

    /// <summary>Neither samples of styles, nor whole areas, nor levels.</summary>
    static bool IsMeasured(string name) => name.Split('/')[0] is var first && first is not ("Gallery" or "Villa" or "Areas") && !leftOut.Contains(name) && !first.EndsWith("Play", StringComparison.Ordinal);

    /// <summary>Opens all screens twice and writes down how long each took. Their pictures are made on other threads, as in a window.</summary>
    public static bool IsAsked(string[] arguments)
    {
        if (arguments is not [Order, var pictures])
            return false;

        using var host = new TestHost();
        Begin(host);
        host.Loop.Pictures.LoadBeside(pictures);
        foreach (var name in Gallery.Names.Where(IsMeasured))
            Console.WriteLine($"{name} {Open(host, name)} {Open(host, name)}");

        return true;
    }

    /// <summary>A game without a server. The player has stood in the villa long enough for the templates of events to be read, and nobody explains anything.</summary>
    internal static void Begin(TestHost host)
    {
        host.Loop.Files.Packaged = ContentFolder.Find();
        host.Loop.Assets.Classes.Add(typeof(Table).Assembly);
        host.Loop.Assets.Classes.PrepareBeside().Join();
        host.Loop.Assets.AddFolder(host.Loop.Files.Packaged);
        host.Loop.TextLookup = static key => LanguageTool.Get(key);
        Res.instance.Init();
        host.Loop.Scenes.Load(SceneName.Login);
        host.RunUntil(static () => GameController.Instance is { Inited: true }, "the title screen");
        host.Run(3);
        SROptions.Current.SkipGuide = true;
        SceneLoadManager.Instance.LoadScene(SceneName.MapScene);
        host.RunUntil(static () => MapManager.isInMap && !SceneLoadManager.Instance.IsChanging, "the villa");
        var prepared = host.Loop.Routines.Start(StartUp.PrepareEvents());
        host.RunUntil(() => prepared.IsDone, "the templates");
    }

    static double Open(TestHost host, string name)
    {
        const double toRest = 3;
        GC.Collect(); // What earlier screens left behind is not this one's time.
        var time = Pace.Once(() =>
        {
            Gallery.Open(name);
            host.Frame();
        });
        host.Run(toRest);
        host.Await(() => !host.Loop.Pictures.Busy, "pictures");
        UIManager.Instance.HideAllUI(immediately: true);
        host.Run(toRest);
        return time;
    }

    static IEnumerable<Times> OpenAll(string pictures)
    {
        using var process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [Order, pictures]) { RedirectStandardOutput = true })!;
        while (process.StandardOutput.ReadLine() is { } line)
        {
            if (line.Split(' ') is [var screen, var first, var second])
                yield return new Times(screen, double.Parse(first), double.Parse(second));
        }

        process.WaitForExit();
    }

    readonly record struct Times(string Screen, double First, double Second);
}
