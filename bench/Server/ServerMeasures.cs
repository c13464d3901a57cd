/*
 * Times the answers of servers that run in this same process, then collects the measures that need
 * a process of their own. Take owns one temporary folder for all of them and deletes it at the
 * end, even after a failure. Requests puts the game server and a bare endpoint under load from two
 * Teams, while BesideTheGame looks at what a save costs the process around it. ServerProcess uses
 * StartBare and DayOfDerby as well.
 */
using System.Diagnostics;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.Extensions.DependencyInjection;
using Petalwheel.Server;

namespace Petalwheel.Bench;

/// <summary>The game server beside a bare endpoint that answers {"code":0}, with the same clients on the same machine.</summary>
static class ServerMeasures
{
    const int Crowd = 32, SaveSize = 150_000;

    /// <summary>A thing collected in a level of the Butterfly Derby.</summary>
    const string Upload = """
        ,"activity_id":"1400001","activity_type":"14","score":1,"levelType":1400001,"level":7,"once":1000000000000000000
        """;
    /// <summary>
    /// Requests and ServerProcess set the server's clock to this moment, and SeasonMeasures.Fill
    /// dates its scores by it, so they must all use the same value.
    /// </summary>
    public static readonly DateTimeOffset DayOfDerby = new(2026, 1, 6, 8, 0, 0, TimeSpan.Zero);

    public static IEnumerable<Measure> Take()
    {
        var folder = Directory.CreateTempSubdirectory("petalwheel-bench-").FullName;
        try
        {
            // The spreads run every measure to its end here. Handing the lazy sequences on instead
            // would let the folder be deleted before they are enumerated.
            return
            [
                .. Requests(Path.Combine(folder, "requests")), .. BesideTheGame(Path.Combine(folder, "game")),
                .. ServerProcessMeasures.Take(folder), .. SeasonMeasures.Take(Path.Combine(folder, "season")),
            ];
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    static List<Measure> Requests(string folder)
    {
        var settings = new ServerSettings { Data = folder };
        var server = LocalServer.Start(settings).Result;
        server.Game.Clock.Set(DayOfDerby);
        var bare = StartBare();
        using var players = new Team(server.Address, Crowd);
        using var strangers = new Team(bare.Urls.First(), Crowd);
        players.LogIn();

        var measures = new List<Measure>();
        foreach (var (name, request, members, asking, most) in new[]
        {
            ("heartbeat, 1 at a time", "QHeartBeat", "", 1, 1.6),
            ($"heartbeat, {Crowd} at a time", "QHeartBeat", "", Crowd, 2),
            ($"score on the disk, {Crowd} at a time", "QActivityVipSyncScore", Upload, Crowd, 8),
            ($"board of 100 rows, {Crowd} at a time", "QActivityVipRank", Upload, Crowd, 2),
        })
        {
            var (ours, rival) = Compare(players, strangers, asking, request, members);
            measures.Add(new Measure(name, ours, rival, "µs", most, IsRatio: true));
        }
        measures.Add(new Measure("score on the disk, 1 at a time", players.Pace(1, player => [player.Request("QActivityVipSyncScore", Upload)]), null, "µs", 450));
        measures.Add(new Measure($"save of 150 KB, {Crowd} at a time", players.Pace(Crowd, Saves), null, "µs", 450));
        measures.Add(new Measure("save of 150 KB, 1 at a time", players.Pace(1, Saves), null, "µs", 3500));
        bare.StopAsync().Wait();
        server.DisposeAsync().AsTask().Wait();
        return measures;
    }

    /// <summary>Both take turns, so that whatever else the machine does slows both alike.</summary>
    static (double Ours, double Rival) Compare(Team players, Team strangers, int asking, string request, string members)
    {
        var turns = Enumerable.Range(0, 6).Select(_ => (
            Ours: players.Pace(asking, player => [player.Request(request, members)]),
            Rival: strangers.Pace(asking, player => [player.Request(request, members)]))).Skip(1).ToList();
        // Five pairs are left, and the one at index 2 is the median by ratio: of 1.2, 1.3, 1.5,
        // 1.6 and 2.0 it is the pair with 1.5. Returning the pair keeps both numbers from the same
        // turn.
        return turns.OrderBy(turn => turn.Ours / turn.Rival).ElementAt(turns.Count / 2);
    }

    /// <summary>
    /// Pace calls this once for each player before its clock starts, so making the four saves costs
    /// no measured time.
    /// </summary>
    static byte[][] Saves(LoadClient player) =>
        [.. Enumerable.Range(0, 4).Select(_ => player.SaveRequest(SampleSave.Make(SaveSize, Random.Shared.Next())))];

    public static WebApplication StartBare()
    {
        // The empty builder brings neither routing nor a web server, so both are added here. Port
        // 0 lets the system choose a free port, which Urls tells only after the start.
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.Services.AddRoutingCore();
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel => kestrel.Listen(System.Net.IPAddress.Loopback, 0));
        var app = builder.Build();
        var done = "{\"code\":0}"u8.ToArray();
        app.MapPost("/gateway", async context =>
        {
            // LoadClient finds the end of an answer by its Content-Length, so it must be set.
            context.Response.ContentLength = done.Length;
            await context.Response.BodyWriter.WriteAsync(done);
        });
        app.StartAsync().Wait();
        return app;
    }

    /// <summary>A player's save goes out while the game draws in the same process.</summary>
    static List<Measure> BesideTheGame(string folder)
    {
        var server = LocalServer.Start(new ServerSettings { Data = folder }).Result;
        using var player = new LoadClient(server.Address);
        player.LogIn("player");
        var saves = Enumerable.Range(0, 40).Select(seed => player.SaveRequest(SampleSave.Make(2 * SaveSize, seed))).ToList();
        // This first sending of all forty is left out of the count, so that what is allocated only
        // once does not weigh on the figure.
        saves.ForEach(save => player.Send(save));

        var before = GC.GetTotalAllocatedBytes(precise: true);
        saves.ForEach(save => player.Send(save));
        // The count covers the whole process, client and server together: 4,096,000 bytes for 40
        // saves give 100 KB each.
        var taken = (GC.GetTotalAllocatedBytes(precise: true) - before) / 1024.0 / saves.Count;

        var (saving, quiet) = (new double[300], new double[300]);
        for (var frame = 0; frame < saving.Length; frame++)
            (saving[frame], quiet[frame]) = (Frame(() => player.Send(saves[0])), Frame(() => { }));
        server.DisposeAsync().AsTask().Wait();
        return
        [
            new Measure("memory taken by a save of 300 KB", taken, null, "KB", 100),
            new Measure("frame of work while a save goes out", saving.Order().ElementAt(150), quiet.Order().ElementAt(150), "ms", 1.1, IsRatio: true),
        ];
    }

    /// <summary>The milliseconds that a frame's work takes on this thread, with something else beside it.</summary>
    static double Frame(Action beside)
    {
        // A quiet frame starts a thread too, so the two kinds differ only in what that thread
        // does.
        var other = new Thread(() => beside());
        other.Start();
        var start = Stopwatch.GetTimestamp();
        var sum = 0.0;
        for (var i = 0; i < 8_000_000; i++)
            sum += Math.Sqrt(i);
        GC.KeepAlive(sum);
        var time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        // The wait comes after the time is taken, and it keeps one frame's save from running into
        // the next frame.
        other.Join();
        return time;
    }
}
