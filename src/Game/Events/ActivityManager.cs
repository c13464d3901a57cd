namespace Petalwheel.Events;

/// <summary>Owns the logic of all events, and of the features that live beside them, for the whole run.</summary>
public sealed partial class ActivityManager : D_MonoSingleton<ActivityManager>
{
    public MailLogic MailLogic { get; } = new();
    public EventEndEmailLogic EventEndEmailLogic { get; } = new();
    public RateLogic RateLogic { get; } = new();
    public NotificationLogic NotificationLogic { get; } = new();
    public DailySignLogic DailySignLogic { get; } = new();
    public DressLogic DressLogic { get; } = new();
    public HandBookLogic HandBookLogic { get; } = new();
    public SkinShopLogic SkinShopLogic { get; } = new();

    /// <summary>Events that lay something on the boards of the story. The first one chooses its cells first.</summary>
    public List<ILevelCollectActivity> CollectActivities { get; } = [];

    /// <summary>Once, when the save is loaded and the login is over.</summary>
    public static void Init()
    {
        LocalActivityManager.Instance.Init();
        Instance.CollectActivities.AddRange([LocalActivityManager.Instance.LocalTradeActivityLogic, LocalActivityManager.Instance.LocalAccumulationActivityLogic]);
        Instance.MailLogic.Init();
        Instance.RateLogic.Init();
        Instance.NotificationLogic.Init();
        Instance.DailySignLogic.Init();
        Instance.DressLogic.Init();
        Instance.HandBookLogic.Init();
        Instance.SkinShopLogic.Init();
    }
}
