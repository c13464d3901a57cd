using System.Diagnostics;

namespace Petalwheel.Bench;

/// <summary>Players who ask at the same time, each on a connection of its own.</summary>
sealed class Team(string address, int size) : IDisposable
{
    static readonly TimeSpan turn = TimeSpan.FromSeconds(1);

    public IReadOnlyList<LoadClient> Players { get; } = [.. Enumerable.Range(0, size).Select(_ => new LoadClient(address))];

    public void LogIn()
    {
        foreach (var (number, player) in Players.Index())
            player.LogIn($"device {number}");
    }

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
        return Stopwatch.GetElapsedTime(start).TotalMicroseconds / answers;
    }

    public void Dispose()
    {
        foreach (var player in Players)
            player.Dispose();
    }
}
