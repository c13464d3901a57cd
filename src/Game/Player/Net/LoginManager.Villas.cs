namespace Petalwheel.Player;

// One villa may be played on several computers. Here is decided which state of it goes on, and nobody plays on in another one without knowing.
public sealed partial class LoginManager
{
    internal const int OpenElsewhere = -10101;

    /// <summary>The player knows that the server's save goes on. What is done here until it comes changes nothing.</summary>
    bool followsServer;

    /// <summary>Only the server has the villa in which the player goes on.</summary>
    internal bool NeedsServer => RestartType != 0 || followsServer;

    /// <summary>
    /// The account was opened on another device. Whatever is played here would be lost, so the player decides where to go on; logging in again
    /// by itself would throw out the other device in turn.
    /// </summary>
    internal void GiveWay(int code)
    {
        if (code == OpenElsewhere && CurrentStatus == LoginStatus.LOGINSUCESS)
            LeaveVilla("Account_Elsewhere", "Account_Here");
    }

    /// <summary>The server has turned out to hold a newer villa while the player is in this one.</summary>
    void BeginAnew()
    {
        Session = "";
        loginResultDel = null;
        followsServer = true;
        LeaveVilla("Account_Newer", "Button_ok");
    }

    /// <summary>Another villa goes on than the one on the screen. The player reads why, and begins anew.</summary>
    void LeaveVilla(string reason, string button)
    {
        CurrentStatus = LoginStatus.LOGOUT;
        Insist(UIModuleEnum.UIConfirmTips, () => CurrentStatus == LoginStatus.LOGOUT, () =>
        {
            // The title may still be on its way.
            if (IsVillaOpen)
                UIConfirmTips.Ask(static () => GameController.Restart(0), null, LanguageTool.Get(reason), button);
        });
    }

    /// <summary>The villa was played here and elsewhere, and neither state has all of the other. Nothing of this one reaches the server until the player has chosen.</summary>
    void AskWhichGoesOn(JsonTree save, int user)
    {
        var isOpen = true;
        Insist(UIModuleEnum.UISelectGameData, () => isOpen && CurrentStatus == LoginStatus.LOGINING, () => UISelectGameData.AskWhichGoesOn(save["StorageUserInfo"], isServers =>
        {
            (isOpen, followsServer) = (false, isServers);
            if (!isServers)
            {
                StorageManager.Account.Uid = user;
                PlayCounts.Outdo(save["StorageAccountInfo"]["_Played"]);
            }

            if (isServers && IsVillaOpen)
                GameController.Restart(0);
            else
                Login();
        }));
    }

    /// <summary>
    /// What is played without an answer would be lost. So the question is asked as soon as the player can answer, and again when it went without: by Escape,
    /// with a change of scene, or because another one took its place.
    /// </summary>
    void Insist(string screen, Func<bool> isOpen, Action ask)
    {
        Run(Steps());

        IEnumerator<Wait> Steps()
        {
            while (isOpen())
            {
                if (!Loop.InputBlocks.Any && UIManager.Instance.Existing() is { } screens && screens.GetUI(screen) is not { IsShown: true })
                    ask();

                yield return Wait.Frame;
            }
        }
    }

    /// <summary>
    /// Whether the server's save goes on in place of this device's; null when each has something that was played only there. One that the server has never
    /// seen was begun while the player's own was out of reach, and what an operator has brought back is taken once.
    /// </summary>
    bool? IsServerAhead(StorageAccountInfo account, JsonTree saved, bool isAnother, string id, string type)
    {
        if (saved.IsNone)
            return false;

        if (followsServer || isAnother || StorageManager.Instance.LostFile is not null || string.IsNullOrEmpty(account.DevId) || account.RestoredAt < saved["_RestoredAt"].Int)
            return true;

        return PlayCounts.Compare(saved["_Played"]) switch
        {
            PlayedApart.Nowhere => IsServerNewer(account, saved, id, type),
            PlayedApart.Both when account.Played.Count == 0 && IsServerNewer(account, saved, id, type) => true, // Nothing here speaks against it.
            PlayedApart.Both => null,
            var place => place == PlayedApart.Elsewhere,
        };
    }

    bool IsServerNewer(StorageAccountInfo account, JsonTree saved, string id, string type)
    {
        var isNewer = account.StorageVersion < saved["_StorageVersion"].Int;
        if (type == currentLoginLogic.LoginType && id != "" && id == currentLoginLogic.StoragePlatformID)
            return isNewer;

        return saved["_DevId"].Text is var device && (device == "" || device != account.DevId) || isNewer;
    }
}
