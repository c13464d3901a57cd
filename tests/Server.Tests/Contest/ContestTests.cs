/*
 * Plays one run of the dress-up contest: entering outfits, voting on those of others, and reading
 * one's own place and the final board. The helpers wrap one request each, and Own and Offered also
 * unpack the JSON that replies carry as text. Every test starts twelve hours into the run, because
 * the constructor sets the clock before any player logs in. From there the tests move time on to
 * let likes grow or to end the contest.
 */
using System.IO.Compression;
using System.Text.Json.Nodes;

namespace Petalwheel.Server.Tests.Contest;

public sealed class ContestTests : IDisposable
{
    const string Run = "2200001", ToTheTheme = "10001,180022,30024,50021,70024,200021", Plain = "10001,40000";
    static readonly DateTimeOffset firstDay = new(2026, 1, 12, 8, 0, 0, TimeSpan.Zero);

    readonly GameServer server = new();

    public ContestTests() => server.Clock.Set(firstDay.AddHours(12));

    public void Dispose() => server.Dispose();

    static JsonObject Send(TestPlayer player, string request, string run = Run) => player.Send(request, new() { ["activity_id"] = run });

    static int Enter(TestPlayer player, string outfit, string run = Run) => player.Send("QUploadDressupRankData", new() { ["activity_id"] = run, ["dressup"] = outfit }).Code();

    static int Vote(TestPlayer player, int pid, int like = 1) => player.Send("QLikeDressupData", new() { ["activity_id"] = Run, ["pid"] = $"{pid}", ["like"] = like }).Code();

    /// <summary>
    /// The offered entry comes as JSON text inside the JSON reply, so it has to be parsed a second
    /// time.
    /// </summary>
    static JsonNode Offered(TestPlayer player) => JsonNode.Parse(Send(player, "QGetRandDressupData")["userinfo"]!.GetValue<string>())!;

    /// <summary>Rank, likes and outfit; none for who has sent nothing.</summary>
    static (int Rank, int Likes, string Outfit)? Own(TestPlayer player)
    {
        // Three layers are unpacked here: the reply holds the row as text, and the row holds the
        // player's details as text again, with the outfit inside. An empty text means no entry.
        var text = Send(player, "QGetDressupRankData")["ownrank"]!.GetValue<string>();
        if (text == "")
            return null;

        var row = JsonNode.Parse(text)!;
        return ((int)row["rank"]!, (int)row["score"]!, (string)JsonNode.Parse((string)row["userinfo"]!)!["dressup"]!);
    }

    [Fact]
    public void An_outfit_gathers_likes_until_another_one_takes_its_place()
    {
        var (player, friend) = (TestPlayer.LoggedIn(server), TestPlayer.LoggedIn(server, "abcdefabcdefabcdefabcdefabcdefab"));
        var stranger = TestPlayer.LoggedIn(server, "made for this vote");
        // Puts a level of 40 into the friend's saved game. The stranger saves nothing and so has
        // no such level.
        friend.Save(friend.Document().Replace("\"_HeadIconID\"", "\"_Level\":40,\"_HeadIconID\""));
        Assert.Null(Own(player));
        Assert.Equal([0, 0], [Enter(player, ToTheTheme), Enter(friend, Plain)]);
        Assert.Equal((0, ToTheTheme), (Own(player)!.Value.Likes, Own(player)!.Value.Outfit));

        // All three votes are answered with 0, yet they make a single like. A repeated vote adds
        // nothing, and one of the two voters is not counted without being told.
        Assert.Equal([0, 0, 0], [Vote(friend, player.Account), Vote(friend, player.Account), Vote(stranger, player.Account)]);
        Assert.Equal(1, Own(player)!.Value.Likes);
        server.Clock.Move(TimeSpan.FromDays(2));
        // Sending the same outfit again must keep its likes. If it started over, the comparison
        // below would find 0 for it.
        Assert.Equal(0, Enter(player, ToTheTheme));
        var (themed, plain) = (Own(player)!.Value, Own(friend)!.Value);
        // Likes have grown over two days without further votes by players. The plain outfit has at
        // least 20 and at most half of the themed one's, so the themed one needs 40 or more.
        Assert.InRange(plain.Likes, 20, themed.Likes / 2);
        Assert.True(themed.Rank < plain.Rank);

        Assert.Equal(0, Enter(player, Plain));
        Assert.Equal((0, Plain), (Own(player)!.Value.Likes, Own(player)!.Value.Outfit));
    }

    [Fact]
    public void Each_vote_brings_somebody_new_in_real_clothes()
    {
        var player = TestPlayer.LoggedIn(server);
        Enter(player, Plain);
        var seen = new HashSet<int>();
        for (var vote = 0; vote < 30; vote++)
        {
            var somebody = Offered(player);
            // Asking twice without voting must offer the same entry; only the vote moves on to the
            // next.
            Assert.Equal(somebody.ToJsonString(), Offered(player).ToJsonString());
            Assert.True(seen.Add((int)somebody["pid"]!));
            Assert.InRange(((string)somebody["dressup"]!).Split(',').Length, 5, 12);
            // Even turns send 0 and odd ones 1, so a vote without a like must bring somebody new
            // as well.
            Assert.Equal(0, Vote(player, (int)somebody["pid"]!, vote % 2));
        }

        Assert.DoesNotContain(player.Account, seen);
    }

    [Fact]
    public void What_cannot_be_is_refused()
    {
        var player = TestPlayer.LoggedIn(server);
        // Nothing at all, no number between the commas, a character that is neither digit nor
        // comma, and a text that is far too long.
        foreach (var outfit in new[] { "", ",", "1;drop", new string('1', 2000) })
            Assert.NotEqual(0, Enter(player, outfit));

        Assert.All(new[] { "2200002", "2200000", "100001", "" }, run => Assert.NotEqual(0, Enter(player, Plain, run)));
        // This entry succeeds with the same player and outfit, so the refusals above came from the
        // run ids. It also gives the player an entry, so the vote for oneself below is refused
        // although there is something to vote for.
        Assert.Equal(0, Enter(player, Plain));
        Assert.All(new[] { player.Account, 0, 424242 }, pid => Assert.NotEqual(0, Vote(player, pid)));
    }

    [Fact]
    public void The_end_fixes_the_places_and_closes_the_contest()
    {
        var player = TestPlayer.LoggedIn(server);
        Enter(player, ToTheTheme);
        // One hour after the seventh day the run is over. The place read now must be the same 29
        // days later.
        server.Clock.Set(firstDay.AddDays(7).AddHours(1));
        var final = Own(player);

        Assert.InRange(final!.Value.Rank, 1, 20);
        Assert.Equal([Code.EventClosed, Code.EventClosed], [Enter(player, Plain), Send(player, "QGetRandDressupData").Code()]);
        server.Clock.Move(TimeSpan.FromDays(29));
        Assert.Equal(final, Own(player));

        var board = Send(player, "QActivityDressupRank");
        // The board comes as an array of byte values that together form a gzip stream of JSON
        // rows.
        using var packed = new MemoryStream([.. board["rank_list"]!.AsArray().Select(value => value!.GetValue<byte>())]);
        var rows = JsonNode.Parse(new GZipStream(packed, CompressionMode.Decompress))!.AsArray();
        Assert.Equal(Enumerable.Range(1, 100), rows.Select(row => (int)row!["rank"]!));
        Assert.Equal(board["ownrank"]!.GetValue<string>(), rows[final.Value.Rank - 1]!.ToJsonString(new() { Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping }));
    }
}
