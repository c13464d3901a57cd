/*
 * Checks that the calendar and the look of its events come from the server, that unchanged rows
 * are not sent again, and that the device's copy serves while no server answers. Two of the tests
 * work on a copy of the server's content in a temporary folder, so that they can edit it. ReadHelp
 * starts a server and a game on that folder, and as the device folder stays the same between
 * calls, each start finds what an earlier one stored.
 */
using Petalwheel.Events;

namespace Petalwheel.Tests.Net;

public sealed class CalendarTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("petalwheel-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void The_calendar_and_how_its_events_look_come_from_the_server()
    {
        using var server = new NearServer();
        server.Clock.Set(new DateTimeOffset(2026, 3, 4, 12, 0, 0, TimeSpan.Zero));
        using var game = new ServedGame(server.Gateway).Start();

        var calendar = ServerDataManager.activityInfo;
        var open = Enum.GetValues<ActivityId>().Where(type => calendar.IsActivityTypeOpen((int)type)).ToArray();
        Assert.True(open.Length >= 3, $"Only these are open: {string.Join(", ", open)}");
        // The calendar and the table must agree: the id that is open for a type has to lead to a
        // row of that same type.
        Assert.All(open, type => Assert.Equal((int)type, GMTable.ActivityConfig.Get(calendar.GetActivityId_INT((int)type))!.ActivityType));
    }

    [Fact]
    public void An_edited_row_shows_at_the_next_start_and_an_unedited_one_is_not_sent_again()
    {
        CopyContent();
        Assert.Equal("Event_17_Help", ReadHelp(new(2026, 3, 2, 12, 0, 0, TimeSpan.Zero)));
        var firstVersion = HeldVersion;
        Assert.Equal("Event_17_Help", ReadHelp(new(2026, 3, 5, 12, 0, 0, TimeSpan.Zero)));
        // The held version is unchanged a day later, which shows that the rows were not stored
        // anew.
        Assert.Equal(firstVersion, HeldVersion);

        var calendar = Path.Combine(folder, "Server", "calendar.json");
        // The server fills in {type}, so for type 17 the edited pattern gives Event_17_Hint.
        File.WriteAllText(calendar, File.ReadAllText(calendar).Replace("Event_{type}_Help", "Event_{type}_Hint"));
        Assert.Equal("Event_17_Hint", ReadHelp(new(2026, 3, 5, 13, 0, 0, TimeSpan.Zero)));
        Assert.NotEqual(firstVersion, HeldVersion);
    }

    [Fact]
    public void Without_a_server_the_events_keep_the_look_that_the_device_knows()
    {
        CopyContent();
        ReadHelp(new(2026, 3, 2, 12, 0, 0, TimeSpan.Zero));
        // No NearServer runs here, so the table can only come from the device folder that ReadHelp
        // has filled.
        using (new ServedGame("http://127.0.0.1:9/gateway", folder: Path.Combine(folder, "device")).Start())
            Assert.True(GMManager.TableIsInit("ActivityConfig"));

        // The file breaks off inside a key and cannot be parsed. The test leaves the version file
        // alone, so the last start must fetch the rows again although a version is on record.
        File.WriteAllText(Path.Combine(folder, "device/DownLoad/android/GMData/GMTable/Master.json"), "[{\"Id");
        using (new ServedGame("http://127.0.0.1:9/gateway", folder: Path.Combine(folder, "device")).Start())
            Assert.False(GMManager.TableIsInit("ActivityConfig"));

        Assert.Equal("Event_17_Help", ReadHelp(new(2026, 3, 3, 12, 0, 0, TimeSpan.Zero)));
    }

    string HeldVersion => File.ReadAllText(Path.Combine(folder, "device/DownLoad/android/GMData/GMState/GMState.json"));

    /// <summary>Starts both sides on one day and tells what the game finds in a column.</summary>
    string ReadHelp(DateTimeOffset day)
    {
        using var server = new NearServer(Path.Combine(folder, "data"), folder);
        server.Clock.Set(day);
        using var game = new ServedGame(server.Gateway, folder: Path.Combine(folder, "device")).Start();
        return GMTable.ActivityConfig.GetAll().First(row => row.ActivityType == (int)ActivityId.BattlePass).HelpDesc;
    }

    /// <summary>
    /// Has to run before ReadHelp, whose server takes its content from this folder.
    /// </summary>
    void CopyContent()
    {
        Directory.CreateDirectory(Path.Combine(folder, "Server"));
        foreach (var file in Directory.GetFiles(Path.Combine(TestGame.FindRoot(), "content", "Server")))
            File.Copy(file, Path.Combine(folder, "Server", Path.GetFileName(file)));
    }
}
