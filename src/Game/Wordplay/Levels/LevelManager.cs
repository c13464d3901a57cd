using Petalwheel.DevTools;

namespace Petalwheel.Wordplay;

/// <summary>
/// Leads into levels and out of them, in the villa's own story and in every event: decides whether one may be entered, opens the screen on which it is
/// played, and counts it when it is won. What the level is made of and pays is asked here too.
/// </summary>
public static partial class LevelManager
{
    /// <summary>The row of the paid stories to which the second kind of them belongs.</summary>
    public const int PaidCutscene_2 = 501;

    const string EndTold = "StoryLevels_EndTold";

    static readonly Int2 story = new(0, 0);
    static readonly LoopLocal<State> state = new(static () => new State());

    /// <summary>The event whose level is played or was played last: its kind and its number. (0, 0) is the villa's own story.</summary>
    public static Int2 CurActivityId { get => Now.Activity; set => Now.Activity = value; }

    /// <summary>The same of the level that was left last.</summary>
    public static Int2 LastActivityId => Now.LastActivity;

    /// <summary>Null outside of levels.</summary>
    public static PlayType playType { get => Now.PlayType; set => Now.PlayType = value; }

    /// <summary>The number of the level that is played.</summary>
    public static int curLevel { get => Now.Level; private set => Now.Level = value; }

    /// <summary>The same as players count it.</summary>
    public static int ShownLevel => CurActivityId.Kind switch
    {
        ActivityId.TimeLimitedLevel => curLevel / TimeLimitedLevelLogic.BoardsPerLevel,
        ActivityId.DailyChallenge => ActivityManager.Instance.DailyChallengeActivity.NumberOf(curLevel),
        _ => curLevel,
    };

    /// <summary>On the calendar of riddles a level is called a riddle.</summary>
    public static bool IsRiddle => CurActivityId.Kind == ActivityId.DailyChallenge;

    /// <summary>What the player has reached in a tournament; it decides how hard the level is.</summary>
    public static int CurScore { get => Now.Score; internal set => Now.Score = value; }

    public static IBasePlay? CurBasePlay => Now.Screen;

    /// <summary>For developers: boards solve themselves.</summary>
    public static bool autoRunLevel { get => Now.SolvesItself; set => Now.SolvesItself = value; }

    static State Now => state.Value;
    static UserInfo Player => DataManager.userInfo;
    static StorageUserInfo Save => StorageManager.User;
    public static bool IsInEvent => CurActivityId.Kind != ActivityId.Null;

    public static bool GetInLevelState() => playType != PlayType.Null;

    /// <summary>Where players go on who have won every level of the story, and what leads there: most levels first, then the puzzle of the day.</summary>
    public static (string Name, Action Open) Elsewhere =>
        ActivityManager.Instance.WithMostLevels is { } activity ? ($"{LanguageTool.Get(activity.Title)}\n{string.Format(LanguageTool.Get("Main_Elsewhere"), activity.LevelsLeft)}", activity.Show)
        : !DailyTodayComplete() ? (LanguageTool.Get("Main_Puzzle"), static () => UIManager.Instance.ShowUI(UIModuleEnum.UIDailyPuzzleCalendar))
        : (LanguageTool.Get("Main_Events"), static () => UIManager.Instance.ShowUI(nameof(UIAllActivities)));

    /// <summary>
    /// Goes to the next level of the story, or where there is something to play when it has none left. False when no level begins; perhaps its boards
    /// are still to be fetched.
    /// </summary>
    public static bool EnterGamePlay()
    {
        ClickBI(0, 0);
        if (CompleteAllLevel())
        {
            UIManager.Instance.ClearUIStack();
            Elsewhere.Open();
            TellOfEnd();
            return false;
        }

        if (!QuietDownLoadManager.Instance.IsHereOrComes($"{DownloadKey.LEVEL}{DataManager.levelInfo.Next}"))
            return false;

        Enter(story, PlayType.COMMON);
        return true;
    }

    /// <summary>The same in an event.</summary>
    public static void EnterActivityPlay(int activityTypeId, int id, int score, PlayType type)
    {
        ClickBI(activityTypeId, id);
        CurScore = score;
        var (level, highest) = (GetActivityWillEnterLevel(activityTypeId, id), GetMaxLevel(activityTypeId, id));
        if (activityTypeId == (int)ActivityId.TimeLimitedLevel)
            (level, highest) = (level / TimeLimitedLevelLogic.BoardsPerLevel, ActivityManager.Instance.TimeLimitedLevelLogic.CountLevels(highest));

        if (level > highest)
        {
            Refuse();
            DebugUtil.LogWarning($"activityID: {activityTypeId}->{level}/{highest}");
            return;
        }

        Enter(new Int2(activityTypeId, GetActyID(activityTypeId, id)), type, activityTypeId, id);
    }

    /// <summary>Whether the story has no further level for now.</summary>
    public static bool CompleteAllLevel()
    {
        if (Config is not null)
            return IsLimitLevel(out _);

        Log.Error("level load error");
        return true;
    }

    /// <summary>Whether the player has come to the end of what can be played, and where that is. The server may hold all players at a level for a time.</summary>
    public static bool IsLimitLevel(out int highest)
    {
        var (max, level) = (GetMaxLevel(0, 0), Player.Level);
        var limit = SROptions.Current.SkipLevel ? null : LimitNow(level);
        highest = Math.Min(limit?.LimitLevel ?? max, max);
        return highest < level;
    }

