namespace Petalwheel.Player;

/// <summary>Logs in with an account of the platform's own login module.</summary>
public sealed class AppleLoginLogic : PlatformLoginLogic
{
    string gamerID = "", giaSession = "";

    public override string LoginType => "apple";

    protected override string? SavedID
    {
        get => StorageManager.Account.AppleID;
        set => StorageManager.Account.AppleID = value;
    }

    static DEVurizManager Module => DEVurizManager.GetInstance();

    public override Body GetBody(IReadOnlyDictionary<string, string> header) => new AppleLoginBody
    {
        type = LoginType, id = StoragePlatformID, gamer_id = gamerID, gia_session = giaSession, deviceid = DeviceHelper.GetDeviceId(),
        appid = GameConfig.Instance.Appid, time = header["time"], sign = header["sign"], pver = header["pver"], device = DeviceInfo.deviceInfo.ToString(),
    };

    /// <summary>Asks the module who is there. The game's own server hears of it with the next login.</summary>
    public void loginApple(Action<bool> result)
    {
        Module.onLoginInResultAction = (user, error) =>
        {
            if (user is null)
                DebugUtil.LogError($"Apple Login Fail :{error}");
            else
                Remember(user);

            result(user is not null);
        };
        Module.Login(DEVurizPlatform.DEVuriz_PLATFORM_APPLE, DeviceHelper.GetDeviceId());
    }

    /// <summary>Leaves the account. This device goes on with its own villa.</summary>
    public void logoutApple(Action<bool> result)
    {
        Module.onLoginOutResultAction = (code, error) =>
        {
            var isOut = code == DEVurizOutResultCode.DEVuriz_Out_Succ;
            if (isOut)
                ChangeTo("", LoginManager.AppleAccountChanged);
            else
                DebugUtil.LogError($"Apple Logout Fail :{error}");

            result(isOut);
        };
        Module.LoginOut();
    }

    /// <summary>Another villa has come with the account: everything begins anew with it.</summary>
    internal void ProcessAfterData() => ChangeTo(StoragePlatformID, LoginManager.AppleAccountChanged);

    void Remember(DEVurizUserBean user)
    {
        LogInNextAs(user.userID);
        giaSession = user.sessionID ?? "";
        gamerID = user.gamePlayerId is { Length: > 0 } known ? known
            : string.IsNullOrEmpty(StorageManager.Account.FbId) ? "" : StorageManager.Account.Uid.ToString();
    }
}
