/*
 * Checks the ranking boards: which scores count, how fast and how much a player can earn, how
 * names and outfits are shown, and how the invented rivals behave. Tests with a server take it
 * from Start, with the clock a number of days after firstDay, then report scores through Send and
 * read boards through Board or Own, which unpack the compressed list. Because each server has its
 * own clock, a test decides by the day whether a run is to come, open or over. Other tests call
 * Board, PlayerName and the rival rules directly, without a server.
 */
using System.IO.Compression;
using System.Text.Json.Nodes;
using Petalwheel.Server.Content;
using Petalwheel.Server.Rankings;

namespace Petalwheel.Server.Tests.Rankings;

public sealed class RankingTests : IDisposable
{
    /// <summary>
    /// Ids of three runs that start the tests' season. Each kind has its own request for scores, so
    /// a Derby score sent with the request for the CrystalBoard is refused.
    /// </summary>
    const string CrystalBoard = "100001", Derby = "1400001", Cup = "1600001";
    static readonly DateTimeOffset firstDay = new(2026, 1, 5, 8, 0, 0, TimeSpan.Zero);
    /// <summary>
    /// Shared by the cases that look at rivals without a server; they only read from it.
    /// </summary>
    static readonly ServerContent content = new(ServerContent.FindFolder());

    readonly TestFolder folder = new();

    public void Dispose() => folder.Dispose();

    static GameServer Start(double day, ServerSettings? settings = null)
    {
        var server = new GameServer(settings);
        server.Clock.Set(firstDay.AddDays(day));
        return server;
    }

    static JsonArray Board(TestPlayer player, string request, string run) => Unpack(player.Send(request, new() { ["activity_id"] = run })["rank_list"]!);

    /// <summary>
    /// The list travels as a JSON array of byte values that together are gzip data, with the rows
    /// as JSON inside.
    /// </summary>
    static JsonArray Unpack(JsonNode list)
    {
        var bytes = list.AsArray().Select(value => value!.GetValue<byte>()).ToArray();
        return JsonNode.Parse(new GZipStream(new MemoryStream(bytes), CompressionMode.Decompress))!.AsArray();
    }

    /// <summary>
    /// userinfo is itself JSON in a string, so the row is found by its text. The closing brace
    /// after the number matters: without it, account 1000 would also match 10001. The result is
    /// null if the player has no row, and two rows for one player throw.
    /// </summary>
    static JsonObject? Own(TestPlayer player, string request, string run) =>
        Board(player, request, run).Select(row => row!.AsObject()).SingleOrDefault(row => row["userinfo"]!.GetValue<string>().Contains($"\"pid\":{player.Account}}}"));

    static int Send(TestPlayer player, string run, int score, int level, string request = "QActivitySyncScore") =>
        player.Send(request, new() { ["activity_id"] = run, ["score"] = score, ["levelType"] = 0, ["level"] = level }).Code();

    [Fact]
    public void Levels_count_once_things_collected_in_them_every_time_and_what_cannot_count_is_refused_for_good()
    {
        using var server = Start(day: 2);
        var player = TestPlayer.LoggedIn(server);
        player.Save(player.Document());
        Assert.Null(Own(player, "QActivityRank", CrystalBoard));

        // The third report repeats level 21 and is refused, so the board below shows 2 and not 3.
        Assert.Equal([0, 0, Code.ScoreRepeated], [Send(player, CrystalBoard, 1, 21), Send(player, CrystalBoard, 1, 22), Send(player, CrystalBoard, 1, 21)]);
        // Scores outside the range, runs that are not open, a run of another kind and ids that are
        // no number get the same answer.
        foreach (var (run, score) in new[] { (CrystalBoard, 0), (CrystalBoard, 999), ("100002", 1), ("100000", 1), (Derby, 1), ("", 1), ("x", 1) })
            Assert.Equal(Code.EventClosed, Send(player, run, score, 30));
        // Things collected may be reported again and again from the same level; five reports from
        // level 5 make 5 points.
        for (var thing = 0; thing < 5; thing++)
            Assert.Equal(0, Send(player, Derby, 1, 5, "QActivityVipSyncScore"));

        var row = Own(player, "QActivityRank", CrystalBoard)!;
        Assert.Equal(2, row["score"]!.GetValue<int>());
        Assert.Equal("Linnet", JsonNode.Parse(row["userinfo"]!.GetValue<string>())!["_NickName"]!.GetValue<string>());
        Assert.Equal(5, Own(player, "QActivityVipRank", Derby)!["score"]!.GetValue<int>());
        // Level 30 has not counted yet, so only the end of the run, passed by day 8, can explain
        // the refusal.
        server.Clock.Move(TimeSpan.FromDays(6));
        Assert.Equal(Code.EventClosed, Send(player, CrystalBoard, 1, 30));
    }

