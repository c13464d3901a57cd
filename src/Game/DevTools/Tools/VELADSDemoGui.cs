/*
 * Drives the ads module by hand and writes its answers to the log or the panel's note. OnCreated
 * reads the present consents and subscribes the handlers, and OnDestroyed takes the same handlers
 * off again. The choices for environment and consent merely change fields until Start passes them
 * on through StartSDK. The typed name and the banner position are read by the calls in the buttons
 * table at the moment of a click. While the film is visible, IsAway keeps the panel from being
 * drawn.
 */
namespace Petalwheel.DevTools;

/// <summary>Calls every operation of the module for ads, for the space whose name is typed. The log tells what the module answers.</summary>
public sealed class VELADSDemoGui : ToolPanel
{
    const int ButtonHeight = 60, PerRow = 2;

    /// <summary>
    /// An environment and its model share an index, so both arrays must keep the same order and
    /// length: the first environment sends "4", the last one "3".
    /// </summary>
    static readonly string[] environments = ["本地", "测试", "预发布", "生产"], models = ["4", "1", "2", "3"], positions = [VELBanner.Position_TOP, VELBanner.Position_BOTTOM];

    /// <summary>In the order of <see cref="ConsentState"/>.</summary>
    static readonly string[] consents = ["用户不设置", "用户同意出售隐私", "用户不同意出售隐私"];

    /// <summary>
    /// Each entry gets the panel as an argument, because the table is static and cannot reach the
    /// fields of an instance. A new entry appears as a button without further changes.
    /// </summary>
    static readonly (string Label, Action<VELADSDemoGui> Call)[] buttons =
    [
        ("缓存插播或激励", static panel => VELADS.loadAd(panel.inputAdSpaceId)),
        ("查看是否缓存", static panel => panel.Tell($"广告位{panel.inputAdSpaceId}是否缓存>{VELADS.isLoaded(panel.inputAdSpaceId)}")),
        ("显示插播或激励", static panel => VELADS.displayAd(panel.inputAdSpaceId)),
        ("获取Ecpm", static panel => panel.Tell($"广告位：{panel.inputAdSpaceId}  Ecpm:{VELADS.fetchAdEcpm(panel.inputAdSpaceId)}")),
        ("显示Banner", static panel => VELADS.displayBanner(panel.inputAdSpaceId, positions[panel.bannerPosition])),
        ("隐藏banner", static panel => VELADS.hideBanner(panel.inputAdSpaceId)),
        ("加载banner", static panel => VELADS.loadBanner(panel.inputAdSpaceId, positions[panel.bannerPosition])),
        ("获取banner高度", static panel => VELADS.getBannerHeight(panel.inputAdSpaceId, height => panel.Tell($"广告位：{panel.inputAdSpaceId}  banner 高度:{height}"))),
        ("启动测试页", static _ => VELADS.showTestAdView()),
        ("设置用户tag", static _ => VELADS.setUserTags()),
        ("获取CCPA状态", static panel => panel.Tell(consents[(int)VELADS.getConsentStateAboutCCPA()])),
        ("获取GDPR状态", static panel => panel.Tell(consents[(int)VELADS.getConsentStateAboutGDPR()])),
    ];

    string inputAdSpaceId = ParamConfig.Instance.VELADS_Reward_Android;
    /// <summary>
    /// The last environment and the second position, the bottom one, are chosen at first.
    /// </summary>
    int environment = environments.Length - 1, bannerPosition = 1;
    ConsentState ccpa, gdpr;

    protected override string Title => "VELADS";

    /// <summary>The film is under the panel.</summary>
    protected override bool IsAway => UIManager.Instance?.IsUIVisible(UIModuleEnum.UIFilm) == true;

    protected override void OnCreated()
    {
        (ccpa, gdpr) = (VELADS.getConsentStateAboutCCPA(), VELADS.getConsentStateAboutGDPR());
        // The events belong to the module's shared instance, which outlives this panel.
        var ads = VELADS.getInstance();
        // The handlers are static and only write to the log, so a call from another thread touches
        // no state of the panel.
        ads.onAdLoadedAction += onAdLoaded;
        ads.onAdFailedToLoadAction += onAdFailedToLoad;
        ads.onAdDisplayedAction += onAdDisplayed;
        ads.onAdClickedAction += onAdClicked;
        ads.onAdClosedAction += onAdClosed;
        ads.onAdFailedToDisplayAction += onAdFailedToDisplay;
        ads.onUserEarnedReward += onUserEarnedReward;
    }

