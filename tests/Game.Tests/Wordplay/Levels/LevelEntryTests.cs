/*
 * Checks how LevelManager turns a request to play into a scene, a level screen and a level number,
 * and what it does when no level is left. The constructor starts the story at level 1, registers
 * PlainPlay as the class behind four level screens and waits on the map. Tests then enter through
 * LevelManager, call Arrive where a scene has to change, and read the outcome from Played. Played
 * casts the current play, so it may only be read while a level with a PlainPlay screen is open.
 */
using Petalwheel.Boot;
using Petalwheel.Events;
using Petalwheel.Tables;
using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Wordplay.Levels;

public sealed class LevelEntryTests : IDisposable
{
    readonly TestGame game = new();

    public LevelEntryTests()
    {
        StorageManager.Instance.Init();
        StorageManager.User.Level = 1;
        // The screens below name this class only as text in their XML, so it has to be registered
        // before one of them is opened.
        game.Loop.Assets.Classes.Add(typeof(PlainPlay));
        game.Loop.Assets.Add("Scenes/Main.xml", """<Scene><Object name="Map"/></Scene>""");
        foreach (var screen in (string[])["UICommonPlay", "UISeriaLLevelsPlay", "UIUpStepPlay", "UIActivityPlay"])
            game.Loop.Assets.Add($"UIs/GameWord/UILevel/{screen}.xml", """<Screen class="PlainPlay"/>""");

        _ = game.Screens;
        SceneLoadManager.Instance.ChangeScene(SceneName.MapScene);
        Arrive();
    }

    static PlainPlay Played => (PlainPlay)LevelManager.CurBasePlay!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_won_level_leads_to_the_next_in_the_same_scene_and_leaving_ends_it()
    {
        var heard = new List<(int, int)>();
        EventDispatcher.AddEventListener(EventKey.MainLevelChange, (old, now) => heard.Add((old, now)));
        LevelManager.EnterGamePlay();
        Arrive();
        Assert.Equal((SceneName.GamePlayScene, "UICommonPlay", 1), (SceneLoadManager.Instance.CurrentSceneName, Played.m_PrefabName, Played.Level));

        // HandleNextLevel moves the count from 1 to 2 and raises the event; NextLevel then opens
        // that level in the scene already loaded, so no Arrive is needed in between.
        LevelManager.HandleNextLevel();
        LevelManager.NextLevel();
        Assert.Equal(2, Played.Level);
        Assert.Equal([(1, 2)], heard);
        Assert.Equal(0, game.Screens.MaskCount);

        SceneLoadManager.Instance.LoadScene(SceneName.MapScene);
        Arrive();
        Assert.Equal((false, ""), (LevelManager.GetInLevelState(), LevelManager.CurLevelMd5));
    }

    [Fact]
    public void Who_has_played_all_levels_of_an_event_reads_that_more_will_come()
    {
        const int pack = (int)ActivityId.PaidCutScene_1, all = 15;
        // Passing level 15 of 15 moves the event's count to 16. Entering then finds nothing to
        // play, so the map stays and a message appears instead.
        LevelManager.SetLevelCount(pack, pack, all, passed: true);
        LevelManager.EnterActivityPlay(pack, pack, 0, PlayType.ACTIVITY);
        game.Run(1);

        Assert.Equal(SceneName.MapScene, SceneLoadManager.Instance.CurrentSceneName);
        game.TurnTo(UIModuleEnum.UISkinShopItemLockTip);
        Assert.Equal(LanguageTool.Get("Thanksgiving_19"), game.TextOf("parentObj/Bg/Message"));
    }

    [Fact]
    public void Some_levels_of_the_story_have_a_screen_of_their_own()
    {
        var (serial, climb) = (RowOf(PlayType.SerialLevel), RowOf(PlayType.UPUP));
        StorageManager.User.Level = serial.Id;
        LevelManager.EnterGamePlay();
        Arrive();
        // The number played comes from the row's LevelGroup, while the row's Id is the place in
        // the story.
        Assert.Equal(("UISeriaLLevelsPlay", serial.LevelGroup[0], serial), (Played.m_PrefabName, Played.Level, Played.CurLevelDifficulty));

        // The play scene is already loaded, so the other screen is there at once and the assertion
        // needs no Arrive.
        StorageManager.User.Level = climb.Id;
        LevelManager.AutoEnterGame();
        Assert.Equal(("UIUpStepPlay", climb), (Played.m_PrefabName, Played.CurLevelDifficulty));
    }

    [Fact]
    public void An_event_counts_its_own_levels_and_ends_with_the_last_one()
    {
        // Row 7 gives the event its level sheet and has to be in the table before the event is
        // entered.
        GMTable.Init("ActivityConfig", """[{"Id": 7, "LevelSheet": "RankLevels"}]""");
        LevelManager.EnterActivityPlay((int)ActivityId.Rank, 7, 0, PlayType.ACTIVITY);
        Arrive();
        Assert.Equal(("UIActivityPlay", 1, new Int2(1, 7)), (Played.m_PrefabName, Played.Level, Played.ActivityId));

        LevelManager.HandleNextLevel();
        // The event moves on to its own level 2 while the story stays at level 1.
        Assert.Equal((2, 1), (LevelManager.GetActivityWillEnterLevel(1, 7), StorageManager.User.Level));

        SceneLoadManager.Instance.LoadScene(SceneName.MapScene);
        Arrive();
        // One past the last level is the value that means everything is played, so this entry is
        // refused and Arrive ends with the map still current.
        StorageManager.User.ActivityLevel[7] = LevelManager.GetMaxLevel(1, 7) + 1;
        LevelManager.EnterActivityPlay((int)ActivityId.Rank, 7, 0, PlayType.ACTIVITY);
        Arrive();
        Assert.Equal(SceneName.MapScene, SceneLoadManager.Instance.CurrentSceneName);
    }

