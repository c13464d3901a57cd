/*
 * Fills the settings screen from the current state of the game in OnOpen, and writes changes back
 * through handlers attached in OnAwake. Two events renew the account buttons and the letter badge,
 * and OnResume reads again what another screen may have changed. A yes to sharing takes a detour
 * through UIATT and is saved only from its callback. A new language is set first, then the texts
 * in the scenes are translated, and last those this screen puts together itself.
 */
namespace Petalwheel.Ui;

/// <summary>The settings of the game, and the ways to the player's account and to people who help. Every switch is saved as it is turned.</summary>
public sealed class UIMainGameSetting : BaseUI
{
    /// <summary>
    /// The position is the number of the choice in the drop-down: 0 is EN, 1 is CHN. OnOpen turns a
    /// language into that number and Speak turns it back, so the choices in the template need the
    /// same order.
    /// </summary>
    static readonly LangType[] languages = [LangType.EN, LangType.CHN];

    [Bind("Bg/Cards/Player/Head")] ProfileItem head = null!;
    [Bind("Bg/Cards/Player/Name")] Text textNickName = null!;
    [Bind("Bg/Cards/Player/Level")] Text level = null!;
    [Bind("Bg/Cards/Player")] Button buttonSelf = null!;
    [Bind("Bg/Cards/Sounds/Music/Switch")] Toggle music = null!;
    [Bind("Bg/Cards/Sounds/Sound/Switch")] Toggle sound = null!;
    [Bind("Bg/Cards/Choices/Reminders/Switch")] Toggle notification = null!;
    [Bind("Bg/Cards/Choices/Sharing/Switch")] Toggle doNotSell = null!;
    [Bind("Bg/Cards/Language/Choice")] DropDown language = null!;
    [Bind("Bg/Cards/Ways/Mails")] SceneObject buttonMails = null!;
    [Bind("Bg/Cards/Ways/Mails/Badge")] SceneObject mailsRedPointObj = null!;
    [Bind("Bg/Cards/Ways/Mails/Badge/Text")] Text mailsRedPointTxt = null!;
    [Bind("Bg/Cards/Ways/Help/Text")] Text helpText = null!;
    [Bind("Bg/Cards/Ways/Login")] SceneObject buttonFaceBookLogin = null!;
    [Bind("Bg/Cards/Ways/Logout")] SceneObject buttonFaceBookLogout = null!;
    [Bind("VersionText")] Text versionText = null!;

    /// <summary>What the letter box takes from the buttons beside it.</summary>
    const float MailsWidth = 110;

    static StorageUserInfo Save => StorageManager.User;

    protected override void OnAwake()
    {
        // Without a screen for letters the button is hidden and the account buttons keep their
        // full width. Otherwise both get the width of the logout button less 110; they can share
        // it, since ShowAccount shows one at a time.
        buttonMails.Active = UIManager.HasScreen(UIModuleEnum.UIMailListNew);
        if (buttonMails.Active)
            buttonFaceBookLogin.Box.Width = buttonFaceBookLogout.Box.Width -= MailsWidth;

        buttonSelf.Clicked += OpenProfile;
        music.Changed += static isOn => SoundPlay.isMusicOpen = isOn;
        sound.Changed += static isOn => SoundPlay.isSoundOpen = isOn;
        // Switch answers with the state that holds in the end, and the toggle is set to that,
        // which need not be what was tapped.
        notification.Changed += isOn => notification.IsOn = LocalNotificationManager.Instance.Switch(isOn);
        doNotSell.Changed += Share;
        language.Changed += Speak;
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        (music.IsOn, sound.IsOn) = (SoundPlay.isMusicOpen, SoundPlay.isSoundOpen);
        (notification.IsOn, doNotSell.IsOn) = (LocalNotificationManager.Instance.IsOn, !Save.IsOpenDoNotSend);
        helpText.Key = ServerConstManager.Instance.useZendesk ? "Set_up_Help" : "Email_Us";
        // A language missing from the list gives -1, which becomes 0, so the first choice is
        // shown.
        language.Value = Math.Max(0, Array.IndexOf(languages, LanguageTool.GetLangType()));
        ShowMails(ActivityManager.Instance.MailLogic.GetUnReadMail());
        ShowPlayer();
        ShowAccount();
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        // ShowMails gets the new number from the event itself, while ShowAccount asks LoginManager
        // again.
        Hear(EventKey.FB_Bind_Sucess, ShowAccount);
        Hear(EventKey.OnUnReadMailNumChange, ShowMails);
    }

    /// <summary>The player may have another name or portrait now.</summary>
    protected override void OnResume()
    {
        // A refusal in UIATT saves nothing though the toggle was already turned, so the switches
        // are read again as well.
        base.OnResume();
        (notification.IsOn, doNotSell.IsOn) = (LocalNotificationManager.Instance.IsOn, !Save.IsOpenDoNotSend);
        ShowPlayer();
    }

