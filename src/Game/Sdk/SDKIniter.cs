namespace Petalwheel.Sdk;

/// <summary>Connects the platform's modules, before anything else of the game starts.</summary>
public static class SDKIniter
{
    public static void Init()
    {
        StandIn(static _ => new DataModule(), ZQDSdk.ModuleClass);
        StandIn(static loop => new LoginModule(loop), DEVurizManager.ModuleClass, DEVurizManager.ConfigClass);
        FirebaseTool.Init();
        var settings = ParamConfig.Instance;
        ZQDSdk.init(settings.ZQD_AppId_Android, settings.ZQD_BI_AppKey_Android, settings.ZQD_BI_SignWay);
        ZQDSdk.setOnAttributeListener(new AdChanelListener());
    }

    /// <summary>Lets an object of our own play a module, unless the platform brings it along.</summary>
    public static void StandIn(Func<GameLoop, object> make, params ReadOnlySpan<string> classes)
    {
        var loop = GameLoop.Current;
        if (loop.Modules.Has(classes[0]))
            return;

        var standIn = make(loop);
        foreach (var name in classes)
            loop.Modules.Add(name, standIn);
    }
}
