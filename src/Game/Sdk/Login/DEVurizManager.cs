/*
 * Passes requests to log in, log out, bind or unbind on to a module found by its class name, and
 * turns the text it answers with into records for whoever listens. A request returns nothing
 * itself: the answer comes through one of the private result methods, which checks the text with
 * DEVurizError.Find, reads it and calls the matching callback. So the module has to be registered,
 * as SDKIniter does, and the callbacks set before a request is made.
 */
namespace Petalwheel.Sdk;

/// <summary>
/// The game's door to the platform's module for logging in. The module answers with messages to the object that bears this component; who listens
/// gets records, and for an answer that cannot be understood an error. On a desktop a module of our own takes its place.
/// </summary>
public sealed class DEVurizManager : Component
{
    public const string SdkVer = "1.1.3";
    public const string ModuleClass = "com.zqsdk.login.android.DURuvurEDE", ConfigClass = "com.zqsdk.login.android.config.DEVurizConfig";

    static readonly LoopLocal<DEVurizManager?> instance = new();

    /// <summary>
    /// A fault in reading gives null and an error such as 2002; otherwise the module's own error
    /// comes beside the record, with code 0 when nothing went wrong.
    /// </summary>
    public Action<DEVurizUserBean?, DEVurizError>? onLoginInResultAction;
    public Action<DEVurizOutResultCode, DEVurizError>? onLoginOutResultAction;
    /// <summary>
    /// Gets no null: a success without a readable user goes to onBindFailedAction instead.
    /// </summary>
    public Action<ZQBindSuccessBean>? onBindSuccessAction;
    public Action<ZQBindFailedBean?, DEVurizError>? onBindFailedAction;
    public Action<ZQUnBindPlatformResultCode, DEVurizError>? onUnBindResultAction;

    static ModuleBridge Modules => GameLoop.Current.Modules;
    /// <summary>
    /// Looked up anew at each use, so nothing is held from before the module was registered.
    /// </summary>
    static ModuleObject Module => Modules.Class(ModuleClass).Get<ModuleObject>("instance");
    static ModuleObject Config => Modules.Class(ConfigClass);

    public static DEVurizManager GetInstance()
    {
        // An instance that no longer exists is replaced, and the new one has no callbacks until
        // they are set again.
        if (instance.Value.Exists())
            return instance.Value;

        var holder = new SceneObject(nameof(DEVurizManager));
        GameLoop.Current.Scenes.Keep(holder);
        return instance.Value = holder.Add<DEVurizManager>();
    }

    public void InitSdk(bool isDebug)
    {
        // Comes first, because the logger drops everything, errors too, while isDebug is false.
        DEVurizLogger.isDebug = isDebug;
        Module.Call("init", Modules.CurrentActivity, isDebug);
    }

    public static void SetEnvironment(string type) => Module.Call("setAPIEnvironment", type);

    public void Login(DEVurizPlatform code, string deviceID)
    {
        // The id is checked only while somebody listens. Then an empty one gives null and error
        // 2005 at once, and the module is not called; without a listener the id goes to the module
        // as it is.
        if (onLoginInResultAction is null || Are(deviceID))
            Module.Call("login", (int)code, deviceID);
        else
            onLoginInResultAction(null, DEVurizError.BadArgument);
    }

    public void LoginOut() => Module.Call("logout");

    public void BindPlatform(DEVurizPlatform code, string userID, string deviceID, string gamerID)
    {
        // One empty id of the three is enough for the failure, which is told before this method
        // returns.
        if (onBindFailedAction is null || Are(userID, deviceID, gamerID))
            Module.Call("bindPlatform", (int)code, userID, deviceID, gamerID);
        else
            onBindFailedAction(null, DEVurizError.BadArgument);
    }

    public void UnBindPlatform(DEVurizPlatform code, string userID)
    {
        if (onUnBindResultAction is null || Are(userID))
            Module.Call("unBindPlatform", (int)code, userID);
        else
            onUnBindResultAction(ZQUnBindPlatformResultCode.Failed, DEVurizError.BadArgument);
    }

    public void setTestAppID(string appID) => Config.Call("setDebugAppID", appID);

    /// <summary>
    /// What is called a token here goes to the module as its app secret.
    /// </summary>
    public void setTestAppToken(string appToken) => Config.Call("setDebugAppSecret", appToken);

