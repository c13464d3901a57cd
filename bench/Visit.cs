/*
 * Measures the game by running it in a child process and reading numbers from its standard output.
 * Ask starts the current executable again with an order and a folder, and IsAsked in that child
 * recognises the pair, builds loop, server, window and sound, and runs the given routine until the
 * window closes. The routine reports through Tell, one number to a line, so the order of its calls
 * decides the positions in the array that Ask returns.
 */
using System.Diagnostics;
using Petalwheel.Boot;
using Petalwheel.Core;
using Petalwheel.Engine;
using Petalwheel.Engine.Desktop;
using Petalwheel.Player;
using Petalwheel.Server;
using Petalwheel.Tables;

namespace Petalwheel.Bench;

/// <summary>The game as players have it, in a process of its own: a real window with pictures, sound and server. What is measured there comes back as numbers.</summary>
static class Visit
{
    /// <param name="folder">Keeps the account, for the next visit too.</param>
    public static double[] Ask(string order, string folder)
    {
        using var process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [order, folder]) { RedirectStandardOutput = true })!;
        // Reading to the end comes before waiting: a child that fills the pipe would otherwise
        // block while its parent waits for it to exit.
        var answer = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        // A line counts only if it begins with a digit, so other output is skipped, and a reported
        // number must not start with a sign.
        return [.. answer.Split('\n', StringSplitOptions.RemoveEmptyEntries).Where(static line => char.IsAsciiDigit(line[0])).Select(static line => double.Parse(line))];
    }

    public static void Tell(double number) => Console.WriteLine(number.ToString());

    /// <summary>Whether this process is there for that order: then it has played what was asked.</summary>
    public static bool IsAsked(string[] arguments, string order, Func<GameLoop, GameWindow, IEnumerator<Wait>> play)
    {
        if (arguments is not [var asked, var folder] || asked != order)
            return false;

        using var loop = new GameLoop { TextLookup = static key => LanguageTool.Get(key) };
        // Messages go to the error stream, which Ask does not redirect, so they cannot mix with
        // the numbers.
        loop.Log.Written += static line => Console.Error.WriteLine(line.Message);
        loop.Files.Packaged = ContentFolder.Find();
        loop.Files.Persistent = Path.Combine(folder, "Player");
        loop.Prefs = new Prefs(Path.Combine(folder, "preferences.json"));
        loop.Assets.Classes.Add(typeof(Table).Assembly);
        loop.Assets.Classes.PrepareBeside();
        loop.Assets.AddFolder(loop.Files.Packaged);
        Res.instance.Init();
        loop.Pictures.LoadBeside(Path.Combine(folder, "Pictures"));
        loop.Sounds.CacheFolder = Path.Combine(folder, "Music");
        var settings = new ServerSettings { Data = Path.Combine(folder, "Server"), AppId = GameConfig.Instance.Appid, ClientKey = Header.ClientKey, SavePrefix = SyncPlayDataBody.Prefix };
        var server = Task.Run(() => LocalServer.Start(settings));
        StartUp.Server = loop.Routines.Start(Meet(server));
        loop.Scenes.Load(SceneName.Login);
        using (var window = new GameWindow(loop, "bench", Stage.UsualSize))
        using (new SoundDevice(loop))
        {
            loop.App.HasUnfinishedBusiness = static () => HttpRequestTool.IsBusy;
            loop.Routines.Start(play(loop, window));
            window.Run();
        }

        // The server is stopped only after the window and the sound device are gone, and the
        // process waits until that is done.
        server.Result.DisposeAsync().AsTask().Wait();
        return true;
    }

    static IEnumerator<Wait> Meet(Task<LocalServer> server)
    {
        // The routine asks again from frame to frame instead of blocking the loop, so Result below
        // no longer has to wait.
        yield return Wait.Until(() => server.IsCompleted);
        GameConfig.Instance.OwnGateway = server.Result.Gateway;
    }
}
