using System.Diagnostics;
using System.Globalization;
using Petalwheel.Server;
using Petalwheel.Server.Accounts;
using Petalwheel.Server.Saves;
using Petalwheel.Server.Storage;

namespace Petalwheel.Bench;

/// <summary>What only shows in a process of its own: starting, and the memory that ten thousand players need.</summary>
static class ServerProcessMeasures
{
    const int Accounts = 10_000, SaveSize = 150_000;
    const string Started = "server-started";

    public static IEnumerable<Measure> Take(string folder)
    {
        var starts = Enumerable.Range(0, 7).Select(_ => Visit(Path.Combine(folder, "new"), logins: 0)).ToList();
        yield return new Measure("start inside the game to the first answer", starts.Select(visit => visit.Seconds).Order().ElementAt(3), null, "s", 0.3);
        yield return new Measure("memory of a server inside the game", starts.Select(visit => visit.Megabytes).Order().ElementAt(3), null, "MB", 40);

        var full = Path.Combine(folder, "full");
        Fill(full);
        var (seconds, megabytes, login) = Visit(full, logins: Accounts / 10);
        yield return new Measure($"start with {Accounts} players to the first answer", seconds, null, "s", 1);
        yield return new Measure($"login, one of {Accounts}", login, null, "ms", 20);
        yield return new Measure($"memory of a server after {Accounts / 10} logins", megabytes, null, "MB", 250);
        yield return new Measure($"file with {Accounts} saves of 150 KB", new FileInfo(Path.Combine(full, "server.db")).Length >> 20, null, "MB", 1024);
    }

    /// <summary>Starts a server in a process of its own, plays there and asks what it took.</summary>
    static (double Seconds, double Megabytes, double Login) Visit(string folder, int logins)
    {
        using var process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [Started, folder]) { RedirectStandardInput = true, RedirectStandardOutput = true })!;
        var address = process.StandardOutput.ReadLine()!;
        var start = Stopwatch.GetTimestamp();
        using var player = new LoadClient(address);
        player.LogIn("device 0");
        var first = Stopwatch.GetElapsedTime(start).TotalSeconds;

        start = Stopwatch.GetTimestamp();
        for (var account = 1; account <= logins; account++)
            player.LogIn($"device {account}");
        var login = Stopwatch.GetElapsedTime(start).TotalMilliseconds / Math.Max(logins, 1);

        process.StandardInput.Close();
        var report = process.StandardOutput.ReadLine()!.Split(' ').Select(value => double.Parse(value, CultureInfo.InvariantCulture)).ToArray();
        return (report[0] + first, report[1], login);
    }

    /// <summary>Starts a server in this process and reports how long that took and how much memory it has taken in the end.</summary>
    public static bool IsAsked(string[] arguments)
    {
        if (arguments is not [Started, var folder])
            return false;

        // What this report itself needs is there before the server.
        _ = (Console.In, Console.Out, Memory, 0.5.ToString(CultureInfo.InvariantCulture));
        var before = Memory;
        var start = Stopwatch.GetTimestamp();
        var server = LocalServer.Start(new ServerSettings { Data = folder }).Result;
        var seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
        Console.WriteLine(server.Address);
        Console.In.ReadToEnd();
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{seconds} {Memory - before}"));
        server.DisposeAsync().AsTask().Wait();
        return true;
    }

    static double Memory => Process.GetCurrentProcess().WorkingSet64 / 1048576.0;

    static void Fill(string folder)
    {
        using var data = new DataStore(folder, inline: false);
        var now = DateTimeOffset.UtcNow.ToUnixTimeSeconds();
        Parallel.ForAsync(0, Accounts, async (number, _) =>
        {
            var text = System.Text.Encoding.UTF8.GetBytes(SampleSave.Make(SaveSize, number));
            var (save, facts, device) = (PackedText.Pack(text), SaveFacts.Read(text)!, Digest.Of($"device {number}"));
            await data.Write(rows =>
            {
                var account = new AccountBook(new()).OfDevice(rows, device, "EN", null)!.Value;
                SaveBook.Store(rows, account, device, save, facts, now);
                return account;
            });
        }).Wait();
    }
}
