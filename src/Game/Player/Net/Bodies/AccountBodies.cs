namespace Petalwheel.Player;

/// <summary>Opens the account of a device, of someone on a social platform, or, for developers, of anyone.</summary>
public sealed class LoginBody(string request = URLConfig.Login, string? address = null) : Body(request, address)
{
    public string? type, id, thirdtoken, deviceid, appid, time, sign, pver, device;
}

public sealed class AppleLoginBody(string request = URLConfig.AppleLogin, string? address = null) : Body(request, address)
{
    public string? type, id, gamer_id, gia_session, deviceid, appid, time, sign, pver, device;
}

/// <summary>Ties the account to one on a social platform.</summary>
public sealed class BindBody(string request = URLConfig.BindUser, string? address = null) : Body(request, address)
{
    public string? type, id, thirdtoken;
}

/// <summary>The player's whole save, signed.</summary>
public sealed class SyncPlayDataBody(string? document, string request = URLConfig.SyncPlayData, string? address = null) : Body(request, address)
{
    /// <summary>Shared with the server, which notices by the signature when a save arrives damaged.</summary>
    public const string Prefix = "pw";

    public string? playdata = string.IsNullOrEmpty(document) ? null : document;

    /// <summary>Worked out when the request is written, which happens beside the frame.</summary>
    public string? sign => playdata is null ? null : AssetUtils.EncryptWithMD5(Prefix + playdata);
}
