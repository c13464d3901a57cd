namespace Petalwheel.Boot;

/// <summary>Which server the game talks to, and what the build lets its testers see.</summary>
public sealed class GameConfig : ConfigBase<GameConfig>
{
    public const string ServerTypeKey = "ServerTypeKey";

    static readonly LoopLocal<bool> isDebugRun = new();

    /// <summary>The platform's folder in the paths of all bundles.</summary>
    public const string TargetPlatformName = "android";

    /// <summary>Sent with every request.</summary>
    public string Appid = "", Pver = "";
    public LangType defaultLangType = LangType.EN;
    public ServerType _serverType = ServerType.Brimholt_EN;
    public string Brimholt_EN_Gateway = "", Brimholt_DE_Gateway = "", Brimholt_Backup_Gateway = "", Local_92_Gateway = "", Local_94_Gateway = "", GetUidata_Gateway = "", GCPLB_Gateway = "";

    /// <summary>
    /// Where pictures of outfits are fetched, with a slash at the end, and where they are sent. Without these settings, the game's server keeps them.
    /// </summary>
    public string Brimholt_Img_Download = "", Brimholt_Img_Upload = "", Brimholt_Img_Upload_92 = "", Brimholt_Img_Upload_94 = "";

    /// <summary>The title screen's button that opens the cutscenes of one area.</summary>
    public bool cutsceneTestEnable;
    public int cutsceneTestArea;
    public string CurrentBuildNumber = "null";

    /// <summary>For <see cref="EncryptDecrypt"/>: 16 plain characters.</summary>
    public string CipherKey = "";

    public enum ServerType
    {
        Brimholt_EN = 1,
        Brimholt_DE = 2,
        Local_92 = 100,
        Local_94 = 101,
        SetUid_test = 102,
        GCPLB = 103,
    }

    /// <summary>The server that runs beside the game. It answers wherever the settings name no other.</summary>
    [NotSaved] public string OwnGateway { get; set; } = "";

    /// <summary>Where the chosen server answers, and where to ask again after waiting in vain.</summary>
    public (string Usual, string Backup) Gateways => serverType switch
    {
        ServerType.Brimholt_EN => (OrOwn(Brimholt_EN_Gateway), Brimholt_Backup_Gateway),
        ServerType.Brimholt_DE => (OrOwn(Brimholt_DE_Gateway), Brimholt_Backup_Gateway),
        ServerType.Local_92 => Twice(Local_92_Gateway),
        ServerType.Local_94 => Twice(Local_94_Gateway),
        ServerType.SetUid_test => Twice(GetUidata_Gateway),
        ServerType.GCPLB => Twice(GCPLB_Gateway),
        _ => ("", ""),
    };

    /// <summary>No server but the game's own: whatever it keeps lies on this computer.</summary>
    public bool IsAtHome => Gateways.Usual == OwnGateway;

    /// <summary>A page of the chosen server; empty while there is none.</summary>
    public string AddressOf(string path) => OrBesideGateway("", path);

    /// <summary>The service that keeps pictures of outfits: where it takes them, and what stands before the name of each. Empty for servers without one.</summary>
    public (string Upload, string Download) PictureService => serverType switch
    {
        ServerType.Brimholt_EN => (OrBesideGateway(Brimholt_Img_Upload, "pictures"), OrBesideGateway(Brimholt_Img_Download, "pictures/")),
        ServerType.Local_92 => (Brimholt_Img_Upload_92, Brimholt_Img_Download + "92/"),
        ServerType.Local_94 => (Brimholt_Img_Upload_94, Brimholt_Img_Download + "94/"),
        _ => ("", ""),
    };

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

    /// <summary>Testers see more than players do. Whom the server has once named as a tester stays one.</summary>
    public static bool DebugEnable
    {
        get => isDebugRun.Value || CPlayerPrefs.GetInt("IsDebug") == 1;
        set
        {
            isDebugRun.Value &= value;
            if (value != DebugEnable)
                CPlayerPrefs.SetBool("IsDebug", value);
        }
    }

    /// <summary>The same for this run alone.</summary>
    public static void DebugThisRun() => isDebugRun.Value = true;

    public static bool LogEnable
    {
        get => CPlayerPrefs.GetInt("LogEnable", 1) == 1;
        set => CPlayerPrefs.SetBool("LogEnable", value);
    }

    public static bool CanLog => DebugEnable && LogEnable;

    (string, string) Twice(string gateway) => (OrOwn(gateway), OrOwn(gateway));

    string OrOwn(string gateway) => gateway == "" ? OwnGateway : gateway;

    string OrBesideGateway(string address, string path) =>
        address == "" && Uri.TryCreate(Gateways.Usual, UriKind.Absolute, out var gateway) ? new Uri(gateway, path).AbsoluteUri : address;
}
