/*
 * Measures a server process under a mixed load while its data folder grows from 1000 to 10,000 and
 * then 100,000 players, and after that with 19,000 connections at once. Take fills the folder only
 * while no server runs on it, then starts one, logs a Team in, lets it warm up and measures. A
 * bare endpoint in another process gets the same mix for comparison. The measures come one by one
 * as the caller enumerates them.
 */
using Petalwheel.Server.Accounts;
using Petalwheel.Server.Saves;
using Petalwheel.Server.Storage;

namespace Petalwheel.Bench;

/// <summary>
/// Many players in one season, on a server in a process of its own. Of ten requests six are heartbeats, two are scores, one is a save of 50 KB and
/// one asks for the board on which the scores stand.
/// </summary>
static class SeasonMeasures
{
    const int Crowd = 500, Everybody = 19_000, Hurried = 10_000, AtLeisure = 2000, SaveSize = 50_000;
    const int Derby = 1400001;

    /// <summary>So many the server answers before it runs at its usual pace.</summary>
    const int FirstAnswers = 20_000;

    /// <summary>
    /// It begins with a comma because LoadClient.Request puts it behind members of its own. The 19
    /// digits of "once" hold the place for the fresh number that LoadClient writes over them at
    /// each sending, so their count must stay.
    /// </summary>
    const string Upload = """
        ,"activity_id":"1400001","activity_type":"14","score":1,"levelType":1400001,"level":7,"once":1000000000000000000
        """;

    public static IEnumerable<Measure> Take(string folder)
    {
        using var bare = ServerProcess.Bare();
        using var strangers = new Team(bare.Address, Crowd);
        var (filled, slowest) = (0, 0.0);
        foreach (var season in new[] { 1000, 10_000, 100_000 })
        {
            Fill(folder, filled, season);
            filled = season;
            using var server = new ServerProcess(folder);
            using var players = new Team(server.Address, Crowd);
            players.LogIn();
            while (players.Answered < FirstAnswers)
                players.Pace(Crowd, Mixed);

            // Both are read before Pace, so the second measure divides only what that one run
            // took: 300,000 µs more for 1000 more answers makes 300 µs each. Slowest adds nothing
            // to Answered, so it has to come after the division.
            var (worked, answered) = (server.Processor, players.Answered);
            yield return new Measure($"mixed play, {season} in the season", players.Pace(Crowd, Mixed), strangers.Pace(Crowd, Mixed), "µs", 60);
            yield return new Measure("processor time of an answer", (server.Processor - worked).TotalMicroseconds / (players.Answered - answered), null, "µs", 300);
            yield return new Measure($"99 of 100 answers within, at {Hurried} a second", players.Slowest(Hurried, Prepared(players)), strangers.Slowest(Hurried, Prepared(strangers)), "ms", 15);
        }

        using var last = new ServerProcess(folder);
        using (var everybody = new Team(last.Address, Everybody))
        {
            everybody.LogIn();
            everybody.Slowest(AtLeisure, OneOf);
            slowest = everybody.Slowest(AtLeisure, OneOf);
        }

        using (var everybody = new Team(bare.Address, Everybody))
        {
            everybody.Slowest(AtLeisure, OneOf);
            yield return new Measure($"the same with {Everybody} players at once, {AtLeisure} a second", slowest, everybody.Slowest(AtLeisure, OneOf), "ms", 20);
        }

        yield return new Measure("memory of their server", last.Stop().Megabytes, null, "MB", 650);
    }

    /// <summary>
    /// Call this after LogIn where a session is needed, since Request copies the player's Session
    /// into the bytes.
    /// </summary>
    static byte[][] Mixed(LoadClient player) => [.. Enumerable.Range(0, 10).Select(turn => Ask(player, turn))];

    /// <summary>Each player's requests are ready before the time is taken: to make them would keep the clients busier than the server.</summary>
    static Func<LoadClient, byte[]> Prepared(Team players)
    {
        var ready = players.Players.ToDictionary(static player => player, Mixed);
        return player => ready[player][Random.Shared.Next(10)];
    }

    /// <summary>
    /// Made at the time of asking, but before Slowest starts its clock for that answer. Kept ready
    /// for all 19,000 players, a save each would take about 950 MB.
    /// </summary>
    static byte[] OneOf(LoadClient player) => Ask(player, Random.Shared.Next(10));

    static byte[] Ask(LoadClient player, int turn) => turn switch
    {
        1 or 6 => player.Request("QActivityVipSyncScore", Upload),
        4 => player.SaveRequest(saves[Random.Shared.Next(saves.Length)]),
        8 => player.Request("QActivityVipRank", Upload),
        _ => player.Request("QHeartBeat"),
    };

    static readonly string[] saves = [.. Enumerable.Range(0, 40).Select(static seed => SampleSave.Make(SaveSize, seed))];

    /// <summary>Players with a save and a place on the board.</summary>
    static void Fill(string folder, int from, int to)
    {
        // The number in from is included and the one in to is not, so 0 to 1000 and 1000 to 10,000
        // meet without a gap or a repeat.
        using var data = new DataStore(folder, inline: false);
        var texts = saves.Select(System.Text.Encoding.UTF8.GetBytes).Select(static text => (Save: PackedText.Pack(text), Facts: SaveFacts.Read(text)!)).ToList();
        var (accounts, now) = (new AccountBook(new()), ServerMeasures.DayOfDerby.ToUnixTimeSeconds());
        foreach (var numbers in Enumerable.Range(from, to - from).Chunk(1000))
        {
            data.Write(rows =>
            {
                foreach (var number in numbers)
                {
                    // Player 12,345 is given text 25 of the 40, 46 points and a time 2345 seconds
                    // before now. The device names have the form that Team.LogIn sends.
                    var (device, (save, facts)) = (Digest.Of($"device {number}"), texts[number % texts.Count]);
                    var account = accounts.OfDevice(rows, device, "EN", null)!.Value;
                    SaveBook.Store(rows, account, device, save, facts, now);
                    rows.Run("insert into score (activity, pid, score, reached) values (?1, ?2, ?3, ?4)", Derby, account, 1 + number % 60, now - number % 10_000);
                }

                return numbers.Length;
            }).AsTask().Wait();
        }
    }
}
