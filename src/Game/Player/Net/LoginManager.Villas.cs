namespace Petalwheel.Player;

// One villa may be played on several computers. Here is decided which state of it goes on, and nobody plays on in another one without knowing.
public sealed partial class LoginManager
{
    internal const int OpenElsewhere = -10101;

    /// <summary>Until the next login has ended, the player knows which save goes on. What is done here until the server's comes changes nothing.</summary>
    GoesOn chosen = GoesOn.Ask;

    /// <summary>Only the server has the villa in which the player goes on.</summary>
    internal bool NeedsServer => RestartType != 0 || chosen == GoesOn.Server;

    enum GoesOn { Here, Server, Ask }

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
        chosen = GoesOn.Server;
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
        Insist(UIModuleEnum.UISelectGameData, () => isOpen && CurrentStatus == LoginStatus.LOGINING, () => UISelectGameData.AskWhichGoesOn(save, isServers =>
        {
            (isOpen, chosen) = (false, isServers ? GoesOn.Server : GoesOn.Here);
            if (!isServers)
            {
                StorageManager.Keep(save.ToString(), isMissed: true);
                StorageManager.Account.Uid = user;
                PlayCounts.Outdo(save["StorageAccountInfo"]);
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
    /// Which of two saves goes on. The player is asked when each has something that was played only there. One that the server has never seen was begun while
    /// the player's own was out of reach, and what an operator has brought back is taken once.
    /// </summary>
    GoesOn WhichGoesOn(StorageAccountInfo account, JsonTree saved, bool isAnother, string id, string type)
    {
        if (saved.IsNone)
            return GoesOn.Here;

        if (chosen != GoesOn.Ask)
            return chosen;

        // Another server may know this very villa by another number.
        if ((isAnother && account.StorageId != saved["_StorageId"].Int) || StorageManager.Instance.LostFile is not null || string.IsNullOrEmpty(account.DevId))
            return GoesOn.Server;

        var apart = PlayCounts.Compare(saved);
        var isRestored = account.RestoredAt < saved["_RestoredAt"].Int;
        return apart switch
        {
            PlayedApart.Both when account.Played.Count == 0 && (isRestored || IsServerNewer(account, saved, id, type)) => GoesOn.Server, // Nothing here speaks against it.
            PlayedApart.Both => GoesOn.Ask,
            PlayedApart.Here => isRestored ? GoesOn.Ask : GoesOn.Here,
            PlayedApart.Elsewhere => GoesOn.Server,
            _ => isRestored || IsServerNewer(account, saved, id, type) ? GoesOn.Server : GoesOn.Here,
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
