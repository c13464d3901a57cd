/*
 * Starts servers in processes of their own, on a small folder that seven visits share and on one
 * filled with 10,000 players, and reports start time, memory, login time and file size. Fill
 * writes straight into the store and closes it before Visit starts a server on the same folder.
 */
using System.Diagnostics;
using Petalwheel.Server.Accounts;
using Petalwheel.Server.Saves;
using Petalwheel.Server.Storage;

namespace Petalwheel.Bench;

/// <summary>What only shows in a process of its own: starting, and the memory that ten thousand players need.</summary>
static class ServerProcessMeasures
{
    const int Accounts = 10_000, SaveSize = 150_000;

    public static IEnumerable<Measure> Take(string folder)
    {
        var starts = Enumerable.Range(0, 7).Select(_ => Visit(Path.Combine(folder, "new"), logins: 0)).ToList();
        // Index 3 of seven sorted values is the median, so a single slow start does not count.
        yield return new Measure("start inside the game to the first answer", starts.Select(visit => visit.Seconds).Order().ElementAt(3), null, "s", 0.5);
        yield return new Measure("memory of a server inside the game", starts.Select(visit => visit.Megabytes).Order().ElementAt(3), null, "MB", 50);

        var full = Path.Combine(folder, "full");
        Fill(full);
        var (seconds, megabytes, login) = Visit(full, logins: Accounts / 10);
        yield return new Measure($"start with {Accounts} players to the first answer", seconds, null, "s", 0.5);
        yield return new Measure($"login, one of {Accounts}", login, null, "ms", 5);
        yield return new Measure($"memory of a server after {Accounts / 10} logins", megabytes, null, "MB", 120);
        // Shifting by 20 turns bytes into whole megabytes, rounded down: 524,288,000 becomes 500.
        yield return new Measure($"file with {Accounts} saves of 150 KB", new FileInfo(Path.Combine(full, "server.db")).Length >> 20, null, "MB", 500);
    }

    /// <summary>Starts a server in a process of its own, plays there and asks what it took.</summary>
    static (double Seconds, double Megabytes, double Login) Visit(string folder, int logins)
    {
        using var process = new ServerProcess(folder);
        var start = Stopwatch.GetTimestamp();
        using var player = new LoadClient(process.Address);
        player.LogIn("device 0");
        var first = Stopwatch.GetElapsedTime(start).TotalSeconds;

        start = Stopwatch.GetTimestamp();
        for (var account = 1; account <= logins; account++)
            player.LogIn($"device {account}");
        // With no logins the division is by 1, so the result is close to zero and not infinite.
        var login = Stopwatch.GetElapsedTime(start).TotalMilliseconds / Math.Max(logins, 1);

        var (seconds, megabytes) = process.Stop();
        // The server's own report covers its start, and the client's clock covers the connection
        // and the first login: 0.2 s and 0.05 s make 0.25 s. Launching the process is in neither.
        return (seconds + first, megabytes, login);
    }

    static void Fill(string folder)
    {
        using var data = new DataStore(folder, inline: false);
        var now = DateTimeOffset.UtcNow.ToUnixTimeSeconds();
        Parallel.ForAsync(0, Accounts, async (number, _) =>
        {
            var text = System.Text.Encoding.UTF8.GetBytes(SampleSave.Make(SaveSize, number));
            var (save, facts, device) = (PackedText.Pack(text), SaveFacts.Read(text)!, Digest.Of($"device {number}"));
            // Making and packing the texts happens in parallel, outside the write; only the work
            // on the rows is done inside it.
            await data.Write(rows =>
            {
                var account = new AccountBook(new()).OfDevice(rows, device, "EN", null)!.Value;
                SaveBook.Store(rows, account, device, save, facts, now);
                return account;
            });
        }).Wait();
    }
}
