/*
 * Creates the features that live beside the scheduled events, one object each for as long as the
 * manager lives. Init starts those that are an IFeature before it starts the events, while Refresh
 * tells them of a new account only after the events have heard of it. Both call them one by one
 * through GameLoop.Guard.
 */
namespace Petalwheel.Events;

// The features beside the events, in the order in which they hear of things.
public sealed partial class ActivityManager
{
    public MailLogic MailLogic { get; } = new();
    public EventEndEmailLogic EventEndEmailLogic { get; } = new();
    public RateLogic RateLogic { get; } = new();
    public BindFBLogic BindFBLogic { get; } = new();
    public FBFansLogic FbFansLogic { get; } = new();
    public NotificationLogic NotificationLogic { get; } = new();
    public DailySignLogic DailySignLogic { get; } = new();
    public DressLogic DressLogic { get; } = new();
    public HandBookLogic HandBookLogic { get; } = new();
    public SkinShopLogic SkinShopLogic { get; } = new();
    public LockObjPackageLogic LockObjPackageLogic { get; } = new();
    public AdsLovePackageLogic AdsLovePackageLogic { get; } = new();
    public FestivalLimitGiftLogic FestivalLimitGiftLogic { get; } = new();
    public MysteriousPackageLogic MysteriousPackageLogic { get; } = new();
    public SaveMoneyCardLogic SaveMoneyCardLogic { get; } = new();
    public PaidCutSceneLogic PaidCutScene { get; } = new();
    public BuffRewardLogic BuffRewardLogic { get; } = new();
    public HalloweenActivityLogic HalloweenActivityLogic { get; } = new();
    public EventNews News { get; } = new();

    /// <summary>
    /// Gathered by reflection at the first use and then kept. All takes only public properties
    /// without a setter, by metadata token, so moving a line above changes who hears first, and a
    /// property that gains a setter drops out without an error.
    /// </summary>
    IFeature[] Features => field ??= All<IFeature>();
}
