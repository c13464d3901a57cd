using Petalwheel.DevTools;

namespace Petalwheel.Player;

/// <summary>Logs in as the player of the social platform when the account is tied to one, as this device otherwise, and as anyone for developers.</summary>
public sealed class FacebookLoginLogic : PlatformLoginLogic
{
    const int Bound = 0, AccountIsBound = -10008, IdOwnsAnother = -10010;

    public override string LoginType => "facebook";

    protected override string? SavedID
    {
        get => StorageManager.Account.FbId;
        set => StorageManager.Account.FbId = value;
    }

    public override Body GetBody(IReadOnlyDictionary<string, string> header)
    {
        var (type, id) = ("guest", default(string));
        if (StoragePlatformID is { Length: > 0 } platformId)
            (type, id) = (LoginType, platformId);

        if (SROptions.Current.GetUId is { Length: > 0 } visited)
            (type, id) = ("local", visited);

        return new LoginBody
        {
            type = type, id = id, deviceid = DeviceHelper.GetDeviceId(), appid = GameConfig.Instance.Appid,
            time = header["time"], sign = header["sign"], pver = header["pver"], device = DeviceInfo.deviceInfo.ToString(),
        };
    }

    /// <summary>Lets the player show who they are, and ties the account to it.</summary>
    public void BindFB(Action? succeeded)
    {
        TableBI.FaceBookAction(1);
        FBTool.login((token, user) =>
        {
            if (token is not null && user is not null)
                BindFBActual(token, user, succeeded);
        });
    }

    /// <summary>Leaves the account of the platform. This device goes on with its own.</summary>
    public void LogoutFB()
    {
        TableBI.FaceBookAction(2);
        ChangeTo("", LoginManager.AccountChanged);
    }

    void BindFBActual(string token, string user, Action? succeeded, bool isRepeated = false)
    {
        HttpRequestTool.SendMessage(new BindBody { type = LoginType, id = user, thirdtoken = token }, Read, Fail);

        void Read(string text)
        {
            var reply = JsonTree.Parse(text);
            var code = reply["code"].Int;
            switch (code)
            {
                case Bound:
                    StoragePlatformID = user;
                    StorageManager.UpdateLocalVersion();
                    succeeded?.Invoke();
                    TableBI.BindAccount(1, user);
                    EventDispatcher.TriggerEvent(EventKey.FB_Bind_Sucess);
                    UICommonLogic.Instance?.ShowMessage(LanguageTool.Get("Pass_Tied"));
                    break;
                case AccountIsBound:
                    UIConfirmTips.Ask(() => ChangeTo(user, LoginManager.AccountChanged), static () => { }, LanguageTool.Get("Facebook_Content_02"));
                    break;
                case IdOwnsAnother:
                    UISelectGameData.Ask(reply, () => ChangeTo(user, LoginManager.AccountChanged));
                    break;
                case LoginManager.OpenElsewhere:
                    break; // The player is being asked where to go on.
                case var _ when LoginManager.IsSessionOver(code) && !isRepeated:
                    // A new login is on its way already, and goes first.
                    BindFBActual(token, user, succeeded, isRepeated: true);
                    break;
                default:
                    Fail($"code {code}");
                    break;
            }
        }

        void Fail(string error)
        {
            DebugUtil.LogError("Bind Fail :" + error);
            EventDispatcher.TriggerEvent(EventKey.FB_Bind_Error);
            UIConfirmTips.Ask(() => BindFBActual(token, user, succeeded), static () => { }, LanguageTool.Get("bindFbErrorTip"), "button_Retry", "button_Close");
        }
    }
}
