/*
 * Turns static calls of the game into calls by name on the platform's module and brings answers
 * back to the main thread. init has to run first: it starts the module and sets isInit on the one
 * component that getInstance finds or makes. Most reports go through Report, which logs the named
 * values, writes dictionaries as JSON and leaves the rest to Send, which drops the call while
 * isInit is unset. Attribution and device information come back through Later into a queue that
 * Update empties.
 */
using static Petalwheel.Sdk.Named;

namespace Petalwheel.Sdk;

/// <summary>
/// The game's door to the platform's module for reports and attribution. What is sent before the start is lost; answers come back on the
/// main thread. On a desktop a module of our own takes its place.
/// </summary>
public sealed class ZQDSdk : Component
{
    public const string sdkVer = "3.1.16";
    public const string ModuleClass = "com.zqdsdk.www.logical.ZQDSDKLogical";

    static readonly LoopLocal<ZQDSdk?> instance = new();

    readonly CallbackQueue actionlist = new();
    /// <summary>
    /// Holds one listener; setting another replaces it, even for answers still waiting in the
    /// queue, since TellAttribution reads this field only when it runs.
    /// </summary>
    ZqOnattributeChangedListener? changedListener;
    /// <summary>
    /// Set at the end of init and never cleared. It belongs to the component, so a newly added one
    /// counts as not started until init runs again.
    /// </summary>
    bool isInit;

    public enum AttributeChannel { AppsFlyer, Adjust }

    static ModuleBridge Modules => GameLoop.Current.Modules;
    static ModuleObject Statics => Modules.Class(ModuleClass);
    /// <summary>
    /// Static methods are called on the class, the others on the object that its getInstance gives.
    /// Neither is kept here: each use asks the bridge again.
    /// </summary>
    static ModuleObject Module => Statics.Call<ModuleObject>("getInstance");

    public static ZQDSdk getInstance()
    {
        if (instance.Value.Exists())
            return instance.Value;

        var loop = GameLoop.Current;
        // Looks among inactive objects too, or a holder that is switched off would be missed and a
        // second one made under the same name.
        var holder = loop.Scenes.Find(nameof(ZQDSdk), inactiveToo: true);
        if (holder is null)
        {
            holder = new SceneObject(nameof(ZQDSdk));
            loop.Scenes.Keep(holder);
        }

        // A holder that was found may already carry the component; it is then reused together with
        // its queue and isInit.
        return instance.Value = holder.Get<ZQDSdk>() ?? holder.Add<ZQDSdk>();
    }

    /// <summary>Starts the module. An id or key that is missing or has a space in it is refused.</summary>
    public static void init(string? appId, string? appKey, string? signWay, bool isDebug = false)
    {
        // Checks all three before anything reaches the module, so a refused start leaves isInit as
        // it was and later reports are still dropped.
        if (!IsWord(appId) || !IsWord(appKey) || !IsWord(signWay))
        {
            Log.Warning("Invalid parameters");
            return;
        }

        DebugUtil.Log("initAndroid.");
        Statics.Call("setSdkVersion", sdkVer);
        Statics.Call("setEngineVersion", GameLoop.Current.Device.EngineVersion);
        // Lower case by invariant rules keeps the word the same on every device: under a Turkish
        // locale "I" would otherwise become a dotless letter.
        Statics.Call("init", Modules.CurrentActivity, appId, appKey, signWay!.ToLowerInvariant(), isDebug);
        // Comes last, so a start that throws on the way doesn't open the door for reports.
        getInstance().isInit = true;
    }

    /// <summary>
    /// Asks the module directly, without looking at isInit, and returns its answer at once. Any
    /// channel but Adjust is asked for as "appsflyer".
    /// </summary>
    public static string getAttributeWithChannel(AttributeChannel channel) =>
        Module.Call<string>("getAttributionData", Modules.CurrentActivity, channel == AttributeChannel.Adjust ? "adjust" : "appsflyer");

    public static void setOnAttributeListener(ZqOnattributeChangedListener listener)
    {
        DebugUtil.Log("setOnAttributeListener success.");
        if (!IsAvailable())
            return;

        // The listener is in place before the module gets its callback, so even an immediate
        // answer finds it.
        getInstance().changedListener = listener;
        Module.Call("setOnAttributeListener", new ZQDAttributeCallback(getInstance()));
    }

