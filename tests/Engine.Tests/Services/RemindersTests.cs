/*
 * Tests that the game's own loop raises Due for reminders at the right moment, within one run and
 * across a restart. Time is that of the TestHost and moves on with Run, so minutes pass without
 * waiting.
 */
namespace Petalwheel.Engine.Tests;

public sealed class RemindersTests : IDisposable
{
    readonly TestHost host = new();
    readonly List<string> shown = [];

    public RemindersTests() => Listen(host);

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_reminder_comes_up_once_at_its_time()
    {
        var reminders = host.Loop.Reminders;
        reminders.Set(1, "Late", "", TimeSpan.FromSeconds(5));
        reminders.Set(2, "Cancelled", "", TimeSpan.FromSeconds(1));
        reminders.Set(3, "Replaced", "", TimeSpan.FromSeconds(1));
        // Id 3 is taken already, so this replaces the earlier entry. It comes up at 2 seconds, and
        // "Late" at 5 falls into the second run.
        reminders.Set(3, "Early", "", TimeSpan.FromSeconds(2));
        reminders.Cancel(2);

        host.Run(3);
        Assert.Equal(["Early"], shown);

        host.Run(5);
        Assert.Equal(["Early", "Late"], shown);
    }

    [Fact]
    public void Reminders_outlive_the_game_and_overdue_ones_are_dropped()
    {
        host.Loop.Reminders.Set(1, "Overdue", "", TimeSpan.FromMinutes(1));
        host.Loop.Reminders.Set(2, "In time", "", TimeSpan.FromMinutes(10));

        // Starts five minutes later on the same folder: the first reminder is four minutes
        // overdue, the second due in 300 seconds, within the 400 that are run.
        using var next = new TestHost { DeviceTime = host.DeviceTime.AddMinutes(5) };
        next.Loop.Files.Persistent = host.Loop.Files.Persistent;
        Listen(next);
        next.FrameRate = 1;
        next.Run(400);

        Assert.Equal(["In time"], shown);
    }

    void Listen(TestHost game)
    {
        game.Loop.Reminders.Permission = ReminderPermission.Allowed;
        game.Loop.Reminders.Due += reminder => shown.Add(reminder.Title);
    }
}
