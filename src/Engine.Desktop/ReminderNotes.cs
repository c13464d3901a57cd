using System.ComponentModel;
using System.Diagnostics;

namespace Petalwheel.Engine.Desktop;

/// <summary>Shows reminders as the desktop shows its own notes, and hears when the player taps one.</summary>
/// <param name="tapped">Told the reminder's number, on another thread.</param>
public sealed class ReminderNotes(Action<int> tapped) : IDisposable
{
    const string Tap = "default";

    readonly List<Process> open = [];
    bool isOver;

    /// <summary>Ends when the note has gone.</summary>
    public Task Show(Reminder reminder) => Task.Run(async () =>
    {
        try
        {
            using var note = Process.Start(new ProcessStartInfo("notify-send", ["--app-name=Petalwheel", $"--action={Tap}=Petalwheel", "--", reminder.Title, reminder.Text])
            {
                RedirectStandardOutput = true,
            })!;
            Keep(note);
            var answer = await note.StandardOutput.ReadToEndAsync();
            lock (open)
                open.Remove(note);

            if (answer.Trim() == Tap)
                tapped(reminder.Id);
        }
        catch (Win32Exception)
        {
            Log.Info($"This desktop shows no notes: {reminder.Title}");
        }
    });

    /// <summary>Says something that the game itself cannot. The note stays when the program ends.</summary>
    public static void Tell(string text)
    {
        Console.Error.WriteLine(text);
        try
        {
            Process.Start(new ProcessStartInfo("notify-send", ["--app-name=Petalwheel", "--", "Petalwheel", text]))?.Dispose();
        }
        catch (Win32Exception)
        {
            Log.Info("This desktop shows no notes.");
        }
    }

    /// <summary>Nobody would hear a tap any more: what still waits for one goes.</summary>
    public void Dispose()
    {
        lock (open)
        {
            isOver = true;
            open.ForEach(static note => note.Kill());
        }
    }

    void Keep(Process note)
    {
        lock (open)
        {
            open.Add(note);
            if (isOver)
                note.Kill();
        }
    }
}
