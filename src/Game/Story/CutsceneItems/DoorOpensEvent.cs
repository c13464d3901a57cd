namespace Petalwheel.Story;

/// <summary>The word of a door has been found: it opens, often on a new chapter.</summary>
public sealed class DoorOpensEvent : ScreenHold
{
    public string word = "";

    /// <summary>The chapter that begins behind it; 0 if none does.</summary>
    public int chapter;

    /// <summary>The key of the chapter's name, or of the room's.</summary>
    public string title = "";

    protected override BaseUI? Open() => UIDoorOpens.Open(word, chapter, title);
}
