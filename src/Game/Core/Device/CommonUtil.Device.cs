namespace Petalwheel.Core;

public static partial class CommonUtil
{
    public const string LastLoginServerTimeSymbol = "LastLoginServerTimeSymbol";

    static readonly LoopLocal<int?> lastLeave = new();

    /// <summary>When the player was last in the game before this run, by the server's time.</summary>
    public static int LastLeaveGameServerTime
    {
        get => lastLeave.Value ?? StorageManager.User.CDRecord.GetValueOrDefault(LastLoginServerTimeSymbol);
        set
        {
            lastLeave.Value ??= LastLeaveGameServerTime;
            StorageManager.User.CDRecord[LastLoginServerTimeSymbol] = value;
        }
    }

    /// <summary>Whether the player was asked about being tracked.</summary>
    public static int ATTStatus { get => CPlayerPrefs.GetInt(ATT_KEY); set => CPlayerPrefs.SetInt(ATT_KEY, value); }

    public static bool IsNetWorkInterruption() => !GameLoop.Current.Device.IsOnline;

    /// <summary>The last chapter of the story that is open to everyone.</summary>
    public static int GetLimitChapterID() =>
        ServerConstManager.Instance.getInt(ServerConstName.LimitedChapterID) is >= 1 and var limit ? limit : Table.GameConst.LimitedChapterID;

    /// <summary>Opens the desk where players find help, or begins a letter to the people who help them.</summary>
    public static void ToHelp()
    {
        if (Table.GameConst.UseZendesk == 1 && ServerConstManager.Instance.useZendesk)
        {
            ZendeskSDKTool.openSupport();
            return;
        }

        var mailbox = ServerConstManager.Instance.getConst(ServerConstName.OurEmail, true) is { Length: > 0 } own ? own : Table.GameConst.ServiceMailbox;
        if (mailbox == "")
        {
            UICommonLogic.Instance.ShowMessage(LanguageTool.Get("Download_Conten02"));
            return;
        }

        var player = $"uid:{StorageManager.Account.Uid}";
        var subject = $"{player} AppV:{AssetBundleConfig.Instance.appVersion} Asset V{AssetBundleManager.GetVersion()}";
        GameLoop.Current.Device.OpenLink($"mailto:{mailbox}?subject={Uri.EscapeDataString(subject)}&body={Uri.EscapeDataString(player)}");
    }
}