    void ShowPlayer()
    {
        var player = DataManager.userInfo;
        head.InitData(player.HeadIconID);
        head.ShowNew(DataManager.ProfileInfo.IsRed);
        // An empty name is replaced by a translated text; any other goes through Markup.Plain
        // before it is shown.
        textNickName.Value = player.NickName == "" ? LanguageTool.Get("Profile_Nameless") : Markup.Plain(player.NickName);
        level.Value = string.Format(LanguageTool.Get("Main_Level"), player.Level);
        versionText.Value = Version();
    }

    void ShowAccount()
    {
        var isOpen = LoginManager.Instance.IsFacebookLoginAvailable;
        (buttonFaceBookLogin.Active, buttonFaceBookLogout.Active) = (isOpen, !isOpen);
    }

    void ShowMails(int unread)
    {
        // Zero hides the badge and empties its text.
        mailsRedPointObj.Active = unread > 0;
        mailsRedPointTxt.Value = unread > 0 ? $"{unread}" : "";
    }

    void OpenMails()
    {
        TableBI.UIAction(1, 2, 18, 0);
        UIManager.Instance.ShowUI(UIModuleEnum.UIMailListNew);
    }

    void OpenHelp() => CommonUtil.ToHelp();

    void OpenPrivacy() => UIPrivacyTip.ShowTerms(UIPrivacyTip.ShowDataRules);

    void BackUp() => UIBindFacebook.Open();

    void LogOut() => UIConfirmTips.Ask(
        () =>
        {
            // The buttons are renewed by hand after this, because the screen listens only for a
            // successful binding.
            LoginManager.Instance.LogoutFB();
            ShowAccount();
        }, static () => { }, LanguageTool.Get("logoutFbTip"), "Button_ok", "Button_No");

    static void OpenProfile() => UIProfileSetting.Open();

    /// <summary>Before a yes the player reads what it is about.</summary>
    static void Share(bool isAllowed)
    {
        // Handed to UIATT as the place of the question, which passes it on to NativeTool.ShowATT
        // after a yes.
        const int askedHere = 1;
        // The save holds the opposite of the switch: with IsOpenDoNotSend true and the switch off,
        // both agree and nothing is left to do. This also keeps the question away when the toggle
        // is merely set from the save.
        if (Save.IsOpenDoNotSend == !isAllowed)
            return;

        // Only a yes needs the question; a no takes effect at once.
        if (isAllowed)
            UIATT.Open(askedHere, static () => Agree(true));
        else
            Agree(false);
    }

    /// <summary>
    /// Saves the answer turned round and tells analytics the answer as it is, so the two values are
    /// opposites.
    /// </summary>
    static void Agree(bool isAllowed)
    {
        Save.IsOpenDoNotSend = !isAllowed;
        AnalyticsTool.SetPrivacyAgree(isAllowed);
    }

    void Speak(int choice)
    {
        // Choosing the current language again would otherwise translate every text for nothing.
        if (languages[choice] == LanguageTool.GetLangType())
            return;

        Speak(languages[choice]);
        // Level, player number and a missing name are put together in code from translated
        // patterns, so they are made again here.
        ShowPlayer();
    }

    /// <summary>Everything that can be read is in the new language at once. What is put away is made anew when it is wanted.</summary>
    internal static void Speak(LangType language)
    {
        // Has to come first, since the steps below look up their texts in the language set here.
        // The texts are gathered into an array before the first is changed, so the walk through
        // the scenes is over by then.
        LanguageTool.SetLangType(language);
        Res.ForgetParked();
        foreach (var text in GameLoop.Current.Scenes.Everything().SelectMany(static root => root.GetAllBelow<Text>()).ToArray())
            text.TranslateAnew();

        // The main view may not exist, and then it is passed over.
        UIManager.Instance?.GetUI<UIMainGameView>(UIModuleEnum.UIMainGameView)?.Translate();
        ActivityManager.Instance.NotificationLogic.Translate();
    }

    static string Version()
    {
        var player = string.Format(LanguageTool.Get("Set_Player"), StorageManager.Account.Uid);
        // Players see one line with their number; with debugging on, versions, device and story
        // state stand above it.
        if (!GameConfig.DebugEnable)
            return player;

        return $"""
            AppVersion: {AssetBundleConfig.Instance.appVersion}   AssetVersion: {AssetBundleManager.GetVersion()}
            DevID: {StorageManager.Account.DevId}
            StoryUserType: {StoryManager.Instance.UserType}   LastPush: {new DateTime(Save.LastStoryPushedTime):yyyy-MM-dd HH:mm}
            {player}
            """;
    }
}
