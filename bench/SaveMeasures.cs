/*
 * Times the one frame in which a large save is stored and sent, against a local server started in
 * the same process. `Take` logs in, fills the account, and then changes it and runs such a frame
 * 60 times. `Wait` keeps the game running between these frames until the server has answered, so
 * that no request reaches into the next turn.
 */
using Petalwheel.Boot;
using Petalwheel.Engine;
using Petalwheel.Player;
using Petalwheel.Server;
using Petalwheel.Tables;

namespace Petalwheel.Bench;

/// <summary>What the player feels of a save of 300 KB: the frame that writes it to the device and hands it to the server.</summary>
static class SaveMeasures
{
    const int Entries = 16000;
    /// <summary>
    /// Seconds handed to a single frame, so that a shorter timer runs out within it.
    /// </summary>
    const double LongerThanAllTimers = 11;

    public static IEnumerable<Measure> Take()
    {
        var server = LocalServer.Start(new ServerSettings()).Result;
        using var loop = new GameLoop();
        loop.Assets.AddFolder(ContentFolder.Find());
        Res.instance.Init();
        Table.Init();
        GameConfig.Instance.OwnGateway = server.Gateway;
        StorageManager.Instance.Init();
        // Null until the login answers, then whether it worked.
        bool? isIn = null;
        LoginManager.Instance.ReadyLogin(success => isIn = success);
        Wait(loop, () => isIn is not null);
        if (isIn is false)
            throw new InvalidOperationException("The game could not log in at its server.");

        var user = StorageManager.User;
        // Gives 16000 entries in each of the first two collections and 1600 in the third.
        for (var i = 0; i < Entries; i++)
        {
            user.Skins.Plain[30000 + i] = i % 7;
            user.ExistingSkins.Plain.Add(300000 + i);
            if (i % 10 == 0)
                user.CDRecord.Plain[$"record {i}"] = i * 1000;
        }

        var (times, memory) = (new List<double>(), new List<double>());
        for (var turn = 0; turn < 60; turn++)
        {
            // A new value each turn, so that the save differs from the last one.
            user.Level = turn + 1;
            var before = GC.GetAllocatedBytesForCurrentThread();
            times.Add(Pace.Once(() => loop.RunFrame(LongerThanAllTimers)));
            memory.Add((GC.GetAllocatedBytesForCurrentThread() - before) / 1024.0);
            Wait(loop, () => !HttpRequestTool.IsBusy);
        }

        // In memory a character takes two bytes, so this is the size of the string and not that of
        // a file.
        var text = StorageManager.Instance.getJson()!.Length * sizeof(char) / 1024.0;
        server.DisposeAsync().AsTask().Wait();
        yield return new Measure("frame that stores and sends a save of 300 KB", Pace.Middle(times), null, "ms", 3);
        yield return new Measure("memory of it, beside the text's own", Pace.Middle(memory), text, "KB", 1.3, IsRatio: true);
    }

    static void Wait(GameLoop loop, Func<bool> holds)
    {
        while (!holds())
        {
            // No game time passes here, so waiting brings no timer nearer.
            loop.RunFrame(0);
            Thread.Sleep(1);
        }
    }
}