    /// <summary>The answers come on a thread of the module.</summary>
    public static void setHttpCallback(ZqHttpCallback callback)
    {
        DebugUtil.Log("setHttpCallback success.");
        Send("setHttpCallback", new ZQDHttpCallback(callback));
    }

    public static void sendAttributeData(string channel, string json) => Report("sendAttributeData", Value(channel), Value(json));

    /// <summary>
    /// The name given by nameof is also the name called on the module, so renaming this method
    /// changes the call. Values go by position: their order here is the module's order. The same
    /// holds for the other reports that use nameof.
    /// </summary>
    public static void logEventLogin(string type, string loginChannel, string name, long intime, long outtime, string toplevelid, string userlevel,
        int coinnum, int diamondnum, int starnum, Dictionary<string, string>? customParams) =>
        Report(nameof(logEventLogin), Value(type), Value(loginChannel), Value(name), Value(intime), Value(outtime), Value(toplevelid), Value(userlevel),
            Value(coinnum), Value(diamondnum), Value(starnum), Value(customParams));

    public static void logEventRegist(string registChannel, string name, Dictionary<string, string>? customParams) =>
        Report(nameof(logEventRegist), Value(registChannel), Value(name), Value(customParams));

    /// <summary>The module takes the trial before the test.</summary>
    public static void logEventPurchase(string channel, string itemid, string itemName, int usdPrice, int price, string currency, bool isTest,
        bool isTrial, bool isScalp, Dictionary<string, string>? customParams) =>
        Report(nameof(logEventPurchase), Value(channel), Value(itemid), Value(itemName), Value(usdPrice), Value(price), Value(currency),
            Value(isTrial), Value(isTest), Value(isScalp), Value(customParams));

    public static void logEventCompletedTutorial(string type, string state, string channel, string levelid, string userlevel, string abtest,
        int length, string userfrom, Dictionary<string, string>? customParams) =>
        Report(nameof(logEventCompletedTutorial), Value(type), Value(state), Value(channel), Value(levelid), Value(userlevel), Value(abtest),
            Value(length), Value(userfrom), Value(customParams));

    public static void logCustomEvent(string eventName, string eventId, Dictionary<string, string>? customParams) =>
        Report(nameof(logCustomEvent), Value(eventName), Value(eventId), Value(customParams));

    public static void logAppsFlyerCustomEvent(string eventName, Dictionary<string, string>? customParams)
    {
        Note(nameof(logCustomEvent), Value(eventName), Value(customParams));
        Send("afSendEvent", eventName, ToJson(customParams));
    }

    public static void trackAd(string type, string adtype, string entryid, string adid, string adplatform, string positionid, string levelid,
        string userlevel, string toplevelid, int coinnum, int diamondnum, int starnum, Dictionary<string, string>? customParams) =>
        Report(nameof(trackAd), Value(type), Value(adtype), Value(entryid), Value(adid), Value(adplatform), Value(positionid), Value(levelid),
            Value(userlevel), Value(toplevelid), Value(coinnum), Value(diamondnum), Value(starnum), Value(customParams));

    /// <summary>
    /// usepropcont goes out as text, unlike the numbers around it: 3 is sent as "3", while
    /// playtimes stays an int.
    /// </summary>
    public static void trackLevel(string type, string levelid, string userlevel, string activityid, int playtimes, string leveltype, string result,
        string source, string abtest, int usepropcont, string toplevelid, int coinnum, int diamondnum, int starnum, Dictionary<string, string>? customParams) =>
        Report(nameof(trackLevel), Value(type), Value(levelid), Value(userlevel), Value(activityid), Value(playtimes), Value(leveltype), Value(result),
            Value(source), Value(abtest), Value($"{usepropcont}"), Value(toplevelid), Value(coinnum), Value(diamondnum), Value(starnum), Value(customParams));

    public static void trackProduct(string type, string proptype, string propid, string propname, int propnum, int propnewnum, string scene,
        string levelid, string userlevel, string uniqueid, string source, string abtest, string toplevelid, string inlevel, Dictionary<string, string>? customParams) =>
        Report(nameof(trackProduct), Value(type), Value(proptype), Value(propid), Value(propname), Value(propnum), Value(propnewnum), Value(scene),
            Value(levelid), Value(userlevel), Value(uniqueid), Value(source), Value(abtest), Value(toplevelid), Value(inlevel), Value(customParams));

