namespace Petalwheel.Boot;

/// <summary>Who this package is to the services around it.</summary>
public sealed class ParamConfig : ConfigBase<ParamConfig>
{
    /// <summary>The package's region: "DE" counts game days in Berlin, all others on the American west coast.</summary>
    public string PackageType = "";
    public string ProductName = "", BundleID = "";
    public string Ios_AppChanel = "", Android_AppChanel = "";
    public string ZQD_AppId_IOS = "", ZQD_BI_AppKey_IOS = "", ZQD_AppId_Android = "", ZQD_BI_AppKey_Android = "", ZQD_BI_SignWay = "avst";
    public string VELADS_Interstitial_Ios = "", VELADS_Reward_Ios = "", VELADS_Interstitial_Android = "", VELADS_Reward_Android = "", VELADS_Premiere_Android = "";

    /// <summary>The campaign by which players come to this package; most have none. See <see cref="AdChanelListener"/>.</summary>
    public string Campaign = "";
    public string FacbookAppID = "", ClientToken = "";

    /// <summary>The page on which players can rate the game. While there is none, nobody is asked to.</summary>
    public string ReviewURL = "";
    public string ZendeskAppID = "", ZendeskClientID = "", ZendeskURL = "";
}
