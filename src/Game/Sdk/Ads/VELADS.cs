namespace Petalwheel.Sdk;

/// <summary>
/// The game's door to the platform's module for ads. It loads them by itself; the game asks whether one is ready, and lets it play. On a desktop a
/// module of our own takes its place.
/// </summary>
public sealed class VELADS : Component
{
    public const string sdkVer = "4.3.0";
    public const string ModuleClass = "com.velads.www.VELADS", LogicClass = "com.velads.www.logical.VELADSSDKLogical";

    static readonly LoopLocal<VELADS?> instance = new();

    readonly CallbackQueue actionlist = new();
    bool isInit;

    /// <summary>Who hears of these is called on the module's thread.</summary>
    public Action<VelAd>? onAdLoadedAction, onAdFailedToLoadAction, onAdDisplayedAction, onAdClickedAction;

    /// <summary>Who hears of these is called on the main thread, of the reward before the end.</summary>
    public Action<VelAd>? onAdClosedAction, onAdFailedToDisplayAction;
    public Action<VelRewardItem>? onUserEarnedReward;

    static ModuleBridge Modules => GameLoop.Current.Modules;
    static ModuleObject Module => Modules.Class(ModuleClass);
    static ModuleObject Logic => Modules.Class(LogicClass);

    public static VELADS getInstance()
    {
        if (instance.Value.Exists())
            return instance.Value;

        var holder = new SceneObject(nameof(VELADS));
        GameLoop.Current.Scenes.Keep(holder);
        return instance.Value = holder.Add<VELADS>();
    }

    /// <summary>Starts the module. An id that is missing or has a space in it is refused.</summary>
    public static void init(string? appId, bool isDebug)
    {
        if (appId is null || appId.Trim().Contains(' '))
        {
            Log.Warning("Invalid parameters");
            return;
        }

        Logic.Call("setSdkVersion", sdkVer);
        Logic.Call("setEngineVersion", GameLoop.Current.Device.EngineVersion);
        Module.Call("init", Modules.CurrentActivity, appId, isDebug);
        getInstance().isInit = true;
        Logic.Call("setVelAdsListener", new VelAdsListener(getInstance()));
    }

    /// <summary>Which of its servers the module asks.</summary>
    public static void setTestModel(string model) => Logic.Call(nameof(setTestModel), model);

    /// <summary>The module's own view of its ads, for testers.</summary>
    public static void showTestAdView()
    {
        if (IsAvailable())
            Module.Call("displayTestView", Modules.CurrentActivity);
    }

    public static void loadAd(params string?[]? ids)
    {
        if (MaySend(nameof(loadAd), string.Join(',', ids ?? [])))
            Module.Call(nameof(loadAd), [.. ids!]);
    }

    public static bool isLoaded(string? id) => IsAvailable() && IsSpace(id) && Module.Call<bool>(nameof(isLoaded), id);

    public static void displayAd(string? id)
    {
        if (MaySend("showAds", id))
            Module.Call(nameof(displayAd), id, Modules.CurrentActivity);
    }

    /// <summary>What the ad that is ready there is worth, as a number in a text.</summary>
    public static string fetchAdEcpm(string? id) => IsAvailable() && IsSpace(id) ? Module.Call<string>(nameof(fetchAdEcpm), id) : "0";

    public static void loadBanner(string id, string position, string size = "") => Module.Call(nameof(loadBanner), id, position, size);

    public static void displayBanner(string id, string position) => Module.Call(nameof(displayBanner), id, position, Modules.CurrentActivity);

    public static void hideBanner(string id) => Module.Call(nameof(hideBanner), id);

    public static void getBannerHeight(string? id, Action<int> callback)
    {
        if (IsAvailable() && IsSpace(id))
            Module.Call(nameof(getBannerHeight), Modules.CurrentActivity, id, new GetBannerHeightCallback(getInstance(), callback));
    }

    /// <summary>Groups to which the player belongs.</summary>
    public static void setUserTags(params string[]? tags)
    {
        if (tags is { Length: > 0 } || Refuse("分层"))
            Module.Call(nameof(setUserTags), [.. tags!]);
    }

    public static void setUsePrivacyPolicy(bool isAgree) => Module.Call(nameof(setUsePrivacyPolicy), Modules.CurrentActivity, isAgree);

    public static ConsentState getConsentStateAboutCCPA() => (ConsentState)Module.Call<int>("getConsentStateAboutCcpa", Modules.CurrentActivity);

    public static ConsentState getConsentStateAboutGDPR() => (ConsentState)Module.Call<int>("getConsentStateAboutGdpr", Modules.CurrentActivity);

    public static void setUserConsentSharePrivacyAboutCCPA(bool isShare) => Module.Call("setIsAgreePrivacyAboutCcpa", Modules.CurrentActivity, isShare);

    public static void setUserConsentSharePrivacyAboutGDPR(bool isShare) => Module.Call("setIsAgreePrivacyAboutGdpr", Modules.CurrentActivity, isShare);

    protected override void Update() => actionlist.Drain();

    protected override void OnQuit() => Module.Call("destroy");

    /// <summary>From any thread: does something on the main thread in the next frame.</summary>
    public void Later(Action work) => actionlist.Add(work);

    static bool IsAvailable()
    {
        if (instance.Value is { isInit: true })
            return true;

        DebugUtil.Log("VELADS: SDK not init .");
        return false;
    }

    /// <summary>What is done with a space is noted, whether or not there is such a one.</summary>
    static bool MaySend(string operation, string? id)
    {
        if (!IsAvailable())
            return false;

        DebugUtil.Log($"{operation} . >>>>>adSpaceId={id}");
        return IsSpace(id);
    }

    static bool IsSpace(string? id) => !string.IsNullOrEmpty(id) || Refuse("广告位");

    static bool Refuse(string what)
    {
        Log.Warning($"严重错误： 传入的{what}不合法");
        return false;
    }
}