    public static string getDebugAppID() => Config.Call<string>("getDebugAppID");

    public static string getDebugAppSecret() => Config.Call<string>("getDebugAppSecret");

    // The module calls these by their names.

    void LoginInResult(string text)
    {
        // The answer can hold the sessionID, so it goes through HttpLog.Cleaned before it is
        // written. The word given to Find also picks the code of a fault: 登录 gives 2000 for empty
        // text and 2002 for text that is no JSON object.
        DEVurizLogger.Log("Login Result:" + HttpLog.Cleaned(text));
        if (onLoginInResultAction is not { } tell)
            DEVurizLogger.LogError("没有注册监听登录结果");
        else if (DEVurizError.Find(text, "登录", out var result) is { } fault)
            tell(null, fault);
        else
            tell(Known(DEVurizUserBean.Read(result["user"])), DEVurizError.Read(result["error"]));
    }

    /// <summary>
    /// For 注销 the faults of Find are 2003 and 2005. Only a true result counts as success.
    /// </summary>
    void LoginOutResult(string text)
    {
        DEVurizLogger.Log("Logout Result:" + text);
        if (onLoginOutResultAction is not { } tell)
            DEVurizLogger.LogError("没有注册监听注销结果");
        else if (DEVurizError.Find(text, "注销", out var result) is { } fault)
            tell(DEVurizOutResultCode.DEVuriz_Out_Fail, fault);
        else
            tell(result["result"].Bool ? DEVurizOutResultCode.DEVuriz_Out_Succ : DEVurizOutResultCode.DEVuriz_Out_Fail, DEVurizError.Read(result["error"]));
    }

    /// <summary>
    /// Needs both listeners, as a message of success can still end as a failure: unreadable text
    /// gives 2000 or 2002, a bean without userID gives 2007. If either is missing, nobody is told.
    /// </summary>
    void BindPlatformSuccessResult(string text)
    {
        DEVurizLogger.Log("BindPlatform Result:" + text);
        if (onBindSuccessAction is null || onBindFailedAction is null)
            DEVurizLogger.LogError("没有注册监听绑定结果");
        else if (DEVurizError.Find(text, "绑定", out var result) is { } fault)
            onBindFailedAction(null, fault);
        else if (Known(ZQBindSuccessBean.Read(result["bean"])) is { } bean)
            onBindSuccessAction(bean);
        else
            onBindFailedAction(null, DEVurizError.NoRecord);
    }

    /// <summary>
    /// A bean without hasBoundUserId or openId reaches the listener as null, still with the
    /// module's own error.
    /// </summary>
    void BindPlatformFailedResult(string text)
    {
        DEVurizLogger.Log("BindPlatform Result:" + text);
        if (onBindFailedAction is not { } tell)
            DEVurizLogger.LogError("没有注册监听绑定结果");
        else if (DEVurizError.Find(text, "绑定", out var result) is { } fault)
            tell(null, fault);
        else
            tell(Known(ZQBindFailedBean.Read(result["bean"])), DEVurizError.Read(result["error"]));
    }

    void UnBindPlatformResult(string text)
    {
        DEVurizLogger.Log("lUnBindPlatform Result:" + text);
        if (onUnBindResultAction is not { } tell)
            DEVurizLogger.LogError("没有注册监听解绑结果");
        else if (DEVurizError.Find(text, "解绑", out var result) is { } fault)
            tell(ZQUnBindPlatformResultCode.Failed, fault);
        else
            tell(result["result"].Bool ? ZQUnBindPlatformResultCode.Success : ZQUnBindPlatformResultCode.Failed, DEVurizError.Read(result["error"]));
    }

    /// <summary>
    /// True when no text is null or empty; one made of spaces passes.
    /// </summary>
    static bool Are(params ReadOnlySpan<string?> given)
    {
        foreach (var text in given)
        {
            if (string.IsNullOrEmpty(text))
                return false;
        }

        return true;
    }

    /// <summary>
    /// Hands the record on unchanged and only logs a missing one on its way to the listener.
    /// </summary>
    static T? Known<T>(T? record) where T : class
    {
        if (record is null)
            DEVurizLogger.LogError(DEVurizError.NoRecord.desc);

        return record;
    }
}
