namespace Petalwheel.Story;

/// <summary>Somebody calls, and the player talks with them.</summary>
public sealed class VideoChatEvent : ScreenHold
{
    public int DialogId;
    public int BgID = 4;

    protected override BaseUI? Open() => UIVideoChat.Open(DialogId, BgID);
}