    [Fact]
    public void A_level_of_the_cup_pays_again_after_five_others_and_gaps_can_always_be_mended()
    {
        using var server = Start(day: 5);
        var player = TestPlayer.LoggedIn(server);
        int Win(int level, int score = 6) => Send(player, Cup, score, level, "QActivityBigSyncScore");

        Assert.Equal([0, Code.ScoreRepeated, 0, 0, 0, 0], [Win(1), Win(1), Win(2), Win(3), Win(4), Win(5)]);
        // Level 1 is refused while only 2, 3, 4 and 5 have come since, and pays again once 6 has
        // been won. Level 0 with a score of 2 mends a gap and is accepted twice in a row.
        Assert.Equal([Code.ScoreRepeated, 0, 0, 0, 0], [Win(1), Win(6), Win(1), Win(0, 2), Win(0, 2)]);

        // index is the rank at which the page begins, and a page has fifty rows, so 51 leads to
        // ranks 51 to 100.
        var page = player.Send("QActivityBigRank", new() { ["activity_id"] = Cup, ["index"] = 51 });
        var (own, total) = (page["ownrank"]!["rank"]!.GetValue<int>(), page["rank_total"]!.GetValue<int>());
        Assert.Equal([51, 100], [Unpack(page["rank_list"]!)[0]!["rank"]!.GetValue<int>(), Unpack(page["rank_list"]!)[^1]!["rank"]!.GetValue<int>()]);
        Assert.InRange(own, 1, total);
        var both = player.Send("QActivityBigRank2", new() { ["activity_id"] = Cup });
        // The first three places come in a list of their own. Joined with the rest they must give
        // each rank once and in order, so the player's row sits at index own - 1.
        var rows = Unpack(both["top3_list"]!).Concat(Unpack(both["rank_list"]!)).ToList();
        Assert.Equal(Enumerable.Range(1, total), rows.Select(row => row!["rank"]!.GetValue<int>()));
        // Seven wins counted, levels 1 to 5, then 6, then 1 again, at 6 points each, and two
        // mended gaps at 2 points: 46.
        Assert.Equal(7 * 6 + 2 * 2, rows[own - 1]!["score"]!.GetValue<int>());
    }

    [Fact]
    public void Nobody_earns_more_or_more_quickly_than_a_run_can_pay()
    {
        using var server = Start(day: 4);
        var player = TestPlayer.LoggedIn(server);
        player.Save(player.Document());
        int Collect(int level) => Send(player, Derby, 6, level, "QActivityVipSyncScore");
        int Win(int level, int score = 10) => Send(player, Cup, score, level, "QActivityBigSyncScore");

        Assert.All([-3, 0, 22, 1_000_000_000], level => Assert.Equal(Code.EventClosed, Collect(level)));
        Assert.All([-1, 61], level => Assert.Equal(Code.EventClosed, Win(level)));
        // Level 0 is accepted with 2 points in the test above, but not with the 6 points of a win.
        Assert.Equal(Code.EventClosed, Win(0, score: 6));
        Assert.Equal(Code.EventClosed, player.Send("QActivityVipSyncScore", new() { ["activity_id"] = Derby, ["score"] = "1e9", ["level"] = 1 }).Code());
        // Thirty reports of 6 points would make 180. Each is answered with 0, yet the board stops
        // at 100: what goes over the limit is dropped without an error.
        for (var thing = 0; thing < 30; thing++)
            Assert.Equal(0, Collect(1 + thing % 20));
        Assert.Equal(100, Own(player, "QActivityVipRank", Derby)!["score"]!.GetValue<int>());

        // Without time passing, only twenty of the sixty wins are accepted. A refusal does not use
        // up the level, so levels 21 to 60 all count afterwards, when three seconds lie between
        // them.
        Assert.Equal(20, Enumerable.Range(1, 60).Count(level => Win(level) == 0));
        for (var level = 21; level <= 60; level++)
        {
            server.Clock.Move(TimeSpan.FromSeconds(3));
            Assert.Equal(0, Win(level));
        }
    }

