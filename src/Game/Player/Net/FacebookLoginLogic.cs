using Petalwheel.DevTools;

namespace Petalwheel.Player;

/// <summary>Logs in as the player of the social platform when the account is tied to one, as this device otherwise, and as anyone for developers.</summary>
public sealed class FacebookLoginLogic : Component, ILoginLogic
{
    public string LoginType => "facebook";

    public string StoragePlatformID
    {
        get => StorageManager.Account.FbId ?? "";
        set => StorageManager.Account.FbId = value;
    }

    public void Init()
    {
    }

    public Body GetBody(IReadOnlyDictionary<string, string> header)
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

    public void ProcessAfterData(bool isOtherUser)
    {
    }
}
