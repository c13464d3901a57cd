namespace Petalwheel.Ui;

/// <summary>
/// Counts what opens by itself: from the win of a level until the next one begins one thing, on any other arrival in the villa three. Whatever can wait asks
/// for room and comes another time when there is none; everything that has opened is noted, wherever it did.
/// </summary>
static class CalmVisit
{
    const int EnoughOnArrival = 3, EnoughAfterLevel = 1;

    static readonly LoopLocal<(int Shown, int Enough)> visit = new(static () => (0, EnoughOnArrival));

    /// <summary>Nothing has opened yet.</summary>
    public static bool IsUntouched => visit.Value.Shown == 0;

    public static bool HasRoomFor(int more) => visit.Value.Shown + more <= visit.Value.Enough;

    public static void NoteShown(int count = 1) => visit.Value = visit.Value with { Shown = visit.Value.Shown + count };

    /// <summary>Nothing more that can wait.</summary>
    public static void NoteFull() => NoteShown(visit.Value.Enough);

    public static void BeginLevel() => visit.Value = (0, EnoughAfterLevel);

    public static void Arrive() => visit.Value = (0, EnoughOnArrival);
}
