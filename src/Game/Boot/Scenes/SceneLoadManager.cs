namespace Petalwheel.Boot;

/// <summary>
/// Leads from one scene to the next: covers the screen, takes the old scene down, brings the new one up, and uncovers it as soon as all its pictures are there.
/// </summary>
public sealed class SceneLoadManager : S_MonoSingleton<SceneLoadManager>
{
    /// <summary>Whoever waits longer is told what for.</summary>
    const double Patience = 0.8;
    const int RoomsLoaded = 30;
    const string UsualSkin = "interludeUsual_normal";

    static readonly Dictionary<string, SceneTransitionData> transitions = new SceneTransitionData[]
    {
        new(SceneName.Login, SceneName.MapScene),
        new(SceneName.MapScene, SceneName.GamePlayScene, "logo_open"),
        new(SceneName.GamePlayScene, SceneName.MapScene),
        new(SceneName.MapScene, SceneName.MapScene),
        new(SceneName.Restart, SceneName.MapScene),
        new(SceneName.MapScene, SceneName.Restart),
    }.ToDictionary(transition => transition.TransitionDataKey);

    [NotCopied] readonly Queue<Action> whenOpen = [];
    string skin = UsualSkin;

    public string CurrentSceneName { get; private set; } = SceneName.Login;

    /// <summary>The one that is being left, or was left last.</summary>
    public string LastSceneName { get; private set; } = SceneName.Login;

    /// <summary>How often the player came into the villa.</summary>
    public int m_EnterMapSceneCount { get; private set; }

    /// <summary>Until the new scene lies open before the player, who can touch nothing meanwhile.</summary>
    public bool IsChanging { get; private set; }

    /// <summary>Testers have the villa for themselves: nothing of the player's story happens there.</summary>
    public bool isInTestScene => CurrentSceneName is SceneName.TestScene or SceneName.SkinCameras or SceneName.SuitPreview;

    /// <summary>The scene that stands now. During a change it is still the old one.</summary>
    public static string GetActiveSceneName() => GameLoop.Current.Scenes.Current.Name;

    /// <summary>A level begins: while the player spells, more of the game is downloaded and the mail comes.</summary>
    public static void EnterGamePlay()
    {
        QuietDownLoadManager.Instance.StartQuietDownload();
        ServerDataManager.serverMailInfo.RequestMail(ActivityManager.Instance.MailLogic.GetAllServerMailId());
    }

    /// <summary>Goes to a scene, unless the player is there.</summary>
    public void LoadScene(string name)
    {
        if (name != CurrentSceneName || isInTestScene)
            ForceLoadScene(name);
    }

    /// <summary>Goes to a scene, or makes the present one anew.</summary>
    public void ForceLoadScene(string name) => ChangeScene(name);

    /// <summary>Goes to a scene and hands it something. While one change runs there is no other.</summary>
    public void ChangeScene(string name, params object?[] objs)
    {
        if (IsChanging || !Loop.Assets.Has(AssetKind.Template, "Scenes/" + name))
        {
            Log.Error(IsChanging ? $"Scene {name} was asked for during another change." : $"There is no scene {name}.");
            return;
        }

        IsChanging = true;
        Run(Change(name, objs));
    }

    /// <summary>The next board of an event comes within the scene, behind the cover of the first one.</summary>
    public void ChangeBoard(Action next)
    {
        if (IsChanging)
            return;

        IsChanging = true;
        Run(Cover(transitions[SceneTransitionData.KeyOf(SceneName.MapScene, SceneName.GamePlayScene)], Steps()));

        IEnumerator<Wait> Steps()
        {
            next();
            yield break;
        }
    }

    /// <summary>Does something at once, or, while a scene is still covered, when the player sees all of it.</summary>
    public static void WhenOpen(Action action)
    {
        if (Instance is not { IsChanging: true } scenes)
            action();
        else if (!scenes.whenOpen.Contains(action))
            scenes.whenOpen.Enqueue(action);
    }

    IEnumerator<Wait> Change(string target, object?[] objs)
    {
        LastSceneName = CurrentSceneName;
        var transition = transitions.GetValueOrDefault(SceneTransitionData.KeyOf(CurrentSceneName, target));
        if (target == SceneName.GamePlayScene && objs.Length > 0)
        {
            SetTransitonAnimName(objs);
            TransitionManager.Instance.Title = TitleOf(objs);
        }
        else if (target == SceneName.Restart && transition is null)
        {
            m_EnterMapSceneCount = 0;
        }

        GameEvents.LoadingEvents.StartLoadingSceneEvent.SafeInvoke(target);
        return Cover(transition, Exchange(target, objs), target == SceneName.MapScene ? MapManager.ExpectPlayer : null);
    }

