/*
 * Tests ReminderWatch, which shows due reminders while the game is not running, against the real
 * clock. Stand returns a task that ends when no reminder is left or when a starting game calls
 * Relieve for the same folder. The callback collects titles in shown, and the reminders themselves
 * live in a GameLoop that is never run.
 */
namespace Petalwheel.Engine.Tests;

public sealed class ReminderWatchTests : IDisposable
{
    static readonly TimeSpan soon = TimeSpan.FromMilliseconds(200), patience = TimeSpan.FromSeconds(10);

    readonly GameLoop loop = new();
    readonly string home = Directory.CreateTempSubdirectory("watch-").FullName;
    readonly List<string> shown = [];

    public ReminderWatchTests()
    {
        loop.Files.Persistent = home;
        loop.Reminders.Permission = ReminderPermission.Allowed;
    }

    public void Dispose()
    {
        loop.Dispose();
        Directory.Delete(home, recursive: true);
    }

    [Fact]
    public async Task It_shows_what_is_due_and_goes_when_nothing_is_left()
    {
        loop.Reminders.Set(1, "Bread", "", soon);
        loop.Reminders.Set(2, "Tea", "", soon * 2);
        // WaitAsync turns a watch that does not end into a TimeoutException after ten seconds.
        await Stand().WaitAsync(patience);
        Assert.Equal(["Bread", "Tea"], shown);
    }

    [Fact]
    public async Task It_leaves_the_rest_to_the_game_that_starts()
    {
        loop.Reminders.Set(1, "Bread", "", soon);
        // Ten minutes is far beyond the patience of ten seconds, so the watch can end in time only
        // by being relieved.
        loop.Reminders.Set(2, "Tea", "", TimeSpan.FromMinutes(10));
        var watch = Stand();
        while (shown.Count == 0)
            await Task.Delay(soon / 10);

        using var game = ReminderWatch.Relieve(home);
        Assert.NotNull(game);
        await watch.WaitAsync(patience);
        Assert.Equal(["Bread"], shown);
        Assert.Equal([2], loop.Reminders.Waiting.Select(static reminder => reminder.Id));
    }

    Task Stand() => ReminderWatch.Stand(loop.Reminders, loop.Clocks, home, reminder =>
    {
        shown.Add(reminder.Title);
        return Task.CompletedTask;
    });
}
