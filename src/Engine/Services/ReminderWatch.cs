namespace Petalwheel.Engine;

/// <summary>
/// Reminds the player while the game is closed, in a process that otherwise sleeps. It keeps a place that the game takes over when it starts, so that
/// never both remind.
/// </summary>
public static class ReminderWatch
{
    /// <summary>A process that has slept for days may first have to be read back from the disk.</summary>
    static readonly TimeSpan patience = TimeSpan.FromSeconds(5);

    /// <summary>A computer that was asleep itself has lost count of the time: the clock is looked at so often.</summary>
    static readonly TimeSpan longestSleep = TimeSpan.FromMinutes(1);

    /// <summary>Notes that nobody has looked at for so long are given up.</summary>
    static readonly TimeSpan longestNote = TimeSpan.FromDays(1);

    /// <summary>The game reminds by itself now, until it gives the place back.</summary>
    public static IDisposable? Relieve(string folder) => OnlyCopy.Enter(folder, patience);

    /// <summary>Shows each reminder when it is due. Ends when none is left and all notes have gone, or as soon as the game starts.</summary>
    /// <param name="show">Ends when the note has gone.</param>
    public static async Task Stand(Reminders reminders, Clocks clocks, string folder, Func<Reminder, Task> show)
    {
        using var place = OnlyCopy.Enter(folder, patience);
        if (place is not { CanHear: true })
            return;

        var called = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        place.Knocked += () => called.TrySetResult();
        List<Task> notes = [];
        reminders.Due += reminder => notes.Add(show(reminder));
        while (reminders.Next is { } next && !called.Task.IsCompleted)
        {
            var left = next - clocks.Device;
            await Task.WhenAny(called.Task, Task.Delay(left < TimeSpan.Zero ? TimeSpan.Zero : left < longestSleep ? left : longestSleep));
            if (!called.Task.IsCompleted)
                reminders.Drain();
        }

        await Task.WhenAny(called.Task, Task.WhenAll(notes), Task.Delay(longestNote));
    }
}
