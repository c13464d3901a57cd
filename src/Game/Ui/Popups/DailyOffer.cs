namespace Petalwheel.Ui;

/// <summary>Of all that has a price, one thing a day may open by itself, and only after the player has won a level that day.</summary>
static class DailyOffer
{
    const string LastWin = "DailyOffer_Win", LastOffer = "DailyOffer_Shown";

    public static bool IsDue => IsToday(LastWin) && !IsToday(LastOffer);

    static StorageDictionary<string, int> Notes => StorageManager.User.CDRecord;

    public static void Init()
    {
        EventDispatcher.AddEventListener(EventKey.MainLevelChange, static (int before, int now) => NoteWin());
        EventDispatcher.AddEventListener(EventKey.ActyLevelChange, static (int activity, int won, int next, List<Goods> reward) => NoteWin());
    }

    /// <summary>Today's offer is before the player.</summary>
    public static void NoteShown() => Notes[LastOffer] = SystemClock.Now;

    static void NoteWin() => Notes[LastWin] = SystemClock.Now;

    static bool IsToday(string note) => SystemClock.Instance.SameDay(Notes.GetValueOrDefault(note), SystemClock.Now);
}
