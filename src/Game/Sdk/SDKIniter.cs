namespace Petalwheel.Sdk;

/// <summary>Connects the platform's modules, before anything else of the game starts.</summary>
public static class SDKIniter
{
    public static void Init()
    {
        var modules = GameLoop.Current.Modules;
        if (!modules.Has(ZQDSdk.ModuleClass))
            modules.Add(ZQDSdk.ModuleClass, new DataModule());

        var settings = ParamConfig.Instance;
        ZQDSdk.init(settings.ZQD_AppId_Android, settings.ZQD_BI_AppKey_Android, settings.ZQD_BI_SignWay);
    }
}
