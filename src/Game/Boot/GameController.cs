namespace Petalwheel.Boot;

/// <summary>Starts the game and ends it.</summary>
public static class GameController
{
    /// <summary>True from the end on: nothing is loaded or given back any more.</summary>
    public static bool ApplicationQuit => GameLoop.CurrentOrNone?.App.HasQuit ?? true;

    /// <summary>Begins anew with another account, without ending the program.</summary>
    public static void Restart(int restartType)
    {
        LoginManager.Instance.RestartType = restartType;
        LoginManager.Instance.Logout();
        GameLoop.Current.Routines.Start(StartUp.Again());
    }

    public enum UpdateType { NoUpgrade, Upgrade }

    /// <summary>What the server says about newer versions. Texts are empty when it says nothing.</summary>
    public sealed class UpgradeInfo
    {
        public int appUpdateType, assetUpdateType;
        public string appUrl = "", assetUrl = "", appVersion = "", assetVersion = "", appNewestVersion = "";
        public string appNoticeTitle = "", appNoticeContent = "", assetNoticeTitle = "", assetNoticeContent = "";
    }
}
