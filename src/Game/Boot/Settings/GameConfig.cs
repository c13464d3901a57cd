namespace Petalwheel.Boot;

/// <summary>Which server the game talks to, and what the build lets its testers see.</summary>
public sealed class GameConfig : ConfigBase<GameConfig>
{
    public const string ServerTypeKey = "ServerTypeKey";

    /// <summary>The platform's folder in the paths of all bundles.</summary>
    public const string TargetPlatformName = "android";

    /// <summary>Sent with every request.</summary>
    public string Appid = "", Pver = "";
    public LangType defaultLangType = LangType.EN;
    public ServerType _serverType = ServerType.Brimholt_EN;
    public string Brimholt_EN_Gateway = "", Brimholt_DE_Gateway = "", Local_92_Gateway = "", Local_94_Gateway = "", GetUidata_Gateway = "", GCPLB_Gateway = "";

    /// <summary>Where the pictures of the outfit contest lie.</summary>
    public string Brimholt_Img_Download = "";

    /// <summary>The title screen's button that opens the cutscenes of one area.</summary>
    public bool cutsceneTestEnable;
    public int cutsceneTestArea;
    public string CurrentBuildNumber = "null";

    public enum ServerType
    {
        Brimholt_EN = 1,
        Brimholt_DE = 2,
        Local_92 = 100,
        Local_94 = 101,
        SetUid_test = 102,
        GCPLB = 103,
    }

    /// <summary>A choice made on this device comes before the build's.</summary>
    public ServerType serverType
    {
        get => (ServerType)CPlayerPrefs.GetInt(ServerTypeKey, (int)_serverType);
        set
        {
            _serverType = value;
            CPlayerPrefs.SetInt(ServerTypeKey, (int)value);
        }
    }

    public static bool DebugEnable
    {
        get => CPlayerPrefs.GetInt("IsDebug") == 1;
        set => CPlayerPrefs.SetBool("IsDebug", value);
    }

    public static bool LogEnable
    {
        get => CPlayerPrefs.GetInt("LogEnable", 1) == 1;
        set => CPlayerPrefs.SetBool("LogEnable", value);
    }

    public static bool CanLog => DebugEnable && LogEnable;
}
