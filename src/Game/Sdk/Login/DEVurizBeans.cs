using System.Text.Json.Serialization;

namespace Petalwheel.Sdk;

public enum DEVurizPlatform { DEVuriz_PLATFORM_UNKNOW, DEVuriz_PLATFORM_APPLE, DEVuriz_PLATFORM_Tourists, DEVuriz_PLATFORM_Facebook }

public enum DEVurizUserType { DEVuriz_USER_TYPE_NORMAL = 1, DEVuriz_USER_TYPE_Tourists }

public enum DEVurizUserStatus { DEVuriz_USER_STATUS_NORMAL = 1 }

public enum DEVurizOutResultCode { DEVuriz_Out_Fail, DEVuriz_Out_Succ }

public enum ZQUnBindPlatformResultCode { Failed, Success }

/// <summary>An account of another platform that belongs to the same player.</summary>
public sealed record ZQAccountRelatedsJsonBean(string? openid, string? avatar, string? createdAtTime, int platform, string? email, string? name, string? updatedAtTime)
{
    internal static List<ZQAccountRelatedsJsonBean> ReadAll(JsonTree list) => [.. list.Select(static account => new ZQAccountRelatedsJsonBean(
        account["openid"].TextOrNull, account["avatar"].TextOrNull, account["createdAtTime"].TextOrNull, account["platform"].Int,
        account["email"].TextOrNull, account["name"].TextOrNull, account["updatedAtTime"].TextOrNull))];
}

/// <summary>Who is tied to a platform now. Numbers that the game does not know stay as they are.</summary>
public record ZQBindSuccessBean(string userID, DEVurizUserType userType, string? gameId, DEVurizUserStatus userStatus, DEVurizPlatform lastLoginPlatform,
    string? lastLoginTime, string? gamePlayerId, string? gameDeviceId, List<ZQAccountRelatedsJsonBean> accountRelateds)
{
    public sealed override string ToString() => JsonBody.Write(this);

    /// <summary>Nobody without an id.</summary>
    internal static ZQBindSuccessBean? Read(JsonTree user) => user["userID"].Text is { Length: > 0 } id
        ? new ZQBindSuccessBean(id, (DEVurizUserType)user["userType"].Int, user["gameId"].TextOrNull, (DEVurizUserStatus)user["userStatus"].Int,
            (DEVurizPlatform)user["lastLoginPlatform"].Int, user["lastLoginTime"].TextOrNull, user["gamePlayerId"].TextOrNull, user["gameDeviceId"].TextOrNull,
            ZQAccountRelatedsJsonBean.ReadAll(user["accountRelateds"]))
        : null;
}

/// <summary>Who has logged in.</summary>
public sealed record DEVurizUserBean : ZQBindSuccessBean
{
    DEVurizUserBean(ZQBindSuccessBean user, string? sessionID) : base(user) => this.sessionID = sessionID;

    /// <summary>Opens the account, and so stays out of what is written down.</summary>
    [JsonIgnore] public string? sessionID { get; }

    internal static new DEVurizUserBean? Read(JsonTree user) => ZQBindSuccessBean.Read(user) is { } known ? new DEVurizUserBean(known, user["sessionID"].TextOrNull) : null;
}

/// <summary>Whose the account of the platform is already.</summary>
public sealed record ZQBindFailedBean(string hasBoundUserId, string openId, DEVurizPlatform platformEnum)
{
    public override string ToString() => JsonBody.Write(this);

    internal static ZQBindFailedBean? Read(JsonTree bean) => bean["hasBoundUserId"].Text is { Length: > 0 } user && bean["openId"].Text is { Length: > 0 } account
        ? new ZQBindFailedBean(user, account, (DEVurizPlatform)bean["platform"].Int)
        : null;
}
