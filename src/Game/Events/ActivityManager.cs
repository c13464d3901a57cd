namespace Petalwheel.Events;

/// <summary>Owns the logic of all events, and of the features that live beside them, for the whole run.</summary>
public sealed partial class ActivityManager : D_MonoSingleton<ActivityManager>
{
    // The events that the server schedules, in the order in which they hear of things.
    public KeyChallengeActivityLogic KeyChallengeActivityLogic { get; } = new((int)ActivityId.KeyChallenge);
    public AccumulationActivityLogic AccumulationActivity { get; } = new((int)ActivityId.Accumulation);
    public WishingTreeActivityLogic WishingTreeActivityLogic { get; } = new((int)ActivityId.WishingTree);
    public DailySignActivityLogic DailySignActivityLogic { get; } = new((int)ActivityId.DailySign);
    public RankActivityLogic RankActivityLogic { get; } = new((int)ActivityId.Rank);
    public RankChampionshipLogic RankChampionshipLogic { get; } = new((int)ActivityId.Championship);
    public ThemeActivityLogic ThemeActivity { get; } = new((int)ActivityId.Theme);
    public TradeActivityLogic TradeActivity { get; } = new((int)ActivityId.Trade);
    public TraffickingSellLogic TraffickingSellActivity { get; } = new((int)ActivityId.TraffickingSell);
    public BanquetMrsGraceLogic BanquetMrsGraceLogic { get; } = new((int)ActivityId.Banquet);
    public BeachCutSceneActivityLogic BeachCutSceneActivityLogic { get; } = new((int)ActivityId.BeachCutScene);
    public DatingBySeaLogic DatingBySeaLogic { get; } = new((int)ActivityId.DatingBySea);
    public HardLevelCollectActivityLogic HardLevelCollectActivityLogic { get; } = new((int)ActivityId.HardLevelCollect);
    public MainLevelTalentActivityLogic MainLevelTalentActivityLogic { get; } = new((int)ActivityId.MainLevelTalent);
    public MainLevelTalentTurntableLogic MainLevelTalentTurntableLogic { get; } = new((int)ActivityId.MainLevelTalentTurntable);
    public SlotMachineActivityLogic SlotMachineActivityLogic { get; } = new((int)ActivityId.SlotMachine);
    public RenovationActivityLogic RenovationActivityLogic { get; } = new((int)ActivityId.Renovation);
    public SlotMachineCoinLogic SlotMachineCoinLogic { get; } = new((int)ActivityId.SlotMachineCoin);
    public MonopolyActivityLogic MonopolyActivityLogic { get; } = new((int)ActivityId.Monopoly);
    public BallActivityLogic BallActivityLogic { get; } = new((int)ActivityId.Ball);
    public ChoiceActivityLogic ChoiceActivityLogic { get; } = new((int)ActivityId.Choice);
    public BattlePassActivityLogic BattlePassActivity { get; } = new((int)ActivityId.BattlePass);
    public DailyChallengeInfo DailyChallengeActivity { get; } = new((int)ActivityId.DailyChallenge);
    public AvatarLeaderboardActivityLogic LeaderboardLogic { get; } = new((int)ActivityId.AvatarLeaderboard);
    public TimeLimitedLevelLogic TimeLimitedLevelLogic { get; } = new((int)ActivityId.TimeLimitedLevel);
    public TournamentActivityLogic TournamentActivityLogic { get; } = new((int)ActivityId.Tournament);

    /// <summary>The event whose tale is being read.</summary>
    public ChoiceActivityLogic? curChoiceLogic { get; set; }

    BaseActivityLogic[] ServerEvents => field ??= All<BaseActivityLogic>();

    /// <summary>Events that levels of the story bring forward by themselves.</summary>
    public IEnumerable<SmallTargetActivityLogic> SmallTargets => ServerEvents.OfType<SmallTargetActivityLogic>();

    /// <summary>Events that lay something on the boards of the story. The first one chooses its cells first.</summary>
    public List<ILevelCollectActivity> CollectActivities { get; } = [];

    /// <summary>Once, when the save is loaded and the login is over.</summary>
    public static void Init()
    {
        LocalActivityManager.Instance.Init();
        var (server, local) = (Instance, LocalActivityManager.Instance);
        server.CollectActivities.AddRange([
            server.TradeActivity.Collect, server.AccumulationActivity.Collect, local.LocalTradeActivityLogic.Collect, local.LocalAccumulationActivityLogic.Collect]);
        Array.ForEach(server.Features, static feature => GameLoop.Guard(null, feature.Init));
        Array.ForEach(Instance.ServerEvents, static activity => activity.Init());
        EventDispatcher.AddEventListener(EventKey.SceneFinishedLoading, Instance.OnSceneFinish);
        EventDispatcher.AddEventListener(EventKey.OnActivityItemsBack, Instance.OnNews);
        EventDispatcher.AddEventListener(EventKey.ActivityDataInit, Instance.OnNews);
    }

    /// <summary>Another account has taken over. Its events begin at the next scene.</summary>
    public static void Refresh()
    {
        Array.ForEach(Instance.ServerEvents, static activity => activity.Refresh());
        Array.ForEach(Instance.Features, static feature => GameLoop.Guard(null, feature.Refresh));
    }

    /// <summary>The theme event is on: the villa sounds like it too.</summary>
    public static bool IsThemeShown => ServerDataManager.activityInfo.TryGetActivityItem((int)ActivityId.Theme, out var theme) && theme.IsShown;

    /// <summary>The server's event of a kind; none for the others.</summary>
    public BaseActivityLogic? GetActivityLogic(int type) => Array.Find(ServerEvents, activity => activity.TypeID == type);

    /// <summary>The event in which the player can play most levels now; none when all are won.</summary>
    public ActivityLogic? WithMostLevels => ServerEvents.Where(static activity => activity.LevelsLeft > 0).MaxBy(static activity => activity.LevelsLeft);

    /// <summary>The server's and the game's own.</summary>
    public IEnumerable<ActivityLogic> AllEvents => [.. ServerEvents, .. LocalActivityManager.Instance.AllEvents];

    /// <summary>The event of a kind in which the player takes part now, the server's or the game's own.</summary>
    public static ActivityLogic? GetEntered(ActivityId type)
    {
        ActivityLogic?[] both = [Instance.GetActivityLogic((int)type), LocalActivityManager.Instance.GetActivityLogic((int)type)];
        return Array.Find(both, static activity => activity is { IsEnter: true });
    }

    /// <summary>What stands in this class as a property of its own, in the order of its numbers.</summary>
    T[] All<T>() where T : class => [.. typeof(ActivityManager).GetProperties().Where(static own => own.SetMethod is null && typeof(T).IsAssignableFrom(own.PropertyType))
        .OrderBy(static own => own.MetadataToken).Select(own => (T)own.GetValue(this)!)];

    /// <summary>Lets each event look for its run.</summary>
    public void RequestActy() => Array.ForEach(ServerEvents, static activity => activity.RequestActivity());

    /// <summary>The server has answered after the player had come into the villa.</summary>
    void OnNews()
    {
        if (UICommonLogic.IsOnMap)
            RequestActy();
    }

    void OnSceneFinish(string scene)
    {
        if (scene == SceneName.MapScene)
            RequestActy();
    }
}