    /// <summary>The game goes on to hear of its ads.</summary>
    protected override void OnDestroyed()
    {
        // This list has to match the one in OnCreated. A handler left behind would stay
        // subscribed, and opening the tool again would add it a second time, so that its event is
        // logged twice.
        var ads = VELADS.getInstance();
        ads.onAdLoadedAction -= onAdLoaded;
        ads.onAdFailedToLoadAction -= onAdFailedToLoad;
        ads.onAdDisplayedAction -= onAdDisplayed;
        ads.onAdClickedAction -= onAdClicked;
        ads.onAdClosedAction -= onAdClosed;
        ads.onAdFailedToDisplayAction -= onAdFailedToDisplay;
        ads.onUserEarnedReward -= onUserEarnedReward;
    }

    protected override void DrawTool(PanelGui gui)
    {
        environment = gui.Choice(environment, environments, environments.Length);
        gui.Label("CCPA");
        // The enum's number serves as index into consents, so every state needs an entry at its
        // own number. The same holds for the two buttons that tell the state.
        ccpa = (ConsentState)gui.Choice((int)ccpa, consents);
        gui.Label("GDPR");
        gdpr = (ConsentState)gui.Choice((int)gdpr, consents);
        if (gui.Button("Start", height: ButtonHeight))
            StartSDK();

        // The field is read before the buttons are drawn, so a click works with the name as it
        // stands in this pass.
        inputAdSpaceId = gui.Field(inputAdSpaceId, gui.RoomWidth);
        bannerPosition = gui.Choice(bannerPosition, positions, positions.Length);
        // Two buttons and the gap between them fill the room: 410 with a spacing of 10 gives 200
        // each. The twelve entries make six rows, and an odd number would leave one button alone
        // in the last row.
        var width = (gui.RoomWidth - (PerRow - 1) * gui.Spacing) / PerRow;
        foreach (var pair in buttons.Chunk(PerRow))
        {
            using var row = gui.Row();
            foreach (var (label, call) in pair)
            {
                if (gui.Button(label, width, ButtonHeight))
                    call(this);
            }
        }
    }

    /// <summary>Who has not been asked has said neither yes nor no.</summary>
    void StartSDK()
    {
        // The setter takes a yes or no, so the unknown state is not passed on at all. Of the other
        // states, ConsentStateSharePrivacy becomes true and the rest false.
        if (ccpa != ConsentState.ConsentStateUnknow)
            VELADS.setUserConsentSharePrivacyAboutCCPA(ccpa == ConsentState.ConsentStateSharePrivacy);

        if (gdpr != ConsentState.ConsentStateUnknow)
            VELADS.setUserConsentSharePrivacyAboutGDPR(gdpr == ConsentState.ConsentStateSharePrivacy);

        // Consents and test model are handed over before init is called; keep new settings above
        // that call as well.
        VELADS.setTestModel(models[environment]);
        VELADS.init(ParamConfig.Instance.ZQD_AppId_Android, isDebug: true);
    }

    // Some of these are called on a thread of the module.

    static void onAdLoaded(VelAd ad) => Log.Info($"onAdLoaded>>>{ad}");
    static void onAdFailedToLoad(VelAd ad) => Log.Info($"onAdFailedToLoad>>>{ad}");
    static void onAdDisplayed(VelAd ad) => Log.Info($"onAdDisplayed>>>{ad}");
    static void onAdClicked(VelAd ad) => Log.Info($"onAdClicked>>>{ad}");
    static void onAdClosed(VelAd ad) => Log.Info($"onAdClosed>>>{ad}");
    static void onAdFailedToDisplay(VelAd ad) => Log.Info($"onAdFailedToDisplay>>>{ad}");
    static void onUserEarnedReward(VelRewardItem reward) => Log.Info($"onUserEarnedReward>>>{reward}");
}
