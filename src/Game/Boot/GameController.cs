using Petalwheel.DevTools;

namespace Petalwheel.Boot;

/// <summary>Starts the game, and begins anew when the start fails. It stands in the first scene and stays through all others.</summary>
public sealed class GameController : S_MonoSingleton<GameController>
{
    readonly SaveNotice saveNotice = new();

    /// <summary>True once the game has started whole.</summary>
    [NotCopied] public bool Inited { get; internal set; }

    /// <summary>True from the end on: nothing is loaded or given back any more.</summary>
    public static bool ApplicationQuit => GameLoop.CurrentOrNone?.App.HasQuit ?? true;

    /// <summary>Begins anew with another account, without ending the program.</summary>
    public static void Restart(int restartType)
    {
        LoginManager.Instance.Logout();
        LoginManager.Instance.RestartType = restartType;
        GameLoop.Current.Routines.Start(StartUp.Leave());
    }

    /// <summary>Tells the platform's module who plays and how far they are.</summary>
    public static void ZQDSetOnlineTimeParams()
    {
        if (!StorageManager.IsReady || !Table.Inited)
            return;

        var (user, tasks) = (DataManager.userInfo, DataManager.taskInfo);
        var values = new Dictionary<string, string>
        {
            ["level"] = $"{user.Level}",
            ["coin"] = $"{user.Coins}",
            ["flower"] = $"{user.Flowers}",
            ["stars"] = $"{user.Stars}",
            ["ticket"] = $"{user.ACoins}",
            ["chapterId"] = $"{tasks.ChapterId}",
            ["dialogId"] = $"{DataManager.Instance.lastDialogId}",
            ["debug"] = GameConfig.DebugEnable.ToString(),
            ["playerid"] = $"{StorageManager.Account.Uid}",
            ["pAds"] = StorageManager.User.IsOpenDoNotSend ? "0" : "1",
            ["tasks"] = $"[{string.Join(',', tasks.GetBiUseActiveTaskIds(out _))}]",
        };
        for (var goods = 101; goods <= 104; goods++)
            values[$"goods{goods}"] = $"{user.GetGoodsCount(goods)}";

        ZQDSdk.setOnlineTimeParams(values);
    }

    /// <summary>The server's constants are here: its testers see more than players do. Since all devices get the list, it holds names, not ids.</summary>
    public static void InitDebug()
    {
        if (ServerConstManager.Instance.getList(ServerConstName.WhiteList).Contains(DeviceHelper.NameOf(DeviceHelper.GetRealDeviceId())))
            GameConfig.DebugEnable = true;

        DebugUiController.Refresh();
        Log.Book.Talks = GameConfig.CanLog;
    }

    protected override void Initialize() => Run(StartUp.Insist(StartUp.Run));

    protected override void Update()
    {
        MainThreadDispatcher.Instance.Update(Clocks.Game);
        TimeModule.Instance.TimerTick(Clocks.GameStep);
        if (Inited)
            saveNotice.Follow();
    }

    protected override void OnPause(bool paused)
    {
        ZQDSetOnlineTimeParams();
        EventDispatcher.TriggerEvent(paused ? EventKey.OnOutGame : EventKey.OnBackGame);
    }

    public enum UpdateType { NoUpgrade, Upgrade }

    /// <summary>What the server says about newer versions. Texts are empty when it says nothing.</summary>
    public sealed class UpgradeInfo
    {
        public int appUpdateType, assetUpdateType;
        public string appUrl = "", assetUrl = "", appVersion = "", assetVersion = "", appNewestVersion = "";
        public string appNoticeTitle = "", appNoticeContent = "", assetNoticeTitle = "", assetNoticeContent = "";
    }
}
