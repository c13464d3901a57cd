namespace Petalwheel.Server.Requests;

/// <summary>What a reply's "code" tells the client.</summary>
public static class Code
{
    public const int Done = 0;
    public const int NotUnderstood = -1;
    /// <summary>Wrong app id or signature.</summary>
    public const int NotSigned = -2;
    public const int UnknownRequest = -3;
    /// <summary>Our fault; the same request may succeed later.</summary>
    public const int Fault = -4;
    public const int TooBusy = -5;
    public const int NotOffered = -6;
    public const int DoneToday = -7;

    /// <summary>The account is tied to another pass.</summary>
    public const int AccountBound = -10008;
    /// <summary>The pass is tied to another account.</summary>
    public const int PassOwnsAnother = -10010;

    /// <summary>A score that can never count: its level has paid already, or the event is not open for it. The game forgets it.</summary>
    public const int ScoreRepeated = -10302, EventClosed = -10303;

    /// <summary>A time that can never count, and one in a level that there is not. The game forgets both.</summary>
    public const int TimeRefused = -10801, LevelUnknown = -10802;

    /// <summary>Why a pass does not open: its name is taken, name or password are wrong, or too short, or there were too many mistakes.</summary>
    public const int PassTaken = -20, PassWrong = -21, PassTooShort = -22, PassLocked = -23;

    /// <summary>No session was sent. The client logs in again after this one and the next.</summary>
    public const int NoSession = -12;
    public const int SessionUnknown = -10100;
    /// <summary>The account was opened on another device since. The client does not log in again by itself.</summary>
    public const int SessionReplaced = -10101;
}
