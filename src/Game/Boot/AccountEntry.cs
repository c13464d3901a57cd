/*
 * Runs the start of an account as a lazy sequence: the caller walks Steps(), and each yielded wait
 * must be over before the next step begins. One round checks versions, tells of a newer app, logs
 * in and then updates the content, and rounds repeat while the ContentUpdate asks for it. The
 * screen is opened before the first wait and shared by the later steps, though it may be null. A
 * refused app ends the sequence before login.
 */
namespace Petalwheel.Boot;

/// <summary>The part of the start that is gone anew with each account: looks for newer versions, logs in, and brings the content up to date.</summary>
/// <param name="isFirst">It is the start of the program, which has one step more to report.</param>
sealed class AccountEntry(bool isFirst)
{
    const int FirstStep = 20;

    UIGameLoading? screen;

    /// <summary>The server lets only a newer app in. The notice of it stays.</summary>
    public bool IsRefused { get; private set; }

    static UIManager? Screens => UIManager.Instance.Existing();

    public IEnumerable<Wait> Steps()
    {
        TellLogins(1);
        screen = Screens?.ShowUIFrom<UIGameLoading>(UIModuleEnum.UIGameLoading, Const.BasicUIPath);
        Screens?.loadingUI.Uncover();
        if (isFirst)
            TableBI.Progress(FirstStep, 0, 0);

        yield return Wait.Frame;
        Res.Recycle(Res.LoadResource<SceneObject>(Const.BasicUIPath + UIModuleEnum.UIGameLogin));

        ContentUpdate update;
        do
        {
            screen?.SetProgressTxt(LanguageTool.Get("Progress_CheckVersion"));
            Tell(0);
            var offer = new GameController.UpgradeInfo();
            // TellOfNewerApp is an iterator, so its body starts only when Concat has used up the
            // steps of the version check. By then the offer holds the server's reply, if one came.
            foreach (var wait in StartUp.StepsOf(AssetBundleManager.Instance.CheckVersion(offer)).Concat(TellOfNewerApp(offer)))
                yield return wait;

            if (IsRefused)
                yield break;

            foreach (var wait in LogIn())
                yield return wait;

            update = new ContentUpdate(offer, screen);
            foreach (var wait in update.Steps())
                yield return wait;
        }
        while (update.IsToBeRepeated);
    }

    IEnumerable<Wait> TellOfNewerApp(GameController.UpgradeInfo offer)
    {
        Tell(1);
        // The address is also empty when Fill turned it down for not being http or https, and then
        // nothing is shown.
        if (offer.appNewestVersion == "" || offer.appUrl == ""
            || CommonUtil.CompareVersion(offer.appNewestVersion, AssetBundleConfig.Instance.appVersion) != 1)
            yield break;

        var hasWords = offer.appNoticeContent != "";
        // Refusal needs both the Upgrade type and a notice text. Without a text the plain upgrade
        // window opens and the player may go on after closing it.
        IsRefused = hasWords && offer.appUpdateType == (int)GameController.UpdateType.Upgrade;
        BaseUI? notice = hasWords
            ? UIAnnouncement.Open(offer.appNoticeTitle, offer.appNoticeContent, offer.appUrl, IsRefused)
            : UIAppUpgrade.Open(offer.appUrl);
        if (!IsRefused)
            yield return Wait.Until(() => notice is not { IsShown: true });
    }

    IEnumerable<Wait> LogIn()
    {
        Tell(2);
        screen?.mockLoginProgressStart();
        // Null means that the callback has not come yet, so a failed login ends the wait below
        // just as a successful one does.
        bool? isLoggedIn = null;
        LoginManager.Instance.ReadyLogin(succeeded => isLoggedIn = succeeded);
        Tell(3);
        yield return Wait.Until(() => isLoggedIn is not null);
        if (screen is not null)
        {
            foreach (var wait in StartUp.StepsOf(screen.mockLoginProgressEnd()))
                yield return wait;
        }

        if (isLoggedIn is false && LoginManager.Instance.NeedsServer)
            throw new IOException("The villa that the player wants to go on in could not be fetched, and an empty one must not take its place.");

        Tell(4);
        StorageManager.User.LoginCount++;
        TellLogins(2);
        if (isLoggedIn is false)
            UICommonLogic.Instance.Existing()?.ShowMessage(LanguageTool.Get("Progress_LoginFail"));

        DataManager.Instance.SetDefaultValue();
    }

    /// <summary>
    /// On the first start Steps() has already reported 20 itself, so all later numbers move up by
    /// one: step 2 gives 23 there and 22 otherwise.
    /// </summary>
    void Tell(int step) => TableBI.Progress(FirstStep + step + (isFirst ? 1 : 0), 0, 0);

    static void TellLogins(int type) => TableBI.LoadProgress(type, StorageManager.User.LoginCount, 0, 0, 0, "");
}
