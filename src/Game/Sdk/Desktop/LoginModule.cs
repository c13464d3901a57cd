namespace Petalwheel.Sdk;

/// <summary>
/// Takes the place of the platform's module for logging in. A desktop has no accounts of its own: whoever comes is a guest, and an account of another
/// platform opens nothing before it was tied to that guest. All is forgotten when the game ends.
/// </summary>
public sealed class LoginModule(GameLoop loop)
{
    const int NotHere = 2004;

    /// <summary>Which guest an account of a platform belongs to.</summary>
    readonly Dictionary<int, string> bound = [];
    string appId = "", appSecret = "", guest = "";

    public LoginModule instance => this;

    public void init(ModuleActivity activity, bool isDebug)
    {
    }

    public void setAPIEnvironment(string type)
    {
    }

    public void login(int code, string deviceID)
    {
        guest = code == (int)DEVurizPlatform.DEVuriz_PLATFORM_Tourists ? DeviceHelper.NameOf(deviceID) : bound.GetValueOrDefault(code, "");
        Answer("LoginInResult", guest == "" ? new { error = new DEVurizError(NotHere, "这里没有该平台的账号") } : new { user = Describe(code, guest) });
    }

    public void logout()
    {
        Answer("LoginOutResult", guest == "" ? new { result = false, error = new DEVurizError(NotHere, "没有登录") } : new { result = true });
        guest = "";
    }

    public void bindPlatform(int code, string userID, string deviceID, string gamerID)
    {
        if (bound.TryAdd(code, userID) || bound[code] == userID)
            Answer("BindPlatformSuccessResult", new { bean = Describe(code, userID) });
        else
            Answer("BindPlatformFailedResult", new { bean = new { hasBoundUserId = bound[code], openId = DeviceHelper.NameOf(bound[code]), platform = code } });
    }

    public void unBindPlatform(int code, string userID)
    {
        var isHis = bound.GetValueOrDefault(code) == userID && bound.Remove(code);
        Answer("UnBindPlatformResult", new { result = isHis });
    }

    public void setDebugAppID(string id) => appId = id;

    public void setDebugAppSecret(string secret) => appSecret = secret;

    public string getDebugAppID() => appId;

    public string getDebugAppSecret() => appSecret;

    object Describe(int platform, string user) => new
    {
        userID = user, userType = bound.ContainsValue(user) ? 1 : 2, userStatus = 1, lastLoginPlatform = platform,
        lastLoginTime = loop.Clocks.Device.DateTime.ToString("s"), sessionID = $"{Guid.NewGuid():N}",
        accountRelateds = bound.Where(account => account.Value == user).Select(static account => new { platform = account.Key, openid = DeviceHelper.NameOf(account.Value) }),
    };

    void Answer(string operation, object result) => loop.Modules.SendMessage(nameof(DEVurizManager), operation, JsonBody.Write(result));
}
