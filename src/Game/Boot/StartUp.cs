using System.Diagnostics;

namespace Petalwheel.Boot;

/// <summary>
/// The way from an empty process to the title screen, and back there when another account has taken over. Without a server the game goes on with the save of this device.
/// </summary>
public static class StartUp
{
    static readonly LoopLocal<IWaitable?> server = new();
    static readonly LoopLocal<string?> goal = new();
    static readonly LoopLocal<Action?> tellDamage = new();

    /// <summary>The server that is started beside the game, if any. Nothing is asked of it before it stands.</summary>
    public static IWaitable? Server { get => server.Value; set => server.Value = value; }

    /// <summary>The scene to which a developer goes at once, past the title.</summary>
    public static string? Goal { get => goal.Value; set => goal.Value = value; }

    /// <summary>Tells the player that the installed game is damaged. It cannot do so itself any more.</summary>
    public static Action? TellDamage { get => tellDamage.Value; set => tellDamage.Value = value; }

    static UIManager? Screens => UIManager.Instance.Existing();

    public static IEnumerator<Wait> Run()
    {
        SDKIniter.Init();
        Res.instance.Init();
        if (Screens is null && Res.LoadResource<SceneObject>(UIManager.Root) is not null && Screens is null)
        {
            GiveUp("its screens are not whole");
            yield break;
        }

        Screens?.loadingUI.Cover();
        yield return Wait.Frame;
        if (AssetBundleConfig.Instance.UseAssetBundle)
        {
            foreach (var wait in StepsOf(AssetBundleManager.Instance.Init(Screens is null ? null : Screens.loadingUI.setProgressValue)))
                yield return wait;

            if (AssetBundleManager.Instance.latestVersionInfo is null)
                throw new InvalidDataException("The game's content is missing.");

            Res.instance.UnloadAll(true);
        }

        Table.Init();
        UICommonLogic.Instance.Existing()?.Init();
        SystemClock.Init();
        StorageManager.Instance.Init();
        if (Server is not null)
            yield return Wait.For(Server);

        ServerConstManager.Instance.init(static () =>
        {
            GameController.InitDebug();
            FirebaseTool.ReportPredictions();
        });
        GameLoop.Current.Routines.Start(ReadTables());
        var entry = new AccountEntry(isFirst: true);
        foreach (var wait in entry.Steps())
            yield return wait;

        if (!entry.IsRefused)
            Finish(FirstSteps);
    }

    /// <summary>After another account has taken over.</summary>
    public static IEnumerator<Wait> Again()
    {
        StorageManager.Instance.Refresh();
        var entry = new AccountEntry(isFirst: false);
        foreach (var wait in entry.Steps())
            yield return wait;

        if (!entry.IsRefused)
            Finish(StepsOfNewAccount);
    }

    /// <summary>Takes down what belongs to the account that is left, and goes where the next one comes in. What ends with it may lead on into a level: then that is left too.</summary>
    internal static IEnumerator<Wait> Leave()
    {
        do
        {
            yield return Wait.Until(static () => SceneLoadManager.Instance is not { IsChanging: true });
            Screens!.loadingUI.Cover();
            MapManager.ExitMap(isForce: true);
            if (LevelManager.GetInLevelState())
                LevelManager.ExitLevel();

            Screens.DestroyAllUI();
            PopStackManager.Instance.Clear();
            CutsceneManager.StopAll();
        }
        while (SceneLoadManager.Instance.IsChanging);

        QuietDownLoadManager.Instance.Abort();
        SceneLoadManager.Instance.ForceLoadScene(SceneName.Restart);
    }

    /// <summary>Goes one of these ways. When something on it fails, the player hears of it and can try again.</summary>
    internal static IEnumerator<Wait> Insist(Func<IEnumerator<Wait>> way)
    {
        using var steps = way();
        while (GoesOn())
            yield return steps.Current;

        bool GoesOn()
        {
            try
            {
                return steps.MoveNext();
            }
            catch (Exception error)
            {
                Log.Exception(error);
                AskToTryAgain(way);
                return false;
            }
        }
    }

    static void AskToTryAgain(Func<IEnumerator<Wait>> way)
    {
        if (Screens is not { } screens)
        {
            GiveUp("not even its first picture is there");
            return;
        }

        screens.DestroyAllUI();
        screens.clearMaskUI();
        screens.loadingUI.TellProblem(() => GameLoop.Current.Routines.Start(Insist(way)));
    }

    /// <summary>Better no game than a dark window.</summary>
    static void GiveUp(string reason)
    {
        Log.Error($"The game cannot start: {reason}.");
        TellDamage?.Invoke();
        ApplicationHelper.ApplicationQuit();
    }

    static Action[] FirstSteps =>
    [
        ShowTitle,
        ServerDataManager.Init,
        GMManager.Init,
        BeginToCountVisits,
        ActivityManager.Init,
        Purchaser.Init,
        AdManager.Init,
        SpecialEventLogger.Init,
        FirebaseTool.setFCMToken,
        OpenHelpDesk,
        LevelManager.LoadLevelCfg,
        StorageManager.Instance.RefreshAppData,
        DataManager.taskInfo.Refresh,
        GuideMananger.Instance.Init,
        AreaManager.Instance.init,
        StoryManager.Instance.init,
        static () => ChoicePlayer.Instance.init(),
        static () => QuietDownLoadManager.Instance.StartQuietDownload(),
        static () => StorageManager.Account.appID = ParamConfig.Instance.ZQD_AppId_Android,
        AskForMail,
        ExceptionHandling.SetupExceptionHandling,
        GameController.ZQDSetOnlineTimeParams,
        static () => GameLoop.Current.Routines.Start(PrepareVilla()),
        static () => GameLoop.Current.Routines.Start(LittleByLittle(SoundPlay.Preparations())),
        static () => EventDispatcher.TriggerEvent(EventKey.FinishGameInit),
        ActivityManager.Instance.NotificationLogic.CheckSpecialPush,
        static () => GameController.Instance.Existing()?.Inited = true,
    ];