    [Fact]
    public void After_the_last_level_the_player_is_led_to_other_levels_and_stays_at_home_when_one_does_not_open()
    {
        StorageManager.User.Level = LevelManager.GetMaxLevel(0, 0) + 1;
        // The two calls run from left to right: the first try of the day shows the message, the
        // second does not. Moving the clock by a day brings it back.
        Assert.Equal([true, false], new[] { IsTold(), IsTold() });
        Assert.Equal((SceneName.MapScene, true), (SceneLoadManager.Instance.CurrentSceneName, game.Screens.IsUIVisible(UIModuleEnum.UIDailyPuzzleCalendar)));
        game.DeviceTime += TimeSpan.FromDays(1);
        Assert.True(IsTold());

        var (riddles, board) = (ActivityManager.Instance.DailyChallengeActivity, ActivityManager.Instance.RankActivityLogic);
        EventRehearsal.Begin(ActivityManager.Instance.KeyChallengeActivityLogic);
        EventRehearsal.Begin(riddles);
        EventRehearsal.Begin(board);
        LevelManager.EnterGamePlay();
        game.Run(1);
        Assert.Equal(board.ID, ((UIActivityEntry)game.Screens.GetUI(nameof(UIActivityEntry))!).CurShowId);

        // With the board's levels used up, LevelsLeft falls to 0 and WithMostLevels picks the
        // riddles instead.
        StorageManager.User.ActivityLevel[board.ID] = LevelManager.GetMaxLevel(board.TypeID, board.ID) + 1;
        Assert.Equal((0, riddles), (board.LevelsLeft, ActivityManager.Instance.WithMostLevels));
        game.Screens.ClearUIStack();

        StorageManager.User.Level = 1;
        // A bare panel names no play class, so opening the level has to fail. Both messages are
        // announced before the attempt, and the player must end on the map and not be left inside
        // a level.
        game.Loop.Assets.Add("UIs/GameWord/UILevel/UICommonPlay.xml", "<Panel/>");
        game.Expect("UICommonPlay is no screen");
        game.Expect("There is no level to play");
        LevelManager.EnterGamePlay();
        Arrive();
        game.RunUntil(() => SceneLoadManager.Instance.CurrentSceneName == SceneName.MapScene, "the way home");
        Assert.False(LevelManager.GetInLevelState());

        // Looks for the message after one second, then runs five more so that it is gone before
        // the next call; a message left standing would be counted as a new one.
        bool IsTold()
        {
            LevelManager.EnterGamePlay();
            game.Run(1);
            var isTold = game.Screens.IsUIVisible(UIModuleEnum.UISkinShopItemLockTip);
            game.Run(5);
            return isTold;
        }
    }

    /// <summary>
    /// Gives the first row of that kind in table order. If the table had none, the null would only
    /// show at the caller, when it reads the row's Id.
    /// </summary>
    static TableLevelDegree RowOf(PlayType kind) => Table.LevelDegree.GetAll().Find(row => row.Difficulty.field1 == (int)kind)!;

    /// <summary>
    /// Runs the game until no scene change is under way, which also holds when an entry was refused
    /// and the map stayed.
    /// </summary>
    void Arrive() => game.RunUntil(() => !SceneLoadManager.Instance.IsChanging, "the scene");

    /// <summary>Notes what it was given.</summary>
    public sealed class PlainPlay : BaseUI, IBasePlay
    {
        public int Level { get; private set; }
        public Int2 ActivityId { get; set; } = new(0, 0);
        public bool IsShowReplay { get; set; }
        public TableLevelDegree? CurLevelDifficulty { get; set; }
        public Dictionary<string, string> BIAction { get; set; } = [];
        public Action? GameWinDicClick { get; set; }

        /// <summary>
        /// Reads the level from the layout that LevelManager has loaded, so that data must be in
        /// place before the screen starts. Tests thereby see which layout was really chosen.
        /// </summary>
        public void Startup() => Level = GetCurLevel();
        public int GetCurLevel() => LevelManager.CurLevelData.levelLayout.level;
        public bool CheckAnswer(string answer, List<PanLetter>? selectLetterList = null) => false;

        /// <summary>
        /// Leaves nothing behind and changes no scene, so tests with this screen go home through
        /// SceneLoadManager.
        /// </summary>
        public void ExitLevel()
        {
        }

        public void AutoPlay()
        {
        }

        public void Release()
        {
        }

        public void Replay()
        {
        }

        public void OpenHelp()
        {
        }
    }
}