    [Fact]
    public void A_board_that_moves_with_every_score_is_the_one_that_would_be_made_anew()
    {
        // The fixed seed makes the same changes in each run, so a failure can be repeated.
        var chance = new Random(7);
        var players = Enumerable.Range(1, 60).ToDictionary(pid => pid, Row);
        var board = new Board(players.Values);
        for (var change = 0; change < 3000; change++)
        {
            // Next leaves out its upper bound, so pids run from 1 to 199. Those up to 60 replace a
            // row that is there, and the others join the board when they first come up.
            var row = Row(chance.Next(1, 200));
            players[row.Pid] = row;
            board.Put(row);
        }

        var anew = new Board(players.Values);
        Assert.Equal(anew.Rows, board.Rows);
        var last = anew.Rows.Last();
        // The last row is checked from both sides: its pid gives the last rank, and a part that
        // starts at the last rank holds this one row although fifty are asked for.
        Assert.Equal((anew.Count, last), (board.Part(1, 1, last.Pid).OwnRank, board.Part(anew.Count, 50, 0).Rows.Single()));

        // The values from 0 to 4 produce many ties, so the order among equals is tested too. The
        // random name shows up a row that was not replaced.
        BoardRow Row(int pid) => new(pid, $"{chance.Next()}", 0, chance.Next(5), chance.Next(5));
    }

    [Fact]
    public void A_new_name_shows_on_the_board_and_a_run_to_come_has_none()
    {
        using var server = Start(day: 2);
        var player = TestPlayer.LoggedIn(server);
        Send(player, CrystalBoard, 1, 1);
        Assert.Contains($"guest_{player.Account}", $"{Own(player, "QActivityRank", CrystalBoard)}");
        player.Save(player.Document());

        // The save alone changes the name on the board; no new score is needed.
        Assert.Contains("Linnet", $"{Own(player, "QActivityRank", CrystalBoard)}");
        Assert.Equal(Code.EventClosed, player.Send("QActivityRank", new() { ["activity_id"] = "100002" }).Code());
    }

    /// <summary>
    /// Names in which nothing can be seen fall back to guest_ and the pid. Invisible and control
    /// characters are taken out, a letter keeps two of its five accents, and a flag, made of two
    /// code points, is dropped whole where it does not fit, not cut in half.
    /// </summary>
    [Theory]
    [InlineData("Linnet", "Linnet"), InlineData("  ", "guest_7"), InlineData("\u3164\u3164", "guest_7"), InlineData("\u034F\uFE0F", "guest_7"), InlineData("a\u202Eb\u200Bc\u2028d\n", "abcd")]
    [InlineData("e\u0301\u0301\u0301\u0301\u0301!", "e\u0301\u0301!"), InlineData("1234567890123456789\U0001F1EB\U0001F1F7", "1234567890123456789")]
    public void Others_see_only_what_can_be_seen_of_a_name(string name, string shown) => Assert.Equal(shown, PlayerName.ForOthers(7, name));

    [Fact]
    public void The_podium_shows_outfits_whose_pictures_are_there()
    {
        using var server = Start(day: 4, new() { Data = folder.Path, Inline = true });
        var player = TestPlayer.LoggedIn(server);
        // Winning all sixty levels puts the player in first place, which Shown reads by default.
        // The three seconds keep each win within the allowed pace.
        for (var level = 1; level <= 60; level++)
        {
            Send(player, Cup, 10, level, "QActivityBigSyncScore");
            server.Clock.Move(TimeSpan.FromSeconds(3));
        }

        int Show(string picture) => player.Send("QUploadDressupData", new()
        {
            ["activity_id"] = Cup, ["dressup"] = new JsonObject { ["imageName"] = picture, ["playJson"] = "10001,20002" }.ToJsonString(),
        }).Code();
        JsonArray Shown(int place = 0) => player.Send("QGetDressupData", new() { ["activity_id"] = Cup })["dressup_list"]![place]!["dressups"]!.AsArray();

        var picture = $"{player.Account}_1770000000.png";
        // The same call succeeds after the file is written, so an outfit is only accepted when its
        // picture is there.
        Assert.NotEqual(0, Show(picture));
        folder.Write("pictures/" + picture, "picture");
        // This file exists, so its refusal below comes from the name, which does not begin with
        // the player's account.
        folder.Write("pictures/10999_1.png", "a stranger's");
        Assert.Equal([0, 0], [Show(picture), Show(picture)]);
        Assert.NotEqual(0, Show("10999_1.png"));
        Assert.NotEqual(0, Show("../server.db"));

        // Showing the same outfit twice leaves one entry.
        Assert.Contains(picture, Assert.Single(Shown())!.GetValue<string>());
        File.Delete(Path.Combine(folder.Path, "pictures", picture));
        // The file is looked for again when the podium is read, so an outfit disappears with its
        // picture.
        Assert.Empty(Shown());
        // The only player holds first place, so second place belongs to a rival, and rivals have
        // outfits without anyone uploading them.
        Assert.Contains("playJson", Assert.Single(Shown(place: 1))!.GetValue<string>());
    }

