using System.ComponentModel;
using System.Diagnostics;
using SDL;
using static SDL.SDL3;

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
            await note.WaitForExitAsync();
            bool isRefused;
            lock (open)
            {
                open.Remove(note);
                isRefused = note.ExitCode != 0 && !isOver;
            }

            // Older desktops know only notes that cannot be tapped.
            if (answer.Trim() == Tap)
                tapped(reminder.Id);
            else if (isRefused)
                Process.Start("notify-send", ["--", reminder.Title, reminder.Text]).Dispose();
        }
        catch (Win32Exception)
        {
            Log.Info($"This desktop shows no notes: {reminder.Title}");
        }
    });

    /// <summary>Says something that the game itself cannot. The note stays when the program ends.</summary>
    public static unsafe void Tell(string text)
    {
        Console.Error.WriteLine(text);
        try
        {
            if (OperatingSystem.IsLinux())
                Process.Start("notify-send", ["--app-name=Petalwheel", "--", "Petalwheel", text]).Dispose();
            else
                SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, "Petalwheel", text, null);
        }
        catch (Exception error) when (error is Win32Exception or DllNotFoundException)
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
