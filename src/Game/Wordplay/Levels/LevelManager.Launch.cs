namespace Petalwheel.Wordplay;

// From the level's scene to the screen on which the level is played.
public static partial class LevelManager
{
    const string CollectPlay = "UISpaciousMainCollectPlay", SerialPlay = "UISeriaLLevelsPlay";
    const int CollectKind = 1;

    /// <summary>On which ordinary levels of the story are played.</summary>
    public static string StoryScreen { get => Now.StoryScreen; set => Now.StoryScreen = value; }

    /// <summary>The scene is there. Begins what was asked for: the way of playing, and in an event its kind, its number and the player's score.</summary>
    public static void InitGame(params object?[] objs)
    {
        PopStackManager.Instance.Clear();
        CalmVisit.BeginLevel();
        LoadBonusWords();
        SceneLoadManager.EnterGamePlay();
        SoundPlay.PlayMusic(TakeMusic());
        if (objs is not [PlayType type, ..])
        {
            Log.Error("error level data");
            return;
        }

        if (objs.Length == 4)
            CurScore = objs[3] as int? ?? 0;

        (CurBasePlay as BaseUI).Existing()?.Hide(true);
        Now.Screen = null;
        ForgetLevelRes();
        type = type == PlayType.COMMON ? GetChildTye() : type;
        switch (type)
        {
            case PlayType.COMMON: LaunchCommonGame(); break;
            case PlayType.SerialLevel: LaunchSerialLevelGame(); break;
            case PlayType.UPUP: LaunchUpGame(); break;
            case PlayType.ACTIVITY: LaunchActivityGame((int)objs[1]!, (int)objs[2]!); break;
            case PlayType.PalettePlay: LaunchPaletteGame((int)objs[1]!, (int)objs[2]!); break;
            case PlayType.Null or PlayType.DAILY_PUZZLE: break;
            default: throw new ArgumentOutOfRangeException(nameof(objs), $"game type error {(int)type}");
        }

        AdManager.PreloadAd();
    }

    /// <summary>The next level of the story or of the event, in the same scene.</summary>
    public static void NextLevel() => InitGame(IsInEvent ? playType : PlayType.COMMON, (int)CurActivityId.Kind, CurActivityId.Run);

    /// <summary>The same after a level that solved itself.</summary>
    public static void AutoEnterGame()
    {
        UnLoadLevel();
        if (IsInEvent)
            InitGame(PlayType.ACTIVITY, (int)CurActivityId.Kind, CurActivityId.Run);
        else
            InitGame(PlayType.COMMON);
    }

    /// <summary>How the next level of the story is played.</summary>
    public static PlayType GetChildTye()
    {
        curLevel = Player.Level;
        return Table.LevelDegree.Get(curLevel)?.Difficulty.field1 switch
        {
            (int)PlayType.SerialLevel when HasScreen(SerialPlay) => PlayType.SerialLevel,
            (int)PlayType.UPUP when HasScreen(UIModuleEnum.UIUpStepPlay) => PlayType.UPUP,
            _ => PlayType.COMMON,
        };
    }

    /// <summary>The screen that the event of this level has chosen for a purpose: 0 to play, 1 to have won. Empty when it has none.</summary>
    public static string GetPlayUIName(int index)
    {
        var screens = CurActivityId.Kind switch
        {
            ActivityId.PaidCutScene_1 => Table.PaidCutSceneConfig.Get(CurActivityId.Run - PaidStories)?.LevelUI,
            ActivityId.PaidCutScene_2 => Table.PaidCutSceneConfig.Get(PaidCutscene_2)?.LevelUI,
            _ => GMTable.ActivityConfig.Get(CurActivityId.Run)?.LevelUI,
        };
        return screens?.ElementAtOrDefault(index) ?? "";
    }

    /// <summary>Shows what a won level has paid, on the event's own screen if it has one.</summary>
    public static void ShowWin(List<Goods> reward, List<Goods> extra)
    {
        var own = GetPlayUIName(1);
        var screen = own == "" ? GameWinNew.Open(reward, extra) : UIManager.Instance.ShowUI(own, reward, extra);

        if (screen is null)
            SceneLoadManager.Instance.LoadScene(SceneName.MapScene);
    }

    /// <summary>Loads the pictures in which a level differs from others.</summary>
    public static void LoadLevelRes(int id, string folder)
    {
        foreach (var (key, file) in Table.LevelResource.Get(id)?.LevelResurces ?? [])
        {
            if (!Now.Sprites.ContainsKey(key) && Res.LoadResource<Sprite>(folder + file) is { } sprite)
                Now.Sprites[key] = sprite;
        }
    }

    /// <summary>One run of an event may look like no other; the rest look as their kind does, whose row has its number below 0.</summary>
    static void LoadEventRes(int type, int id)
    {
        var folder = $"Texture/Activity/{(ActivityId)type}/";
        LoadLevelRes(id * 100, folder);
        LoadLevelRes(-type, folder);
    }

    static void ForgetLevelRes()
    {
        foreach (var sprite in Now.Sprites.Values)
            Res.Recycle(sprite);

        Now.Sprites.Clear();
    }