    /// <summary>Enough levels of the story are left for an event that lives on them to begin.</summary>
    public static bool HasLevelsAhead(int count) => !IsLimitLevel(out var highest) && Player.Level + count <= highest;

    /// <summary>The level that is played brings forward what lives on the story: one of its own, or any when it has none left.</summary>
    public static bool CountsAsStory => !IsInEvent || CompleteAllLevel();

    /// <summary>The number under which the save keeps an event. Some have only one for all their runs.</summary>
    public static int GetActyID(int type, int id) => (ActivityId)type is ActivityId.Null or ActivityId.Halloween or ActivityId.Trade ? 0 : id;

    /// <summary>Once for each level won: the next one is open, and all who wait for it hear so. It is written down before anything of the win is seen.</summary>
    public static void HandleNextLevel()
    {
        if (IsInEvent)
        {
            HandleNextLevel(CurLevelData.levelLayout.level, Reward);
            return;
        }

        var old = Player.Level++;
        LevelGift.Give(old);
        EventDispatcher.TriggerEvent(EventKey.MainLevelChange, old, Player.Level);
        StorageManager.Instance.SaveToLocal(null);
    }

    /// <summary>The same in an event whose levels are not on the board of crossing words.</summary>
    public static void HandleNextLevel(int won, List<Goods> reward)
    {
        var key = CurActivityId.Run;
        Save.ActivityLevel[key]++;
        EventDispatcher.TriggerEvent(EventKey.ActyLevelChange, key, won, Save.ActivityLevel[key], reward);
        StorageManager.Instance.SaveToLocal(null);
    }

    /// <summary>The level's scene is taken down.</summary>
    public static void UnLoadLevel()
    {
        ForgetLevelRes();
        Now.LastActivity = CurActivityId;
        CurBasePlay?.Release();
        PlayEffectManager.Release();
        (Now.Md5, IsFinishExtraAward, playType) = ("", false, PlayType.Null);
    }

    /// <summary>The player leaves a level unsolved. What is found of it waits in the save.</summary>
    /// <param name="place">Under which number its mistakes and its time are kept.</param>
    public static void Leave(int place, int level, string hardLevel, Action goHome)
    {
        TableBI.LevelByActivity(place, 2, level, 0, [], hardLevel);
        LevelStat.QuitLevelStat();
        Player.ClearUncludeCurrency();
        goHome();
        playType = PlayType.Null;
    }

    public static void GoHome() => SceneLoadManager.Instance.LoadScene(SceneName.MapScene);

    /// <summary>The game begins anew from inside a level. What is half solved belongs to its account's save and waits there.</summary>
    public static void ExitLevel()
    {
        LevelStat.ClearStatData();
        Player.ClearUncludeCurrency();
        playType = PlayType.Null;
    }

    /// <summary>Reports that the player wants to play.</summary>
    public static void ClickBI(int type, int id)
    {
        var level = GetActivityWillEnterLevel(type, id);
        var hard = type == 0 && Table.LevelDegree.Get(level) is { } row ? $"{row.WordSheet}_{MainCollectStorage.CurLevelID}" : "";
        TableBI.LevelByActivity(GetActyID(type, id) == 0 ? type : id, 0, level, 0, [], hard);
    }

    static void Enter(Int2 activity, PlayType type, params object?[] more)
    {
        CurActivityId = activity;
        SoundPlay.PlaySFX(Table.Sound.sfx_entergame);
        SoundPlay.PlaySFX(Table.Sound.sfx_transition);
        SceneLoadManager.Instance.ChangeScene(SceneName.GamePlayScene, [type, .. more]);
    }

    /// <summary>There is no level left to play.</summary>
    internal static void Refuse() => UISkinShopItemLockTip.Say(LanguageTool.Get("Thanksgiving_19"), isLocked: false);

    /// <summary>The same about the story, once a day: its button leads elsewhere by then.</summary>
    static void TellOfEnd()
    {
        if (SystemClock.Instance.SameDay(Save.CDRecord.GetValueOrDefault(EndTold), SystemClock.Now))
            return;

        Save.CDRecord[EndTold] = SystemClock.Now;
        Refuse();
    }

    /// <summary>The row that holds now. Before the server has told its time it is the one that the player is about to reach.</summary>
    static GMTableLimitLevelConfig? LimitNow(int level)
    {
        var rows = GMTable.LimitLevelConfig.GetAll();
        return SystemClock.ServerTime >= OldestLikelyTime
            ? rows.OrderBy(static row => row.ServerTime).FirstOrDefault(static row => row.ServerTime > SystemClock.ServerTime)
            : rows.Find(row => row.LimitLevel >= level - 1);
    }

    /// <summary>What the running game knows of its levels.</summary>
    sealed class State
    {
        public Int2 Activity = story, LastActivity = story;
        public PlayType PlayType;
        public int Level, Score;
        public IBasePlay? Screen;
        public string StoryScreen = UIModuleEnum.CommonPlay;

        /// <summary>How many levels have had their music.</summary>
        public int MusicTaken;
        public bool SolvesItself;

        public LevelConfig? Config;
        public LevelDetail? Detail;
        public string Md5 = "";
        public ComboAward? Combo;
        public bool IsComboWon;

        /// <summary>The pictures in which the present level differs from others.</summary>
        public readonly Dictionary<string, Sprite> Sprites = [];
        public readonly HashSet<string> ExtraWordsList = [];
    }
}