    /// <summary>The queue has to hear of an arrival before all those who have something to announce then.</summary>
    static void BeginToCountVisits() => _ = PopStackManager.Instance;

    static Action[] StepsOfNewAccount =>
    [
        ShowTitle,
        StorageManager.Instance.RefreshAppData,
        FirebaseTool.setFCMToken,
        ZendeskSDKTool.setIdentityJWT,
        DataManager.taskInfo.Refresh,
        ServerDataManager.Refresh,
        LocalActivityManager.Instance.Refresh,
        ActivityManager.Refresh,
        LevelManager.LoadLevelCfg,
        GuideMananger.Instance.Refresh,
        static () => QuietDownLoadManager.Instance.StartQuietDownload(),
        AreaManager.Instance.init,
        StoryManager.Instance.init,
        static () => ChoicePlayer.Instance.init(),
        AskForMail,
        static () => GameLoop.Current.Routines.Start(MapManager.PreloadMainMap()),
        static () => EventDispatcher.TriggerEvent(EventKey.FinishGameInit),
    ];

    /// <summary>One feature that fails must not keep the player from the others.</summary>
    static void Finish(Action[] steps)
    {
        LoginManager.Instance.IsVillaOpen = true;
        foreach (var step in steps)
            GameLoop.Guard(null, step);
    }

    /// <summary>Its music begins at once; from then on one piece gives way to the next.</summary>
    static void ShowTitle()
    {
        const float musicChanges = 1;
        if (Screens is not { } screens)
            return;

        if (Table.Task.GetAll().Count == 0 || screens.ShowUIFrom<UIGameLogin>(UIModuleEnum.UIGameLogin, Const.BasicUIPath) is not { } title)
        {
            GiveUp("its title or its tables cannot be read");
            return;
        }

        SoundPlay.Init();
        SoundPlay.SetBGMusicCrossDuration(0);
        SoundPlay.PlaySFX(Table.Sound.sfx_logo);
        title.ChooseMusic();
        SoundPlay.SetBGMusicCrossDuration(musicChanges);
    }

    /// <summary>While the player looks at the title, and not before it stands still. New content may have come since the tables were read.</summary>
    static IEnumerator<Wait> PrepareVilla()
    {
        TransitionManager.Instance?.Prepare(SceneTransitionData.Usual);
        var isGroundOpen = false;
        new GameInitState().StartInitGame(() => isGroundOpen = true);
        yield return Wait.For(GameLoop.Current.Routines.Start(ReadTables()));
        yield return Wait.Until(() => isGroundOpen && Screens?.GetUI(UIModuleEnum.UIGameLogin) is not { m_CurrentStage: UILifeCircle.ShowBegin });
        yield return Wait.For(GameLoop.Current.Routines.Start(MapManager.PreloadMainMap()));
        if (Goal is not null)
            SceneLoadManager.Instance.LoadScene(Goal);

        // Where nobody looks, nobody waits for a screen.
        if (GameLoop.Current.Pictures.Loading == PictureLoading.Beside)
            GameLoop.Current.Routines.Start(PrepareEvents());
    }

    /// <summary>While the bar of the login fills, so that neither the title nor a screen has to wait for them later.</summary>
    static IEnumerator<Wait> ReadTables() => LittleByLittle([.. Table.All.Select(static table => (Action)table.Init), static () => _ = ConditionManager.Instance.Config]);

    /// <summary>Reads the templates of all events before the player opens the first: they are the largest, and the others take a moment at most.</summary>
    public static IEnumerator<Wait> PrepareEvents()
    {
        var assets = GameLoop.Current.Assets;
        return LittleByLittle([.. assets.PathsOf(AssetKind.Template)
            .Where(static path => path.StartsWith(Const.ActivityUIPath, StringComparison.Ordinal))
            .Select(path => (Action)(() => assets.Get<Template>(path)?.Prepare()))]);
    }

    /// <summary>Takes so short a part of each frame that nobody sees it, and none on the way to another scene.</summary>
    static IEnumerator<Wait> LittleByLittle(Action[] steps)
    {
        const double part = 0.003;
        var start = Stopwatch.GetTimestamp();
        foreach (var step in steps)
        {
            step();
            if (Stopwatch.GetElapsedTime(start).TotalSeconds < part)
                continue;

            do
                yield return Wait.Frame;
            while (SceneLoadManager.Instance is { IsChanging: true });

            start = Stopwatch.GetTimestamp();
        }
    }

    internal static void OpenHelpDesk()
    {
        var settings = ParamConfig.Instance;
        ZendeskSDKTool.initialize(settings.ZendeskAppID, settings.ZendeskClientID, GameConfig.Instance.AddressOf(settings.ZendeskURL));
        ZendeskSDKTool.setIdentityJWT();
    }

    static void AskForMail() => ServerDataManager.serverMailInfo.RequestMail(ActivityManager.Instance.MailLogic.GetAllServerMailId());

    /// <summary>The steps of another routine within one's own, so that its errors are one's own too.</summary>
    internal static IEnumerable<Wait> StepsOf(IEnumerator<Wait> body)
    {
        using (body)
        {
            while (body.MoveNext())
                yield return body.Current;
        }
    }
}