    /// <summary>Levels take their pieces in turn, and each goes on where an earlier level has left it.</summary>
    static string TakeMusic() => (Now.MusicTaken++ % 4) switch
    {
        0 => Table.Sound.BGM_play1,
        1 => Table.Sound.BGM_play2,
        2 => Table.Sound.BGM_play3,
        _ => Table.Sound.BGM_play4,
    };

    /// <summary>Puts the level's own picture there, if it has one.</summary>
    public static void SetSprite(Picture? picture, string key)
    {
        if (picture.Exists() && Now.Sprites.TryGetValue(key, out var sprite))
            picture.Sprite = sprite;
    }

    /// <inheritdoc cref="SetSprite(Picture, string)"/>
    public static void SetSprite(ref Sprite? slot, string key) => slot = Now.Sprites.GetValueOrDefault(key) ?? slot;

    /// <summary>The puzzle of the day, played in the villa's scene.</summary>
    public static void StartDailyGame()
    {
        SceneLoadManager.EnterGamePlay();
        ForgetLevelRes();
        SoundPlay.PlayMusic(Table.Sound.BGM_play_daily);
        LoadDailyLevelData();
        CurActivityId = story;
        Launch(Open(UIModuleEnum.DailyPuzzlePlay), story);
    }

    /// <summary>Back to the villa, which has stood behind the puzzle.</summary>
    public static void LeaveDailyGame()
    {
        playType = PlayType.Null;
        Player.ClearUncludeCurrency();
        UIManager.Instance.HideUI(CurBasePlay as BaseUI, immediately: true);
        MapManager.PlayMusic();
    }

    /// <summary>An ordinary level, or one in which things are gathered. A kind for which there is no screen is played as an ordinary one.</summary>
    static void LaunchCommonGame()
    {
        curLevel = Player.Level;
        var row = Table.LevelDegree.Get(curLevel);
        if (row is not null)
            LoadLevelRes(row.Difficulty.field1 * 100 + row.Difficulty.field2, "Texture/Base/LevelHard/");

        if (row?.Difficulty.field1 == CollectKind && HasScreen(CollectPlay))
        {
            LoadSpaciousLevel(row);
            Launch(Open(CollectPlay), story, row);
            return;
        }

        if (row is { Difficulty.field1: not 0 })
            Log.Warning($"Level {curLevel} is of kind {row.Difficulty.field1}, which has no screen: it is played as an ordinary one");

        LoadMainLevelData(curLevel);
        Launch(Open(StoryScreen), story, row?.Difficulty.field1 == 0 ? row : null);
    }

    /// <summary>Several boards, one after the other.</summary>
    static void LaunchSerialLevelGame()
    {
        (curLevel, playType) = (Player.Level, PlayType.SerialLevel);
        var progress = MainSerialLevelsStorage;
        if (progress.BindMainLevel != curLevel)
            progress.Reset();

        var row = Table.LevelDegree.Get(curLevel)!;
        progress.CurLevelID = progress.GetSerialLevelCurRoundId() is > 0 and var round ? round : row.LevelGroup[0];
        progress.BindMainLevel = curLevel;
        if (Config?.GetLevelDetail(row.WordSheet, progress.CurLevelID) is { } detail)
            SetCurLevelAward(detail);

        Launch(Open(SerialPlay), story, row);
    }

    /// <summary>Words that climb. The screen finds its level itself.</summary>
    static void LaunchUpGame()
    {
        playType = PlayType.UPUP;
        Launch(Open(UIModuleEnum.UIUpStepPlay), story, Table.LevelDegree.Get(Player.Level));
    }

    static void LaunchActivityGame(int type, int id)
    {
        PopStackManager.Instance.Resume();
        LoadActivityLevelData(LoadLevel(type, id));
        var key = new Int2(type, GetActyID(type, id));
        if (type != (int)ActivityId.DailyChallenge)
            LoadEventRes(type, key.field2);

        var name = type == (int)ActivityId.DailyChallenge ? "" : GetPlayUIName(0);
        Launch((name == "" ? null : UIManager.Instance.ShowUI<IBasePlay>(name)) ?? Open(UIModuleEnum.UIActivityPlay), key);
    }

    static void LaunchPaletteGame(int type, int id)
    {
        (CurActivityId, playType, curLevel) = (new Int2(type, id), PlayType.PalettePlay, LoadLevel(type, id));
        Launch(UIManager.Instance.ShowUI<IBasePlay>(GetPlayUIName(0)), CurActivityId);
    }

    static IBasePlay? Open(string screen) => UIManager.Instance.ShowUIFrom<IBasePlay>(screen, Const.LevelUIPath);

    static bool HasScreen(string screen) => GameLoop.Current.Assets.Has(AssetKind.Template, Const.LevelUIPath + screen);

    static void Launch(IBasePlay? screen, Int2 activity, TableLevelDegree? difficulty = null)
    {
        Now.Screen = screen;
        if (screen is null)
            return;

        (screen.ActivityId, screen.CurLevelDifficulty) = (activity, difficulty);
        screen.Startup();
    }
}
