using Petalwheel.Boot;

namespace Petalwheel.Tests.Net;

/// <summary>A game whose requests go through a port of this machine to a real server.</summary>
sealed class ServedGame : TestGame
{
    /// <param name="device">Two games with the same one are the same player.</param>
    /// <param name="folder">Where the device keeps its files; by default they are gone at the end.</param>
    public ServedGame(string gateway, string device = "0123456789abcdef0123456789abcdef", string? folder = null)
    {
        Loop.Files.Persistent = folder ?? Loop.Files.Persistent;
        Loop.Web.StandIn = null;
        GameConfig.Instance.OwnGateway = gateway;
        Files.Replace(Path.Combine(Loop.Files.Persistent, "device"), device);
    }

    public static StorageManager Saves => StorageManager.Instance;
    public static StorageUserInfo User => StorageManager.User;
    public static LoginManager Logins => LoginManager.Instance;

    /// <summary>Starts the game as the program does. What the title tells a new player is read.</summary>
    public ServedGame Start()
    {
        var start = Loop.Routines.Start(StartUp.Run());
        Await(() => start.IsDone && Screens.GetUI(UIModuleEnum.UIGameLogin) is { m_CurrentStage: UILifeCircle.ShowEnd } && !HttpRequestTool.IsBusy, "the title");
        User.IsShowPrivacyTip = true;
        Screens.HideUI(UIModuleEnum.UIPrivacyTip, immediately: true);
        return this;
    }

    /// <summary>Sends a request of the game and waits for the reply.</summary>
    public JsonTree Ask(Body request)
    {
        string? reply = null;
        HttpRequestTool.SendMessage(request, text => reply = text, error => reply = error);
        Await(() => reply is not null, request.method);
        return JsonTree.Parse(reply);
    }

    /// <summary>Fetches new letters, as every level does when it begins.</summary>
    public void EnterLevel()
    {
        ServerDataManager.serverMailInfo.RequestMail(Petalwheel.Events.ActivityManager.Instance.MailLogic.GetAllServerMailId());
        Await(() => !HttpRequestTool.IsBusy, "the letters");
    }

    /// <summary>Makes the save newer and runs until the server has it.</summary>
    public void Sync()
    {
        Saves.ForceSave();
        Await(() => !HttpRequestTool.IsBusy, "the save's way to the server");
    }

    /// <summary>Closes the window and lets the game say goodbye. A test's frames are short: at their usual step the last second would be over before the server has its turn.</summary>
    public void Close()
    {
        FrameRate = 10_000;
        Loop.App.HasUnfinishedBusiness = static () => HttpRequestTool.IsBusy;
        Loop.App.Quit();
        Await(() => Loop.App.HasQuit, "the end");
    }
}
