using Petalwheel.Tables;

namespace Petalwheel.Boot;

/// <summary>The way from an empty process to a player whose account is open. Without a server it goes on with the save of this device.</summary>
public static class StartUp
{
    public static IEnumerator<Wait> Run()
    {
        Table.Init();
        SystemClock.Init();
        ServerConstManager.Instance.init(null);
        StorageManager.Instance.Init();

        var isAnswered = false;
        LoginManager.Instance.ReadyLogin(_ => isAnswered = true);
        yield return Wait.Until(() => isAnswered);

        StorageManager.User.LoginCount++;
        DataManager.Instance.SetDefaultValue();
        ServerDataManager.Init();
        ActivityManager.Init();
        StorageManager.Instance.RefreshAppData();
        ServerDataManager.serverMailInfo.RequestMail(ActivityManager.Instance.MailLogic.GetAllServerMailId());
        EventDispatcher.TriggerEvent(EventKey.FinishGameInit);
    }
}
