namespace Petalwheel.Sdk;

/// <summary>
/// Messages from elsewhere, crash reports that name the player, and a few events for the platform's own statistics. What is logged before the
/// platform is ready is lost.
/// </summary>
public static class FirebaseTool
{
    public const string ModuleClass = "messaging";

    /// <summary>Flags of the server that are reported while they are on.</summary>
    static readonly ServerConstName[] predictions = [ServerConstName.spend, ServerConstName.LevelPassed];

    static readonly LoopLocal<bool> isReady = new(), isSetUid = new();
    static readonly LoopLocal<string> fcmToken = new(static () => "");

    static ModuleObject Module => GameLoop.Current.Modules.Class(ModuleClass);

    public static void Init()
    {
        DebugUtil.Log("FCM:init firebase");
        SDKIniter.StandIn(static loop => new MessagingModule(loop), ModuleClass);
        EventDispatcher.AddEventListener<int, int>(StorageAccountInfo.StorageAccountInfo_Change_Uid, SetUserId);
        Module.Call("checkAndFixDependencies", (Action<string>)(static status =>
        {
            isReady.Value = status == "Available";
            if (isReady.Value)
                MainThreadDispatcher.Instance.ExecuteOnMainThread(InitFCM);
            else
                Log.Error($"Could not resolve all Firebase dependencies: {status}");
        }));
    }

    /// <summary>Lets messages come, once the player was asked about reminders.</summary>
    public static void InitFCM()
    {
        if (!isReady.Value || GameLoop.Current.Reminders.Permission == ReminderPermission.NotAsked)
            return;

        Module.Call("getToken", (Action<string>)(static token => MainThreadDispatcher.Instance.ExecuteOnMainThread(() =>
        {
            fcmToken.Value = token;
            setFCMToken();
        })));
    }

    /// <summary>By the token in the save the server can reach this player.</summary>
    public static void setFCMToken()
    {
        if (StorageManager.IsReady && fcmToken.Value != "")
            StorageManager.Account.fcmToken = fcmToken.Value;
    }

    public static void LogFirebaseEvent(string eventName, Dictionary<string, string>? values = null)
    {
        DebugUtil.LogWarning((isReady.Value ? "firebase ready and log event:" : "firebase not ready but log event:") + eventName);
        if (isReady.Value)
            Module.Call("logEvent", eventName, values ?? []);
    }

    /// <summary>The server's constants are here.</summary>
    public static void ReportPredictions()
    {
        foreach (var name in predictions)
        {
            if (bool.TryParse(ServerConstManager.Instance.getConst(name), out var isOn) && isOn)
                LogFirebaseEvent(name + "_PRD");
        }
    }

    /// <summary>Once in each run, crash reports learn who plays.</summary>
    static void SetUserId(int oldUid, int newUid)
    {
        if (!isReady.Value || newUid == 0 || isSetUid.Value)
            return;

        isSetUid.Value = true;
        Module.Call("setUserId", newUid.ToString());
    }
}
