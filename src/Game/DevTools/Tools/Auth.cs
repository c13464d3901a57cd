/*
 * Lets a developer drive the login module by hand. DrawTool keeps the typed and chosen values in
 * this panel, and its buttons hand them to Door. The answers come back through the callbacks that
 * OnStarted sets, which pass them to the module's logger; a login also fills in the user ID that
 * binding and unbinding need. Apart from that, HandleLog copies what is written to the game's log
 * into the list shown at the bottom.
 */
namespace Petalwheel.DevTools;

/// <summary>Calls every operation of the module for logging in, with ids that are typed or come from its answers. All that it tells stands below.</summary>
public sealed class Auth : ToolPanel
{
    const int LabelWidth = 110, ButtonHeight = 44, LinesKept = 200;

    static readonly string[] enviromentNames = ["本地", "测试", "预发布", "生产"], authNames = ["Apple", "Tourists", "Facebook"], bindNames = ["Apple", "Facebook"];
    /// <summary>
    /// Goes in step with bindNames: one chosen index picks from both, so 1 is Facebook here and
    /// there. An entry added to one needs its partner in the other.
    /// </summary>
    static readonly DEVurizPlatform[] bindable = [DEVurizPlatform.DEVuriz_PLATFORM_APPLE, DEVurizPlatform.DEVuriz_PLATFORM_Facebook];

    /// <summary>The newest first. They come from any thread.</summary>
    readonly List<string> lines = [];
    int environment, auth, bindName, scrollPosition;
    string gameDeviceID = "", userID = "", gamerID = "", appId = "";

    static DEVurizManager Door => DEVurizManager.GetInstance();

    protected override string Title => "DEVuriz";

    protected override void OnCreated()
    {
        Loop.Log.Written += HandleLog;
        appId = DEVurizManager.getDebugAppID();
    }

    protected override void OnStarted()
    {
        Door.onLoginInResultAction = (user, error) =>
        {
            // An answer without a user, or without an ID, leaves the field as it was.
            userID = user?.userID ?? userID;
            Report(user, "登录", error);
        };
        // Report takes null for a failure, so a code other than success is turned into null and
        // the error is told instead.
        Door.onLoginOutResultAction = (code, error) => Report(code == DEVurizOutResultCode.DEVuriz_Out_Succ ? code : null, "登出", error);
        Door.onBindSuccessAction = bean => DEVurizLogger.Log($"绑定成功结果{bean}");
        Door.onBindFailedAction = (bean, error) => Report(bean, "绑定失败", error);
        Door.onUnBindResultAction = (code, error) => Report(code == ZQUnBindPlatformResultCode.Success ? code : null, "解绑", error);
    }

    protected override void OnDestroyed() => Loop.Log.Written -= HandleLog;

    protected override void DrawTool(PanelGui gui)
    {
        environment = gui.Choice(environment, enviromentNames, enviromentNames.Length);
        if (gui.Button("Connect", height: ButtonHeight))
            Connect();

        appId = Field("AppID", appId);
        gameDeviceID = Field("GameDeviceID", gameDeviceID);
        userID = Field("UserID", userID);
        gamerID = Field("GamerID", gamerID);
        auth = gui.Choice(auth, authNames);
        using (gui.Row())
        {
            var half = (gui.RoomWidth - gui.Spacing) / 2;
            if (gui.Button("登录", half, ButtonHeight))
                StartAuth();

            if (gui.Button("登出", half, ButtonHeight))
                Door.LoginOut();
        }

        bindName = gui.Choice(bindName, bindNames);
        using (gui.Row())
        {
            var half = (gui.RoomWidth - gui.Spacing) / 2;
            if (gui.Button("绑定", half, ButtonHeight))
                BindPlatform();

            if (gui.Button("解绑", half, ButtonHeight))
                UnBindPlatform();
        }

        // Held while the lines are drawn, so that HandleLog cannot change the list from another
        // thread in the middle of ForEach.
        lock (lines)
        {
            if (gui.Button("Clear"))
                lines.Clear();

            using var log = gui.Scroll(ref scrollPosition, 0, gui.WindowHeight / 3);
            lines.ForEach(line => gui.Label(line, gui.RoomWidth));
        }

        string Field(string name, string value)
        {
            using var row = gui.Row();
            gui.Label(name, LabelWidth);
            return gui.Field(value, gui.RoomWidth);
        }
    }

    void Connect()
    {
        Door.setTestAppID(appId);
        Door.InitSdk(isDebug: true);
        // The index of the choice goes out as text, "0" for the first name, so the order of
        // enviromentNames matters.
        DEVurizManager.SetEnvironment($"{environment}");
    }

    void StartAuth()
    {
        // The index counts from 0 and the cast from 1: the second name, Tourists, becomes platform
        // 2. Reordering authNames would change which platform logs in.
        if (Has(gameDeviceID, "请输入游戏设备ID"))
            Door.Login((DEVurizPlatform)(auth + 1), gameDeviceID);
    }

    void BindPlatform()
    {
        // The checks stop at the first empty ID, so one press logs one message and nothing is
        // sent.
        if (Has(userID, "请输入平台用户ID") && Has(gameDeviceID, "请输入游戏设备ID") && Has(gamerID, "请输入玩家ID"))
            Door.BindPlatform(bindable[bindName], userID, gameDeviceID, gamerID);
    }

    void UnBindPlatform()
    {
        if (Has(userID, "请输入平台用户ID"))
            Door.UnBindPlatform(bindable[bindName], userID);
    }

    static bool Has(string id, string otherwise)
    {
        if (id == "")
            DEVurizLogger.LogError(otherwise);

        return id != "";
    }

    static void Report(object? result, string what, DEVurizError error)
    {
        if (result is null)
            DEVurizLogger.LogError($"{what}错误 errorCode: {error.code} errorDesc: {error.desc}");
        else
            DEVurizLogger.Log($"{what}结果{result}");
    }

    void HandleLog(LogLine line)
    {
        lock (lines)
        {
            lines.Insert(0, line.Message);
            // With 200 kept, the 201st line goes in at the front, and the oldest, now at index
            // 200, is dropped.
            if (lines.Count > LinesKept)
                lines.RemoveAt(LinesKept);
        }
    }
}