    /// <summary>Whatever fails behind the cover, the player gets out of it.</summary>
    /// <param name="meanwhile">Asks for pictures while the cover closes. Its own come first.</param>
    IEnumerator<Wait> Cover(SceneTransitionData? transition, IEnumerator<Wait> change, Action? meanwhile = null)
    {
        var (screens, cover, begin) = (UIManager.Instance, TransitionManager.Instance, Clocks.Real);
        screens.MaskUI(true, nameof(SceneLoadManager));

        // A tester who has stopped the time could never start it again from behind the cover.
        Clocks.Scale = Clocks.Scale > 0 ? Clocks.Scale : 1;
        try
        {
            yield return Wait.Frame;
            if (transition is not null)
                cover.PlayTransition(transition.OnBeforeEnterSceneAnimationPrefab, transition.OnBeforeEnterSceneAnimationName, null, false, skin);

            yield return Wait.Frame;
            meanwhile?.Invoke();
            yield return Wait.Until(cover.IsFinishPlaying);
            var work = Loop.Routines.Start(change);
            while (!work.IsDone)
                yield return Wait.Frame;

            if (Loop.Pictures.Loading == PictureLoading.Beside)
            {
                foreach (var wait in AwaitPictures(begin))
                    yield return wait;
            }

            if (transition is not null)
                cover.PlayTransition(transition.OnAfterEnterSceneAnimationPrefab, transition.OnAfterEnterSceneAnimationName, null, true, skin);

            yield return Wait.Until(cover.IsFinishPlaying);
        }
        finally
        {
            IsChanging = false;
            screens.Existing()?.MaskUI(false, nameof(SceneLoadManager));
        }

        if (CurrentSceneName == SceneName.MapScene)
            skin = UsualSkin;

        while (!IsChanging && whenOpen.TryDequeue(out var action))
            GameLoop.Guard(this, action);
    }

    /// <summary>Time stands still in the new scene until there is something to see of it.</summary>
    IEnumerable<Wait> AwaitPictures(double begin)
    {
        var (pictures, loading, speed) = (Loop.Pictures, UIManager.Instance.loadingUI, Clocks.Scale);
        (pictures.IsInHurry, Clocks.Scale) = (true, 0);
        try
        {
            // Drawn once, everything has asked for what it shows.
            yield return Wait.Frame;
            yield return Wait.Frame;

            pictures.LeaveOld();
            for (var most = pictures.OnTheirWay; pictures.OnTheirWay > 0; most = Math.Max(most, pictures.OnTheirWay))
            {
                if (Clocks.Real - begin > Patience && CurrentSceneName == SceneName.MapScene)
                {
                    loading.ShowProgress(LanguageTool.Get("Progress_LoadMap"), 1 - 0.8f * pictures.OnTheirWay / most);
                    TableBI.Progress(RoomsLoaded, most - pictures.OnTheirWay, most);
                }

                yield return Wait.Frame;
            }

            Pictures.ClearUp();
        }
        finally
        {
            (pictures.IsInHurry, Clocks.Scale) = (false, speed);
            loading.Uncover();
        }
    }

    IEnumerator<Wait> Exchange(string target, object?[] objs)
    {
        UIManager.Instance.DestroyAllUI();
        OwnerOf(CurrentSceneName)?.Leave(target);
        Res.instance.Release();
        if (Loop.Scenes.Find(target) is null || target != SceneName.MapScene)
        {
            Loop.Scenes.Unload(target);
            yield return Wait.For(Loop.Scenes.Load(target, SceneMode.Added));
        }

        Enter(target, objs);
    }

    void Enter(string name, object?[] objs)
    {
        if (CurrentSceneName != SceneName.MapScene && CurrentSceneName != name)
            Loop.Scenes.Unload(CurrentSceneName);

        EventDispatcher.TriggerEvent(EventKey.SceneUnload, CurrentSceneName);
        Loop.Scenes.Current = Loop.Scenes.Find(name)!;
        CurrentSceneName = name;
        OwnerOf(name)?.Enter(objs);
        if (name == SceneName.MapScene)
            EnterMapScene();
    }

    /// <summary>The player is home.</summary>
    void EnterMapScene()
    {
        WhenOpen(TellReturnedStars);
        m_EnterMapSceneCount++;
    }

    IGameScene? OwnerOf(string scene) => Loop.Scenes.Find(scene)?.Roots.Select(static root => root.Get<IGameScene>()).FirstOrDefault(static owner => owner is not null);

    /// <summary>Stars that came back because tasks were reset are told once.</summary>
    static void TellReturnedStars()
    {
        var screens = UIManager.Instance;
        foreach (var stars in (int[])[screens.returnedStars, screens.returnFountainStars])
        {
            if (stars > 0)
                UIConfirmTips.Tell(string.Format(LanguageTool.Get("Reset01"), stars));
        }

        (screens.returnedStars, screens.returnFountainStars) = (0, 0);
    }

    /// <summary>Hard levels and those of a story announce themselves in the colours of the cover.</summary>
    void SetTransitonAnimName(object?[] objs) => skin = objs switch
    {
        [PlayType.COMMON, ..] => Table.LevelDegree.Get(DataManager.userInfo.Level)?.Difficulty.field2 switch
        {
            1 => "interludeUsual_hard",
            2 => "interludeUsual_expert",
            4 => "xingxing",
            5 => "yunti",
            _ => UsualSkin,
        },
        [PlayType.ACTIVITY, (int)ActivityId.PaidCutScene_1, ..] => SkinOfStory(0),
        [PlayType.ACTIVITY, (int)ActivityId.PaidCutScene_2, ..] => SkinOfStory(1),
        [PlayType.ACTIVITY or PlayType.PalettePlay, _, int id, ..] when GMTable.ActivityConfig.Get(id)?.TransitionAnim is { Length: > 0 } own => own,
        _ => UsualSkin,
    };

    /// <summary>What comes, in the player's words: the level of the story, or the event.</summary>
    static string TitleOf(object?[] objs) => objs switch
    {
        [PlayType.COMMON, ..] => string.Format(LanguageTool.Get("Main_Level"), DataManager.userInfo.Level),
        [_, _, int id, ..] when GMTable.ActivityConfig.Get(id)?.Title is { Length: > 0 } title => LanguageTool.Get(title),
        _ => "",
    };

    static string SkinOfStory(int row) => Table.PaidCutSceneConfig.GetAll().ElementAtOrDefault(row)?.TransitionAnim is { Length: > 0 } own ? own : "PaidCutscene_1";
}
