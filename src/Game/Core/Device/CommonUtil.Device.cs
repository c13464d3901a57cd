namespace Petalwheel.Core;

public static partial class CommonUtil
{
    public const string LastLoginServerTimeSymbol = "LastLoginServerTimeSymbol";

    static int? lastLeave;

    static CommonUtil() => Managers.Forgotten += static () => lastLeave = null;

    /// <summary>When the player was last in the game before this run, by the server's time.</summary>
    public static int LastLeaveGameServerTime
    {
        get => lastLeave ?? StorageManager.User.CDRecord.GetValueOrDefault(LastLoginServerTimeSymbol);
        set
        {
            lastLeave ??= LastLeaveGameServerTime;
            StorageManager.User.CDRecord[LastLoginServerTimeSymbol] = value;
        }
    }

    /// <summary>Whether the player was asked about being tracked.</summary>
    public static int ATTStatus { get => CPlayerPrefs.GetInt(ATT_KEY); set => CPlayerPrefs.SetInt(ATT_KEY, value); }

    public static bool IsNetWorkInterruption() => !GameLoop.Current.Device.IsOnline;

    /// <summary>The last chapter of the story that is open to everyone.</summary>
    public static int GetLimitChapterID() => Table.GameConst.LimitedChapterID;
}
