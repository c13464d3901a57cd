namespace Petalwheel.Player;

/// <summary>What stands above a request: which build asks, when, and in whose session.</summary>
public sealed class Header(Dictionary<string, string> headers)
{
    /// <summary>Shared with the server. It tells builds apart and finds damaged requests, no more.</summary>
    public const string ClientKey = "Zk7qWt2LmPx9RsVd4HcYeNb8UjAoGi3Kf5T";

    internal const string Session = "session";

    /// <summary>Those without a value are not sent.</summary>
    public Dictionary<string, string> headers { get; } = headers;

    public static Header GetHeader()
    {
        var signed = Sign();
        if (LoginManager.Instance.Session is { Length: > 0 } session)
            signed[Session] = session;

        return new Header(signed);
    }

    public static Header GetHeader(Dictionary<string, string> ready) => new(ready);

    internal static Dictionary<string, string> Sign()
    {
        var settings = GameConfig.Instance;
        var time = SystemClock.Now.ToString();
        return new Dictionary<string, string>
        {
            ["appid"] = settings.Appid,
            ["time"] = time,
            ["pver"] = settings.Pver,
            ["sign"] = AssetUtils.EncryptWithMD5(settings.Appid + time + ClientKey),
        };
    }
}
