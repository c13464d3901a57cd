/*
 * Checks the configuration that the server sends in answer to QActivitiesCheck: when its version
 * number rises, and which rows and sheets it carries for each run. Two tests go through a running
 * server: Start opens one on a temporary content folder and sets its clock, and Ask logs a player
 * in, sends the version he holds and unpacks the reply. Servers of one test share the folder, so a
 * version can be compared across a restart. The third test needs no server and asks the calendar
 * and the sheets directly, over 400 days of the real content.
 */
using System.IO.Compression;
using System.Text.Json.Nodes;
using Petalwheel.Schedule;
using Petalwheel.Server.Content;
using Petalwheel.Server.Events;

namespace Petalwheel.Server.Tests.Events;

public sealed class SheetTests : IDisposable
{
    /// <summary>
    /// A Monday, from which the tests count their days. The week of the configuration turns on
    /// Monday morning: 6.9 days later, at 05:36 UTC, the version still stands, and 7 days later, at
    /// 08:00, it does not.
    /// </summary>
    static readonly DateTimeOffset monday = new(2026, 3, 30, 8, 0, 0, TimeSpan.Zero);

    readonly TestFolder folder = new();

    public SheetTests()
    {
        // GetFiles does not go into subfolders, so the three small sheets written below are the
        // only ones in the copy, and a test can edit them without touching the real content.
        foreach (var file in Directory.GetFiles(Path.Combine(ServerContent.FindFolder(), "Server"), "*.json"))
            folder.Write($"content/Server/{Path.GetFileName(file)}", File.ReadAllText(file));
        folder.Write("content/Server/sheets/Rank.json", """{ "3": [{ "Id": 1, "Reward": "1:30:0" }], "other": [{ "Id": 1, "Reward": "1:20:0" }] }""");
        folder.Write("content/Server/sheets/DailySign.json", """[{ "Id": 1, "ServerTime": "day 1" }, { "Id": 7, "ServerTime": "day 7" }]""");
        folder.Write("content/Server/sheets/BindStore.json", """[{ "Id": 1 }]""");
    }

    public void Dispose() => folder.Dispose();

    GameServer Start(TimeSpan later = default)
    {
        var server = new GameServer(new() { Content = Path.Combine(folder.Path, "content"), Data = folder.Path, Inline = true });
        server.Clock.Set(monday + later);
        return server;
    }

    static (long Version, JsonNode Payload) Ask(GameServer server, long held = 0)
    {
        // A state of 0 means that there is nothing newer than the held version. The info field
        // must be an array of byte values even then, because it is read before the state is looked
        // at; it is only unpacked when there is a version.
        var reply = TestPlayer.LoggedIn(server).Send("QActivitiesCheck", new() { ["actCreateTime"] = held });
        var bytes = reply["info"]!.AsArray().Select(value => value!.GetValue<byte>()).ToArray();
        var version = reply["state"]!.GetValue<long>();
        return version == 0 ? (0, new JsonObject()) : (version, JsonNode.Parse(new GZipStream(new MemoryStream(bytes), CompressionMode.Decompress))!);
    }

    [Fact]
    public void The_version_changes_with_the_week_and_with_edited_rows_only()
    {
        long version;
        using (var server = Start())
        {
            version = Ask(server).Version;
            Assert.Equal(0, Ask(server, held: version).Version);
            server.Clock.Move(TimeSpan.FromDays(6.9));
            Assert.Equal(0, Ask(server, held: version).Version);
        }
        // A restart later in the same week must not make players fetch the same rows again.
        using (var server = Start(later: TimeSpan.FromDays(5)))
            Assert.Equal(0, Ask(server, held: version).Version);

        folder.Write("content/Server/sheets/BindStore.json", """[{ "Id": 2 }]""");
        using (var server = Start())
        {
            var edited = Ask(server, held: version).Version;
            Assert.True(edited > version);
            server.Clock.Move(TimeSpan.FromDays(7));
            var nextWeek = Ask(server, held: edited).Version;
            Assert.True(nextWeek > edited);
            // Going back a week has to raise the version once more. A number worked out from the
            // week alone would fall here, and a player holding the later one would keep the wrong
            // week.
            server.Clock.Move(TimeSpan.FromDays(-7));
            Assert.True(Ask(server, held: nextWeek).Version > nextWeek);
        }
    }

    [Fact]
    public void Each_run_has_its_row_and_the_sheet_of_its_season_with_real_dates()
    {
        using var server = Start();
        var payload = Ask(server).Payload;

        var rows = payload["master"]!.AsArray().ToDictionary(row => row!["Id"]!.GetValue<int>(), row => row!);
        var rank = rows[100007];
        Assert.Equal(("Rank_100007", 1, 1025, "Event_1", "Texture/Activity/AnnouncementImage/Rank"), (
            rank["sheet"]!.GetValue<string>(), rank["ActivityType"]!.GetValue<int>(), rank["Condition"]!.GetValue<int>(),
            rank["Title"]!.GetValue<string>(), rank["AnnouncementImagePath"]!.GetValue<string>()));
        // The Rank sheet has one list under "3" and one under "other". This run gets "other",
        // which pays 1:20:0, and the run before it gets the list of the third season, which pays
        // 1:30:0.
        Assert.Equal("1:20:0", payload["branch"]!["Rank_100007"]![0]!["Reward"]!.GetValue<string>());
        // The board of 16 March began in the third season. It is over, but its rewards may still have to be paid.
        Assert.Equal("1:30:0", payload["branch"]!["Rank_100006"]![0]!["Reward"]!.GetValue<string>());
        Assert.True(rows.ContainsKey(100006));

        var postcards = payload["branch"]!["DailySign_2900007"]!;
        // Days in a sheet count from the start of the run, not from today: "day 1" becomes 6 April
        // 12:00 UTC and "day 7" six days later, 12 April 12:00 UTC.
        Assert.Equal(monday.AddDays(7).AddHours(4).ToUnixTimeSeconds(), postcards[0]!["ServerTime"]!.GetValue<long>());
        Assert.Equal(monday.AddDays(13).AddHours(4).ToUnixTimeSeconds(), postcards[1]!["ServerTime"]!.GetValue<long>());
        Assert.NotNull(payload["branch"]!["BindStore"]);
        server.Clock.Move(TimeSpan.FromDays(300));
        Assert.NotNull(Ask(server).Payload["branch"]!["Rank_100006"]);
    }

    /// <summary>The game reads the type and the screen of every run it is told of from this row.</summary>
    [Fact]
    public void Every_listed_run_of_a_year_is_in_that_weeks_configuration()
    {
        var content = new ServerContent(ServerContent.FindFolder());
        for (var day = 0; day < 400; day++)
        {
            var now = monday.AddDays(day).ToUnixTimeSeconds();
            var sent = content.Sheets.RunsOf(Calendar.WeekOf(now)).Select(run => run.Id).ToHashSet();
            Assert.All(Calendar.Listed(content.Events, now), run => Assert.Contains(run.Id, sent));
            // A run of type 2 or 23 has no master row, and a listed run of another type must have
            // one.
            Assert.All(Calendar.Listed(content.Events, now), run => Assert.Equal(run.Plan.Type is 2 or 23, content.Sheets.MasterRow(run) is null));
            // What is written depends on the week only, so one day in seven is enough.
            if (day % 7 == 0)
                Assert.InRange(ByteList.Of(content.Sheets.Write(Calendar.WeekOf(now))).Length, 1000, 400_000);
        }
    }
}
