using Petalwheel.Tables;

namespace Petalwheel.Boot;

/// <summary>The way from an empty process to a player whose account is open. Without a server it goes on with the save of this device.</summary>
public static class StartUp
{
    public static IEnumerator<Wait> Run()
    {
        Res.instance.Init();
        var (bundles, offer) = (AssetBundleManager.Instance, new GameController.UpgradeInfo());
        var usesBundles = AssetBundleConfig.Instance.UseAssetBundle;
        if (usesBundles)
            yield return Wait.For(bundles.Run(bundles.Init()));

        Table.Init();
        if (!UIManager.Instance.Exists() && Res.LoadResource<SceneObject>(UIManager.Root) is { } screens)
            screens.Get<UICommonLogic>()!.Init();

        SystemClock.Init();
        ServerConstManager.Instance.init(null);
        StorageManager.Instance.Init();
        if (usesBundles)
            yield return Wait.For(bundles.Run(bundles.CheckVersion(offer)));

        yield return Wait.For(GameLoop.Current.Routines.Start(OpenAccount()));
        if (usesBundles)
            yield return Wait.For(bundles.Run(ContentUpdate.Run(offer, new ProgressInfo())));

        ServerDataManager.Init();
        GMManager.Init();
        ActivityManager.Init();
        StorageManager.Instance.RefreshAppData();
        ServerDataManager.serverMailInfo.RequestMail(ActivityManager.Instance.MailLogic.GetAllServerMailId());
        QuietDownLoadManager.Instance.StartQuietDownload();
        EventDispatcher.TriggerEvent(EventKey.FinishGameInit);
    }

    /// <summary>After another account has taken over.</summary>
    public static IEnumerator<Wait> Again()
    {
        StorageManager.Instance.Refresh();
        yield return Wait.For(GameLoop.Current.Routines.Start(OpenAccount()));

        StorageManager.Instance.RefreshAppData();
        ServerDataManager.Refresh();
        ActivityManager.Instance.MailLogic.RefreshMail();
        ServerDataManager.serverMailInfo.RequestMail(ActivityManager.Instance.MailLogic.GetAllServerMailId());
        EventDispatcher.TriggerEvent(EventKey.FinishGameInit);
    }

    static IEnumerator<Wait> OpenAccount()
    {
        var isAnswered = false;
        LoginManager.Instance.ReadyLogin(_ => isAnswered = true);
        yield return Wait.Until(() => isAnswered);

        StorageManager.User.LoginCount++;
        DataManager.Instance.SetDefaultValue();
    }
}
