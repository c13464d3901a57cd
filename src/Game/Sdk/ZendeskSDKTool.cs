namespace Petalwheel.Sdk;

/// <summary>The desk at which players find help. On a desktop a page of the game's own server takes its place.</summary>
public static class ZendeskSDKTool
{
    public const string ModuleClass = "game.petalwheel.ZDKBridge";

    /// <summary>None before the desk is open.</summary>
    static ModuleObject? Agent => GameLoop.Current.Modules is var modules && modules.Has(ModuleClass) ? modules.Class(ModuleClass).Call<ModuleObject>("getInstance") : null;

    public static void initialize(string pAppID, string pClientID, string pUrl)
    {
        SDKIniter.StandIn(static loop => new HelpModule(loop), ModuleClass);
        Agent?.Call(nameof(initialize), pAppID, pClientID, pUrl);
    }

    /// <summary>Tells the desk who asks.</summary>
    public static void setIdentityJWT() => Agent?.Call(nameof(setIdentityJWT), StorageManager.Account.Uid.ToString());

    public static void openSupport() => Agent?.Call(nameof(openSupport));
}
