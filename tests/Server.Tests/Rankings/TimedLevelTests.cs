using System.IO.Compression;
using System.Text.Json.Nodes;

namespace Petalwheel.Server.Tests.Rankings;

/// <summary>The first run goes from 19 to 26 January 2026.</summary>
public class TimedLevelTests
{
    const string Clock = "3500001";

    [Fact]
    public void Each_level_names_its_three_fastest_and_only_a_better_time_counts()
    {
        using var server = new GameServer();
        server.Clock.Set(new(2026, 1, 22, 12, 0, 0, TimeSpan.Zero));
        var player = TestPlayer.LoggedIn(server);
        player.Save(player.Document());
        int Send(int level, int time, string run = Clock) =>
            player.Send("QLimitedRankSyncScore", new() { ["activity_id"] = run, ["activity_type"] = 35, ["level"] = level, ["score"] = time }).Code();

        Assert.Equal([0, 0, 0], [Send(2, 9000), Send(2, 8000), Send(2, 8500)]);
        Assert.Equal([Code.TimeRefused, Code.TimeRefused, Code.TimeRefused, Code.LevelUnknown], [Send(2, 99), Send(2, 5000, "3500002"), Send(2, 5000, "x"), Send(16, 5000)]);

        var bytes = player.Send("QGetLimitedRank", new() { ["activity_id"] = Clock, ["activity_type"] = 35 })["rank_lists"]!.AsArray().Select(static value => value!.GetValue<byte>()).ToArray();
        var levels = JsonNode.Parse(new GZipStream(new MemoryStream(bytes), CompressionMode.Decompress))!.AsArray();
        Assert.Equal(Enumerable.Range(1, 15), levels.Select(static level => (int)level!["level"]!));
        Assert.All(levels, static level => Assert.Equal(level!["rank_list"]!.AsArray().OrderBy(static row => (int)row!["score"]!), level["rank_list"]!.AsArray()));
        var best = levels[1]!["rank_list"]![0]!;
        Assert.Equal((1, 8000), ((int)best["rank"]!, (int)best["score"]!));
        Assert.Equal(player.Account, (int)JsonNode.Parse((string)best["userinfo"]!)!["pid"]!);
        server.Clock.Set(new(2026, 1, 26, 8, 2, 0, TimeSpan.Zero));
        Assert.Equal(Code.TimeRefused, Send(2, 7000));
    }
}
