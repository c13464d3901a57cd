/*
 * Measures how long the program takes to show a frame, to read its tables and to make a loop for a
 * test. For the frame, Start runs this same program with one of two words, and IsAsked in the new
 * process recognises the word, shows the frame and returns true.
 */
using System.Diagnostics;
using Petalwheel.Engine;
using Petalwheel.Engine.Desktop;
using Petalwheel.Tables;
using SDL;
using static SDL.SDL3;

namespace Petalwheel.Bench;

/// <summary>From the start of a process to its first frame. Each turn is a process of its own: this program, asked for one frame.</summary>
static unsafe class StartMeasures
{
    const string Ours = "first-frame", Rival = "first-empty-frame";

    public static IEnumerable<Measure> Take()
    {
        var (ours, rival) = Pace.ByTheClock(() => Start(Ours), () => Start(Rival), turns: 7);
        yield return new Measure("start to first frame, beside an empty window", ours, rival, "ms", 2.5, IsRatio: true);
        using (var loop = new GameLoop())
        {
            loop.Assets.AddFolder("content");
            // There is only one turn, because a second would no longer be a first reading.
            yield return new Measure("all tables, read for the first time", Pace.Of(ReadTables, turns: 1), null, "ms", 130);
        }

        Pace.WarmUp(MakeLoop);
        yield return new Measure("a loop for a test", Pace.Of(MakeLoop), null, "ms", 0.4);
    }

    /// <summary>Shows the single frame that a measure asks for.</summary>
    public static bool IsAsked(string[] arguments)
    {
        switch (arguments)
        {
            case [Ours]:
                // The window is made from the loop, so it is declared second and disposed first.
                using (var loop = new GameLoop())
                using (var window = new GameWindow(loop, "bench", Stage.UsualSize))
                    window.Frame(0);

                return true;
            case [Rival]:
                // This does without the game's loop and its window class, so the ratio shows what
                // those add.
                SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
                var empty = SDL_CreateWindow("bench", 720, 1280, SDL_WindowFlags.SDL_WINDOW_OPENGL);
                SDL_GL_CreateContext(empty);
                SDL_GL_SwapWindow(empty);
                SDL_Quit();
                return true;
            default:
                return false;
        }
    }

    static void ReadTables()
    {
        Table.Init();
        foreach (var table in Table.All)
            table.Init();

        foreach (var file in Directory.GetFiles("content/" + TableLanguage.FileName, "*.json"))
            Table.Language.SpecifyFile(Path.GetFileNameWithoutExtension(file));
    }

    static void MakeLoop() => new TestHost().Dispose();

    static void Start(string frame)
    {
        using var process = Process.Start(Environment.ProcessPath!, frame);
        // Waiting for the exit puts the closing of the process into the time as well, for both
        // kinds alike.
        process.WaitForExit();
    }
}
