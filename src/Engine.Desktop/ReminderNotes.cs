using System.ComponentModel;
using System.Diagnostics;

namespace Petalwheel.Engine.Desktop;

/// <summary>Shows reminders as the desktop shows its own notes.</summary>
public static class ReminderNotes
{
    public static void Show(Reminder reminder) => Task.Run(() =>
    {
        try
        {
            Process.Start("notify-send", ["--app-name=Petalwheel", "--", reminder.Title, reminder.Text]).Dispose();
        }
        catch (Win32Exception)
        {
            Log.Info($"This desktop shows no notes: {reminder.Title}");
        }
    });
}
