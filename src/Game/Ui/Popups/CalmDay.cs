namespace Petalwheel.Ui;

/// <summary>Counts the screens that open by themselves. After so many on a day, whatever can wait comes on another one; what cannot still comes.</summary>
static class CalmDay
{
    const string Count = "CalmDay_Screens", Last = "CalmDay_Last";
    const int Enough = 4;

    static StorageDictionary<string, int> Notes => StorageManager.User.CDRecord;

    /// <summary>Nothing counts before the save is read.</summary>
    static int Shown => StorageManager.IsReady && SystemClock.Instance.SameDay(Notes.GetValueOrDefault(Last), SystemClock.Now) ? Notes.GetValueOrDefault(Count) : 0;

    public static bool HasRoomFor(int more) => Shown + more <= Enough;

    public static void NoteShown()
    {
        if (StorageManager.IsReady)
            (Notes[Count], Notes[Last]) = (Shown + 1, SystemClock.Now);
    }
}
