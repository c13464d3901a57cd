/*
 * Looks up a request's timeout by its method, first in the settings, then in the game's constants.
 */
namespace Petalwheel.Boot;

/// <summary>How long single requests may take.</summary>
public sealed class HttpTimeoutConfig : ConfigBase<HttpTimeoutConfig>
{
    const int ShortestUsual = 3;

    public List<HttptimeoutEle> mEles = [];

    /// <summary>0 waits for ever.</summary>
    public static int GetTimeoutSeconds(string method)
    {
        if (Instance?.mEles.Find(entry => entry.Method == method) is { } own)
            return own.TimeOutSeconds;

        // A constant of 0 or less becomes 3 seconds, so only a method's own entry can ask for an
        // endless wait.
        return Table.GameConst.HttpTimeoutSeconds is >= 1 and var usual ? usual : ShortestUsual;
    }
}

public sealed class HttptimeoutEle
{
    public string Method = "";
    public int TimeOutSeconds;
}