    public static void trackEventLoading(bool isSuccess, Dictionary<string, string>? customParams) =>
        Report(nameof(trackEventLoading), Value(isSuccess), Value(customParams));

    public static void sendNewUserEvent(Dictionary<string, string>? customParams) => Report(nameof(sendNewUserEvent), Value(customParams));

    public static void setTags(string[]? tags)
    {
        if (tags is not { Length: > 0 })
            return;

        Note(nameof(setTags), Value(JsonBody.Write(tags), nameof(tags)));
        // Without the cast the array itself would become the argument list, and two tags would
        // arrive as two arguments instead of one array.
        Send(nameof(setTags), (object)tags);
    }

    public static void setOnlineTimeParams(Dictionary<string, string>? onlineTimeParams)
    {
        if (onlineTimeParams is null)
            return;

        Note(nameof(onlineTimeParams), Value(onlineTimeParams));
        Module.Call(nameof(setOnlineTimeParams), Modules.CurrentActivity, ToJson(onlineTimeParams));
    }

    public static void getDeviceInfo(Action<string?>? callback)
    {
        // Before the start Send drops the request, and the callback is then never called.
        // Otherwise it runs in a later Drain, with null when the module answers with an empty
        // text.
        if (callback is not null)
            Send(nameof(getDeviceInfo), new IGetDeviceInfoCallback(getInstance(), callback));
    }

    /// <summary>
    /// Goes to the module whether or not init has run, as do the two calls on consent below, which
    /// use the class itself and need no instance.
    /// </summary>
    public static void trackCCPA(bool isAgree, Dictionary<string, string>? customParams) => Module.Call("trackccpa", isAgree, ToJson(customParams));

    public static void setUserIsAgreePrivatePolicy(bool isAgree) => Statics.Call("setUserIsAgreePrivacyPolicy", Modules.CurrentActivity, isAgree);

    public static bool isUserAgreePrivatePolicy() => Statics.Call<bool>("isAgreePrivacyPolicy", Modules.CurrentActivity);

    protected override void Update() => actionlist.Drain();

    /// <summary>
    /// May be called from a thread of the module: the answer only waits here until the next Update.
    /// </summary>
    internal void Later(Action answer) => actionlist.Add(answer);

    internal void TellAttribution(string attribution) => changedListener?.onAttributionChanged(attribution);

    /// <summary>
    /// Outer spaces don't count: " ab " passes and "a b" doesn't. The trimming serves the test
    /// alone; the caller's text stays as it is.
    /// </summary>
    static bool IsWord(string? text) => text is not null && !text.Trim().Contains(' ');

    static bool IsAvailable()
    {
        // Reads the field rather than getInstance, so that asking doesn't create a component.
        if (instance.Value is { isInit: true })
            return true;

        DebugUtil.Log("ZQDSdk: SDK not init .");
        return false;
    }

    /// <summary>
    /// Turns the values into plain arguments in the same order. For logCustomEvent("a", "b", null)
    /// the log gets three named values and the module gets "a", "b" and "". The log is written
    /// before Send decides, so it also shows reports that are dropped.
    /// </summary>
    static void Report(string operation, params ReadOnlySpan<Named> values)
    {
        Note(operation, values);
        var arguments = new object?[values.Length];
        for (var i = 0; i < values.Length; i++)
            arguments[i] = values[i].IsDictionary ? ToJson((Dictionary<string, string>?)values[i].Content) : values[i].Content;

        Send(operation, arguments);
    }

    static void Note(string operation, params ReadOnlySpan<Named> values)
    {
        // The check stands around the whole text, so copying and joining the values costs nothing
        // when logging is off.
        if (GameConfig.CanLog)
            DebugUtil.Log($"{operation} . >>>>>{string.Join(" || ", values.ToArray())}");
    }

    /// <summary>
    /// An object array passed here becomes the argument list itself, as Report needs; a single
    /// callback object is wrapped into a list of one.
    /// </summary>
    static void Send(string operation, params object?[] arguments)
    {
        if (IsAvailable())
            Module.Call(operation, arguments);
    }

    /// <summary>
    /// No dictionary becomes an empty text, so the module gets a string in that place, not null.
    /// </summary>
    static string ToJson(Dictionary<string, string>? values) => values is null ? "" : JsonBody.Write(values);
}