    [Fact]
    public void A_board_that_is_over_never_changes()
    {
        foreach (var file in Directory.GetFiles(Path.Combine(ServerContent.FindFolder(), "Server"), "*.json"))
            folder.Write($"content/Server/{Path.GetFileName(file)}", File.ReadAllText(file));
        var settings = new ServerSettings { Content = Path.Combine(folder.Path, "content"), Data = folder.Path, Inline = true };
        string final;
        using (var server = Start(day: 5, settings))
        {
            var player = TestPlayer.LoggedIn(server);
            Send(player, CrystalBoard, 3, 21);
            server.Clock.Move(TimeSpan.FromDays(3));
            // Read on day 8, after the end. This text, with the rivals and the guest name in it,
            // is what the second server must give back.
            final = Board(player, "QActivityRank", CrystalBoard).ToJsonString();
        }

        // Rivals worked out from these rules would have other names and scores, and the nickname
        // saved below would show on a running board. Both changes must leave the finished board as
        // it was.
        folder.Write("content/Server/rivals.json", """{"competitions":[{"type":1,"best":9,"median":2,"step":1,"most":9}],"heads":[1],"names":["Nobody"]}""");
        using (var server = Start(day: 300, settings))
        {
            var player = TestPlayer.LoggedIn(server);
            player.Save(player.Document());
            Assert.Equal(final, Board(player, "QActivityRank", CrystalBoard).ToJsonString());
        }
    }

    [Fact]
    public void A_clock_that_was_ahead_for_a_moment_decides_nothing()
    {
        using var server = Start(day: 2);
        var player = TestPlayer.LoggedIn(server);
        player.Save(player.Document());
        Send(player, CrystalBoard, 1, 21);
        server.Clock.Move(TimeSpan.FromDays(8));
        // Reading the board on day 10 shows it as over, but this must not fix it for good: after
        // the clock goes back, another level still counts and the later reading shows 2.
        Assert.Equal(1, Own(player, "QActivityRank", CrystalBoard)!["score"]!.GetValue<int>());

        server.Clock.Move(TimeSpan.FromDays(-8));
        Send(player, CrystalBoard, 1, 22);
        server.Clock.Move(TimeSpan.FromDays(8));
        Assert.Equal(2, Own(player, "QActivityRank", CrystalBoard)!["score"]!.GetValue<int>());
    }

    /// <summary>Who wins half of the levels is in the better half; who wins all of them is among the first three if he does so in four days.</summary>
    [Theory]
    [InlineData(1, "100001", 30)]
    [InlineData(14, "1400003", 100)]
    public void Rivals_never_fall_back_and_leave_room_for_those_who_play(int type, string id, int highest)
    {
        var (run, rules) = content.Rivals.Find(content.Events, type, id)!.Value;
        var before = new int[RivalBook.Rivals];
        // Goes through the run hour by hour, as times are in seconds. before keeps each rival's
        // score from the hour before, and after the loop the scores of the last hour.
        for (var now = run.Start; now <= run.End; now += 3600)
        {
            for (var rival = 0; rival < before.Length; rival++)
            {
                var row = content.Rivals.RowOf(run, rules, rival, now);
                // now does not pass run.End in this loop, so the second condition says that a
                // score is reached by the end of the run at the latest.
                Assert.True(row.Score >= before[rival] && row.Reached <= Math.Max(now, run.End));
                before[rival] = row.Score;
            }
        }

        Assert.Equal(highest, before.Max());
        // Half of 30 is 15 and half of 100 is 50; between 30 and 90 rivals must end above that,
        // and 10 to 29 reach the highest score.
        Assert.InRange(before.Count(score => score > highest / 2), 30, 90);
        Assert.InRange(before.Count(score => score == highest), 10, 29);
        // After four days at most two rivals have the highest score, so a player who has it by
        // then is third or better.
        Assert.InRange(Enumerable.Range(0, RivalBook.Rivals).Count(rival => content.Rivals.RowOf(run, rules, rival, run.Start + 4 * 24 * 3600).Score == highest), 0, 2);
        Assert.InRange(Enumerable.Range(0, RivalBook.Rivals).Select(rival => content.Rivals.RowOf(run, rules, rival, run.End).Name).Distinct().Count(), 180, RivalBook.Rivals);
    }
}
