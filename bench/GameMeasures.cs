/*
 * Measures the whole game by starting this program again with one of two orders and reading what
 * it prints. `Ask` is the side that starts and listens. `IsAsked` is the side that obeys: it
 * recognizes the order, sets up the game and either shows the title or plays level after level.
 * The evening prints two amounts of memory with one space between them, and `Take` compares the
 * second with the first.
 */
using System.Diagnostics;
using System.Globalization;
using Petalwheel.Boot;
using Petalwheel.Core;
using Petalwheel.Engine;
using Petalwheel.Engine.Desktop;
using Petalwheel.Map;
using Petalwheel.Tables;
using Petalwheel.Wordplay;

namespace Petalwheel.Bench;

/// <summary>The whole game in a process of its own: how soon its window shows the title, and whether a long evening of levels fills the memory.</summary>
static class GameMeasures
{
    const string Title = "play-to-title", Evening = "play-all-evening";

    /// <summary>What is made once and kept is there after the first ones.</summary>
    const int FirstLevels = 10, Levels = 50;

    public static IEnumerable<Measure> Take()
    {
        yield return new Measure("start to the title", Pace.Of(() => Ask(Title), turns: 5), null, "ms", 3000);
        // Anything but exactly two numbers, such as the output of a game that broke off, gives no
        // row.
        if (Ask(Evening).Split(' ') is [var first, var last])
            yield return new Measure($"memory after {Levels} more levels", Read(last), Read(first), "MB", 1.05, IsRatio: true);
    }

    public static bool IsAsked(string[] arguments)
    {
        if (arguments is not [Title or Evening])
            return false;

        using var loop = new GameLoop { TextLookup = static key => LanguageTool.Get(key) };
        // Goes to the error stream, because the standard output carries the numbers that `Take`
        // reads.
        loop.Log.Written += static line => Console.Error.WriteLine(line.Message);
        loop.Assets.Classes.Add(typeof(Table).Assembly);
        loop.Assets.Classes.PrepareBeside();
        loop.Assets.AddFolder(ContentFolder.Find());
        loop.Scenes.Load(SceneName.Login);
        if (arguments is [Title])
            ShowTitle(loop);
        else
            PlayLevels(loop);

        return true;
    }

    static bool IsReady => GameController.Instance is { Inited: true };

    static void ShowTitle(GameLoop loop)
    {
        using var window = new GameWindow(loop, "bench", Stage.UsualSize);
        for (var clock = Stopwatch.StartNew(); !IsReady;)
            window.Frame(clock.Elapsed.TotalSeconds);
    }

    static void PlayLevels(GameLoop loop)
    {
        Await(static () => IsReady);
        GoHome();
        for (var level = 1; level <= FirstLevels + Levels; level++)
        {
            LevelManager.EnterGamePlay();
            Await(static () => LevelManager.CurBasePlay is not null);
            GoHome();
            // Printed after level 10 and after level 60, back on the map, so that no level is
            // open. The forced collection leaves only what is still held.
            if (level is FirstLevels or FirstLevels + Levels)
                Console.Write(string.Create(CultureInfo.InvariantCulture, $"{(level == FirstLevels ? "" : " ")}{GC.GetTotalMemory(forceFullCollection: true) / 1048576.0:0.00}"));
        }

        void GoHome()
        {
            SceneLoadManager.Instance.LoadScene(SceneName.MapScene);
            Await(static () => MapManager.isInMap);
        }

        void Await(Func<bool> holds)
        {
            const double frame = 1 / 30.0, toRest = 2;
            // Runs frames until the condition holds and no scene is changing, then two more
            // seconds of game time, about 60 frames, for what still follows.
            while (!holds() || SceneLoadManager.Instance is { IsChanging: true })
                loop.RunFrame(frame);

            for (var time = 0.0; time < toRest; time += frame)
                loop.RunFrame(frame);
        }
    }

    static string Ask(string order)
    {
        using var process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, order) { RedirectStandardOutput = true })!;
        // Read to the end before waiting for the exit: a child that fills the pipe would otherwise
        // block while this side waits for it.
        var answer = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        return answer;
    }

    static double Read(string number) => double.Parse(number, CultureInfo.InvariantCulture);
}
