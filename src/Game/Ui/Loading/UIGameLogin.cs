using Petalwheel.DevTools;

namespace Petalwheel.Ui;

/// <summary>The title screen. From here the player goes into the villa.</summary>
public sealed class UIGameLogin : BaseUI
{
    const int MinCoin = -300;
    const double AppearSeconds = 0.2, FirstLook = 1.5;

    [Bind] GroupFade appearance = null!;
    [Bind("Start")] Button buttonStart = null!;
    [Bind("Save")] Button buttonFb = null!;
    [Bind("Help")] Button helpButton = null!;
    [Bind("Test")] Button testButton = null!;
    [Bind("Version")] Text appVersionText = null!;

    [NotCopied] string music = "";

    static StorageUserInfo User => StorageManager.User;

    protected override void OnAwake()
    {
        buttonStart.Clicked += StartGame;
        buttonFb.Clicked += KeepVilla;
        helpButton.Clicked += CommonUtil.ToHelp;
        testButton.Clicked += TestCutscenes;
    }

    /// <summary>The theme event has a music of its own. The calendar that tells of it often comes when the title is there already.</summary>
    internal void ChooseMusic()
    {
        var chosen = ActivityManager.IsThemeShown ? Table.Sound.BGM_entergame2 : Table.Sound.BGM_entergame;
        if (chosen == music)
            return;

        music = chosen;
        SoundPlay.PlayMusic(chosen);
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        Hear(EventKey.OnActivityItemsBack, ChooseMusic);
        Hear(EventKey.FB_Bind_Sucess, RefreshButtons);
        RefreshButtons();
        testButton.Object.Active = GameConfig.Instance.cutsceneTestEnable;
        appVersionText.Value = "v" + AssetBundleConfig.Instance.appVersion;
    }

    /// <summary>It appears over the loading screen, which goes once it is covered. Nobody starts before they can see what they press.</summary>
    protected internal override void PlayAnimation(Action callback, bool isEnter)
    {
        appearance.Clickable = !isEnter;
        appearance.Alpha = isEnter ? 0 : 1;
        if (isEnter)
            appearance.FadeTo(1, AppearSeconds).Then(callback);
        else
            callback();
    }

    protected override void OnShowEnd()
    {
        base.OnShowEnd();
        appearance.Clickable = true;
        UIManager.Instance.HideUI(UIModuleEnum.UIGameLoading);
        Tell(new([TellNewAccount, TellLostSave, TellReplacedSave]));
    }

    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        music = "";
    }

    /// <summary>The villa brings its own music.</summary>
    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        SoundPlay.Stop();
    }

    /// <summary>Each notice comes when the one before has been read, and the one about the player's data after a look at the title.</summary>
    void Tell(Queue<Func<BaseUI?>> notices)
    {
        while (IsOpen && notices.TryDequeue(out var next))
        {
            if (next() is not { } notice)
                continue;

            notice.closedEvent += () => Loop.Routines.NextFrame(() => Tell(notices));
            return;
        }

        Run(AwaitFirstLook());
    }

    /// <summary>Nothing opens over what the player reads or fills in.</summary>
    IEnumerator<Wait> AwaitFirstLook()
    {
        yield return Wait.Seconds(FirstLook);
        yield return Wait.Until(() => !IsOpen || UIManager.Instance.IsTopUI(this));
        if (IsOpen)
            TellPrivacy();
    }

    /// <summary>Once after the player has changed into another account: whose villa this is.</summary>
    static BaseUI? TellNewAccount()
    {
        var logins = LoginManager.Instance;
        var reason = logins.RestartType;
        logins.RestartType = 0;
        return reason switch
        {
            LoginManager.AccountChanged => UIFacebookTips.Open(logins.IsFacebookLoginAvailable ? FacebookTipType.Logout_Suc : FacebookTipType.Login_Suc),
            LoginManager.AppleAccountChanged => UIAppleTips.Open(logins.StorageAppleID == "" ? AppleTipType.Logout_suc : AppleTipType.Login_Suc),
            _ => null,
        };
    }

    /// <summary>The save could not be read, and there was no copy of it anywhere.</summary>
    static BaseUI? TellLostSave()
    {
        if (StorageManager.Instance.LostFile is not { } file)
            return null;

        StorageManager.Instance.LostFile = null;
        return SaveNotice.Tell(string.Format(LanguageTool.Get("Save_Lost"), Path.GetFileName(file)));
    }

    /// <summary>Another save goes on, though this device's had come further.</summary>
    static BaseUI? TellReplacedSave()
    {
        if (StorageManager.Instance.ReplacedFile is not { } file)
            return null;

        StorageManager.Instance.ReplacedFile = null;
        return SaveNotice.Tell(string.Format(LanguageTool.Get("Save_Replaced"), Path.GetFileName(file)));
    }

    static BaseUI? TellPrivacy() => User.IsShowPrivacyTip ? null : UIManager.Instance.ShowUI(UIModuleEnum.UIPrivacyTip);

    /// <summary>Whoever is quicker than the notice reads it first.</summary>
    void StartGame()
    {
        if (TellPrivacy() is { } notice)
        {
            notice.closedEvent += StartGame;
            return;
        }

        if (ServerConstManager.Instance.getList(ServerConstName.BlackList).Contains($"{StorageManager.Account.Uid}") || DataManager.userInfo.Coins <= MinCoin)
        {
            UIConfirmTips.Tell(LanguageTool.Get("Black_List"));
            return;
        }

        SoundPlay.PlaySFX(Table.Sound.sfx_btn_normal);
        SceneLoadManager.Instance.LoadScene(SceneName.MapScene);
        TableBI.LoadProgress(6, User.LoginCount, 0, 0, 0, "");
    }

    void KeepVilla()
    {
        SoundPlay.PlaySFX(Table.Sound.sfx_btn_normal);
        if (GameConfig.Instance.IsAtHome)
            UIBindFacebook.Open();
        else
            LoginManager.Instance.BindFB();
    }

    void RefreshButtons() => buttonFb.Object.Active = LoginManager.Instance.IsFacebookLoginAvailable;

    /// <summary>No tutorial comes between the testers and their scenes.</summary>
    static void TestCutscenes()
    {
        SROptions.Current.SkipGuide = true;
        AreaManager.Instance.changeArea(GameConfig.Instance.cutsceneTestArea);
        SoundPlay.PlaySFX(Table.Sound.sfx_btn_normal);
        SceneLoadManager.Instance.LoadScene(SceneName.TestScene);
    }
}
