namespace Petalwheel.Player;

/// <summary>Holds what the game knows from its server, and asks it for the time once a minute.</summary>
public sealed class ServerDataManager : D_MonoSingleton<ServerDataManager>
{
    const double UpdateInterval = 60;

    bool inited;
    double lastUpdateTime;

    public static ServerMailInfo serverMailInfo => Instance.Mails;
    public static SigninIno signinInfo => Instance.Signin;
    public static HeartBeatInfo heartBeatInfo => Instance.Beat;
    public static ActivityInfo activityInfo => Instance.Events;
    public static BindStoreBonusInfo StoreBonusInfo => Instance.Bonuses;

    public static RankInfo RankInfo => Instance.Crystals;
    public static ChampionshipInfo ChampionshipInfo => Instance.Butterflies;
    public static TourMatchInfo TourMatchInfo => Instance.Cup;
    public static TimeLimitedLevelCSInfo TimeLimitedCS => Instance.Times;

    ServerMailInfo Mails { get; } = new();
    SigninIno Signin { get; } = new();
    HeartBeatInfo Beat { get; } = new();
    ActivityInfo Events { get; } = new();
    BindStoreBonusInfo Bonuses { get; } = new();
    RankInfo Crystals { get; } = new();
    ChampionshipInfo Butterflies { get; } = new();
    TourMatchInfo Cup { get; } = new();
    TimeLimitedLevelCSInfo Times { get; } = new();

    /// <summary>Begins, after the login.</summary>
    public static void Init()
    {
        Instance.inited = true;
        EventDispatcher.AddEventListener(EventKey.SceneFinishedLoading, OnSceneFinishedLoading);
        heartBeatInfo.HeartBeat();
        activityInfo.GetAllActivity();
        ChampionshipInfo.ReadCacheData();
        RankInfo.ReadCacheData();
        TourMatchInfo.ReadCacheData();
        TimeLimitedCS.ReadCacheData();
    }

    /// <summary>Whoever plays without the server joins in when it is there again, and learns what has been missed.</summary>
    public static void Rejoin()
    {
        if (LoginManager.Instance.CurrentStatus != LoginStatus.LOGINFAIL || !GameLoop.Current.Device.IsOnline)
            return;

        LoginManager.Instance.ReadyLogin(static isThere =>
        {
            if (!isThere)
                return;

            heartBeatInfo.HeartBeat();
            ServerConstManager.Instance.init(GameController.InitDebug);
            StartUp.OpenHelpDesk();
            activityInfo.GetAllActivity();
            GMManager.Check();
        });
    }

    /// <summary>Asks again for everything, after another account has taken over.</summary>
    public static void Refresh()
    {
        activityInfo.Clear();
        StoreBonusInfo.ClearBonusList();
        activityInfo.GetAllActivity();
        heartBeatInfo.HeartBeat();
    }

    /// <summary>The player leaves this villa. What it earned and has not sent counts for no other.</summary>
    public static void ForgetScores()
    {
        ChampionshipInfo.Refresh();
        RankInfo.Refresh();
        TourMatchInfo.Refresh();
        TimeLimitedCS.Refresh();
    }

    protected override void Update()
    {
        if (!inited)
            return;

        Butterflies.HandleCacheData();
        Crystals.HandleCacheData();
        Cup.HandleCacheData();
        Times.HandleCacheData();
        if (Clocks.Real - lastUpdateTime < UpdateInterval)
            return;

        lastUpdateTime = Clocks.Real;
        Rejoin();
        heartBeatInfo.HeartBeat();
    }

    static void OnSceneFinishedLoading(string scene)
    {
        if (scene == SceneName.MapScene)
            activityInfo.GetAllActivity();
    }
}
