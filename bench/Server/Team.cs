using System.Collections.Concurrent;
using System.Diagnostics;

namespace Petalwheel.Bench;

/// <summary>Players who ask at the same time, each on a connection of its own.</summary>
sealed class Team(string address, int size) : IDisposable
{
    const int Askers = 250;

    static readonly TimeSpan turn = TimeSpan.FromSeconds(1);

    public IReadOnlyList<LoadClient> Players { get; } = [.. Enumerable.Range(0, size).Select(_ => new LoadClient(address))];

    /// <summary>How many answers <see cref="Pace"/> has had, all in all.</summary>
    public int Answered { get; private set; }

    public void LogIn() => Parallel.ForEach(Players.Index(), static player => player.Item.LogIn($"device {player.Index}"));

    /// <summary>Lets some of them ask again and again, and tells how many microseconds the server took for each answer.</summary>
    /// <param name="requests">What a player asks, in turn.</param>
    public double Pace(int asking, Func<LoadClient, byte[][]> requests)
    {
        var ready = Players.Take(asking).Select(player => (Player: player, Requests: requests(player))).ToList();
        var answers = 0;
        var start = Stopwatch.GetTimestamp();
        var threads = ready.Select(asked => new Thread(() =>
        {
            var count = 0;
            while (Stopwatch.GetElapsedTime(start) < turn)
                asked.Player.Send(asked.Requests[count++ % asked.Requests.Length]);
            Interlocked.Add(ref answers, count);
        })).ToList();
        threads.ForEach(thread => thread.Start());
        threads.ForEach(thread => thread.Join());
        Answered += answers;
        return Stopwatch.GetElapsedTime(start).TotalMicroseconds / answers * Bench.Pace.Speed;
    }

    /// <summary>Lets all of them ask so often in a second, by turns, and tells within how many milliseconds 99 of 100 answers came.</summary>
    public double Slowest(int eachSecond, Func<LoadClient, byte[]> request)
    {
        var (times, start) = (new ConcurrentBag<double>(), Stopwatch.GetTimestamp());
        var threads = Players.Chunk((Players.Count + Askers - 1) / Askers).Select(some => new Thread(() =>
        {
            for (var turns = 0; Stopwatch.GetElapsedTime(start) < 3 * turn; turns++)
            {
                var player = some[turns % some.Length];
                var asked = request(player);
                var wait = TimeSpan.FromSeconds((turns + Random.Shared.NextDouble()) * Askers / eachSecond) - Stopwatch.GetElapsedTime(start);
                if (wait > TimeSpan.Zero)
                    Thread.Sleep(wait);

                var sent = Stopwatch.GetTimestamp();
                player.Send(asked);
                times.Add(Stopwatch.GetElapsedTime(sent).TotalMilliseconds);
            }
        })).ToList();
        threads.ForEach(static thread => thread.Start());
        threads.ForEach(static thread => thread.Join());
        return times.Order().ElementAt(times.Count * 99 / 100) * Bench.Pace.Speed;
    }

    public void Dispose()
    {
        foreach (var player in Players)
            player.Dispose();
    }
}
