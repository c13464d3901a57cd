namespace Petalwheel.Engine;

public enum ReminderPermission { Allowed, SwitchedOff, Refused, NotAsked }

/// <summary>A few words that the desktop shows at their time.</summary>
public sealed class Reminder
{
    public int Id { get; init; }
    public string Title { get; init; } = "";
    public string Text { get; init; } = "";
    public DateTimeOffset Time { get; init; }
}

/// <summary>
/// Reminders that the game has set. They come up while it runs, also minimised, and while it is closed by a <see cref="ReminderWatch"/>. What fell due
/// while neither was there is dropped at the next start.
/// </summary>
public sealed class Reminders
{
    const string PermissionKey = "ReminderPermission";

    readonly GameLoop loop;
    List<Reminder>? waiting;
    DateTimeOffset nextTime;

    internal Reminders(GameLoop owner) => loop = owner;

    public Signal<Reminder> Due = new();

    /// <summary>The player has tapped one while the game ran.</summary>
    public Signal<int> Opened = new();

    /// <summary>The answer is kept on this device.</summary>
    public ReminderPermission Permission
    {
        get => (ReminderPermission)loop.Prefs.GetInt(PermissionKey, (int)ReminderPermission.NotAsked);
        set => loop.Prefs.SetInt(PermissionKey, (int)value);
    }

    /// <summary>The reminder that brought the player here, if one did.</summary>
    public int? OpenedBy { get; private set; }

    public IReadOnlyList<Reminder> Waiting => waiting ?? Read();

    /// <summary>When the next one is due; none when nothing waits, or when the player does not want to be reminded.</summary>
    public DateTimeOffset? Next => Waiting.Count > 0 && Permission == ReminderPermission.Allowed ? nextTime : null;

    string Place => Path.Combine(loop.Files.Persistent, "reminders.json");

    /// <summary>Replaces an earlier one of the same number. A time that has passed means at once.</summary>
    public void Set(int id, string title, string text, DateTimeOffset time) =>
        Write([.. Waiting.Where(reminder => reminder.Id != id), new Reminder { Id = id, Title = title, Text = text, Time = time }]);

    public void Set(int id, string title, string text, TimeSpan delay) => Set(id, title, text, loop.Clocks.Device + delay);

    public void Cancel(int id)
    {
        if (Waiting.Any(reminder => reminder.Id == id))
            Write([.. Waiting.Where(reminder => reminder.Id != id)]);
    }

    /// <summary>The player has tapped a reminder.</summary>
    public void Open(int id)
    {
        OpenedBy = id;
        Opened.Raise(id);
    }

    internal void Drain()
    {
        if (Waiting.Count > 0 && loop.Clocks.Device >= nextTime)
            RaiseDue(loop.Clocks.Device);
    }

    void RaiseDue(DateTimeOffset now)
    {
        var due = Waiting.Where(reminder => reminder.Time <= now).OrderBy(reminder => reminder.Time).ToArray();
        Write([.. Waiting.Except(due)]);
        foreach (var reminder in due.Where(_ => Permission == ReminderPermission.Allowed))
            Due.Raise(reminder);
    }

    List<Reminder> Read()
    {
        List<Reminder> read = [];
        try
        {
            if (File.Exists(Place) && JsonTree.TryParse(File.ReadAllText(Place), out var written))
                FieldCodec.Fill(read, written);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or FormatException)
        {
            Log.Warning($"The reminders cannot be read: {error.Message}");
        }

        read.RemoveAll(reminder => reminder.Time <= loop.Clocks.Device);
        return Remember(read);
    }

    List<Reminder> Remember(List<Reminder> reminders)
    {
        nextTime = reminders.Count > 0 ? reminders.Min(reminder => reminder.Time) : DateTimeOffset.MaxValue;
        return waiting = reminders;
    }

    void Write(List<Reminder> reminders)
    {
        Remember(reminders);
        try
        {
            Files.Replace(Place, FieldCodec.Write(reminders));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The reminders will be forgotten at the next start: {error.Message}");
        }
    }
}
