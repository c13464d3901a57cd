/*
 * Checks the ladder of timed levels: hourglasses, the clock, gifts and best times. The constructor
 * begins the event and hands out the day's three hourglasses. Enter goes the player's way, through
 * the confirming screen into the level, and so spends one; Win only raises the event of a solved
 * level. Tests of the clock run the game for known spans and read the number on the screen, with a
 * second or two of tolerance. Times are stored in milliseconds, while Run counts seconds.
 */
using Petalwheel.Boot;
using Petalwheel.Events;
using Petalwheel.Tables;
using Petalwheel.Tasks;
using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Events;

public sealed class TimedLevelTests : IDisposable
{
    const string Failed = UIModuleEnum.UIGameFailedTimeLimited;

    readonly TestGame game = new();

    public TimedLevelTests()
    {
        StorageManager.Instance.Init();
        game.Loop.Assets.Add("Scenes/Main.xml", """<Scene><Object name="Map"/></Scene>""");
        _ = game.Screens;
        EventRehearsal.Begin(Ladder);
        // Must follow Begin; this call fills the hourglasses up to the three from which the tests
        // count down.
        Ladder.RefreshDailyFreeTicketsCount();
    }

    static TimeLimitedLevelLogic Ladder => ActivityManager.Instance.TimeLimitedLevelLogic;
    static int Hourglasses => DataManager.userInfo.TimeLimitedLevelTicket;
    /// <summary>
    /// The player's own best time in milliseconds, 0 as long as there is none.
    /// </summary>
    static int Record(int level) => Ladder.TLLAllLevelsRankData[level].MineData.RecordTime;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_level_takes_an_hourglass_and_opens_the_next_one_when_it_is_won_in_time()
    {
        Enter(1);
        // The thousands of a board's number are the level and the rest tells its boards apart:
        // 1007 / 1000 is 1.
        Assert.Equal((2, 1), (Hourglasses, game.Play.GetCurLevel() / 1000));
        game.Run(3);
        game.TurnTo(UIModuleEnum.UITimeLimitedLvlEnterLevelTip);
        game.Press("Bg/Ready");
        game.Run(12);
        game.SpellEveryAnswer();

        Assert.Equal((1, 2), (Ladder.FinishedLevelsCount, Ladder.GetCurUnlockLevelNodeData!.ID));
        // Twelve seconds pass after "Ready" before the first answer, so the record cannot be below
        // 12_000. The rest is room for the opening and the spelling.
        Assert.InRange(Record(1), 12_000, 17_000);
        // Longer than a level lasts: once won, it must not be declared lost when its time would
        // have been up.
        game.Run(100);
        Assert.False(game.Screens.IsUIVisible(Failed));
    }

    [Fact]
    public void When_time_is_up_nothing_is_won_and_another_try_takes_another_hourglass_and_board()
    {
        // Marks the opening tip as seen, so the level starts without waiting for "Ready".
        Ladder.IsFinishEnterLevelTip = true;
        DataManager.userInfo.Level = 100;
        DataManager.userInfo.SetGoodsCount(Table.GoodsId.AppointedHint, 1);
        Enter(1);
        var (board, magnifier) = (game.Play.GetCurLevel(), game.Play.Object.GetBelow<AssignHint>()!);
        game.Root = game.Play.Object;
        game.Run(2);
        game.Press("UILayer/Skills/AssignHint");
        Assert.True(magnifier.GetAssignHintActiveState());
        // The end of the time has to clear away whatever is in progress, here an open shop and a
        // magnifier waiting for its letter.
        game.Screens.ShowUI("Shop/UIShop");
        game.Run(92);
        Assert.True(game.Screens.IsUIVisible(Failed));
        Assert.False(game.Screens.IsUIVisible("Shop/UIShop") || magnifier.GetAssignHintActiveState());
        // Right answers after the end must count for nothing, so both the number of solved levels
        // and the record stay at 0.
        game.Play.GetAllWords().ForEach(word => game.Play.CheckAnswer(word.answer));
        Assert.Equal((0, 0), (Ladder.FinishedLevelsCount, Record(1)));

        game.TurnTo(Failed);
        game.Press("Bg/Buttons/BtnReplay");
        game.Run(4);
        // The first try took the hourglasses from three to two, the second to one. The level is
        // still 1, but its board is another.
        Assert.Equal((1, 1), (Hourglasses, game.Play.GetCurLevel() / 1000));
        Assert.NotEqual(board, game.Play.GetCurLevel());
        game.SpellEveryAnswer();
        Assert.Equal(1, Ladder.FinishedLevelsCount);
    }

    /// <summary>Where a level stands that was won before, the button that spends an hourglass comes under the pointer.</summary>
    [Fact]
    public void A_slow_double_click_on_a_level_spends_no_hourglass()
    {
        // The level has to be won already and have a time, as this is what brings the spending
        // button under the pointer.
        Ladder.FinishedLevelsCount = 1;
        Ladder.TrySendMineRankRecord(1, 20_000);
        Ladder.Show();
        game.Run(3);
        // The point is taken once, so the second press lands on the same spot even though the
        // confirming screen now lies there.
        var place = game.Screens.GetUI("TimeLimitedLevel/UITimeLimitedLvlMain")!.Object.GetAllBelow<Button>(inactiveToo: false).Find(static button => button.Object.Name == "Level 1")!.Object.Box.StageCenter;
        game.PressAt(place);
        game.Run(0.4);
        game.PressAt(place);
        game.Run(1);
        Assert.Equal((3, true), (Hourglasses, game.Screens.IsUIVisible(UIModuleEnum.UITimeLimitedLvlConfirmEnter)));
    }

    [Fact]
    public void An_hourglass_is_still_good_when_the_game_ends_before_its_level_begins()
    {
        game.Show(UIModuleEnum.UITimeLimitedLvlConfirmEnter, Ladder.GetItemLevelNodeDataById(1));
        game.Press("Bg/Go");
        // Half a second is enough for the hourglass to be taken but not for the level to begin.
        game.Run(0.5);
        Assert.Equal(2, Hourglasses);
        // Saving and refreshing stand for the end of the game and its next start. The saved state
        // has to carry what was paid, or Enter would take the count from 2 to 1.
        StorageManager.Instance.SaveToLocal(null);
        StorageManager.Instance.Refresh();
        game.Screens.HideAllUI(immediately: true);
        EventRehearsal.Begin(Ladder);
        Enter(1);
        game.Run(3);
        Assert.Equal(2, Hourglasses);
    }

    [Fact]
    public void Testers_get_the_gifts_without_their_screen()
    {
        Ladder.TLLSkipOpenUIGetExtraAward = true;
        Ladder.FinishedLevelsCount = 5;
        Assert.NotNull(Ladder.TryGetUnlockExtraRewardData);

        game.Screens.ShowUI(Ladder.Config!.UIName);
        game.Run(2);

        // Opening the main screen is enough to hand over the waiting gift, with no box shown for
        // it.
        Assert.Null(Ladder.TryGetUnlockExtraRewardData);
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UIGetRewardWithBox));
    }

    [Fact]
    public void The_clock_rests_while_a_bonus_word_is_paid_or_a_film_runs_and_nothing_is_said_to_who_has_left()
    {
        Ladder.IsFinishEnterLevelTip = true;
        Enter(1);
        var clock = game.Play.Object.Child<Text>("UILayer/StatusBar (1)/Content/Clock/Text")!;
        game.Run(5);
        var before = int.Parse(clock.Value);
        // One short of the bonus, so that the next extra word, ABBEY, completes it and brings up
        // the award.
        DataManager.userInfo.ExtraWordCount = Table.ExtraWordAward.Get(1)!.BonusNumber - 1;
        Assert.True(game.Play.CheckAnswer("ABBEY"));
        game.RunUntil(() => game.Screens.GetUI(UIModuleEnum.UIShowExtraWordAward) is { m_CurrentStage: UILifeCircle.ShowEnd }, "what the word has won");
        game.Run(30);
        // Thirty seconds with the award open may cost one at most, for the moment around its
        // opening. From 50 the clock may show 49 or 50, and after three more seconds of play
        // between 46 and 48.
        Assert.InRange(int.Parse(clock.Value), before - 1, before);
        game.Screens.HideUI(UIModuleEnum.UIShowExtraWordAward, immediately: true);
        game.Run(3);
        Assert.InRange(int.Parse(clock.Value), before - 4, before - 2);
        before = int.Parse(clock.Value);
        game.Root = game.Play.Object;
        game.Press("UILayer/Skills/WatchVideo");
        game.Run(6.5);
        Assert.InRange(int.Parse(clock.Value), before - 1, before);

        game.Run(70);
        // Leaves in the short span after the time is up and before the failure is shown. That
        // screen must not follow a player who has gone.
        game.RunUntil(() => game.Loop.InputBlocks.All.Any(static hold => hold.Name == "time is up"), "the last second");
        game.Play.ExitLevel();
        game.Run(1.2);
        Assert.False(game.Screens.IsUIVisible(Failed));
    }

    [Fact]
    public void A_hint_that_a_film_has_brought_is_kept_when_the_time_runs_out_first()
    {
        // The table has to be replaced before the level is entered; its single row makes one error
        // enough for the film to be offered.
        game.Loop.Assets.Add("TableJsons/LevelAdSkill.json", """[{"Id": 1, "TotalError": "1", "ContinueError": "1", "LimitLevel": "1", "Coin": "0", "PopCount": 1, "Skills": "0,1,0"}]""");
        (DataManager.userInfo.Level, Ladder.IsFinishEnterLevelTip) = (100, true);
        Enter(1);
        // Uses up most of the time, so that the end comes while the prize of the film is still
        // open.
        game.Run(80);
        game.Play.CheckAnswer("SSS");
        game.Run(4);
        game.Root = game.Play.Object;
        game.Press("UILayer/Skills/AdTip");
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIGetReward), "the hint");
        game.RunUntil(() => game.Screens.IsUIVisible(Failed), "the end of the time");
        // Nobody has closed the prize: the end of the time removes it, and the hint it announced
        // is still the player's.
        Assert.Equal((false, 1), (game.Screens.IsUIVisible(UIModuleEnum.UIGetReward), DataManager.skillInfo.hintsCount));
    }

    [Fact]
    public void The_clock_waits_while_a_hint_explains_a_tool()
    {
        // The two earlier guides are stored as seen before Init, leaving the one for the tool, of
        // which the player now has one.
        StorageManager.User.AlreadyGuide.AddRange([10001, 10002]);
        (DataManager.userInfo.Level, DataManager.skillInfo.hintsCount, Ladder.IsFinishEnterLevelTip) = (5, 1, true);
        GuideMananger.Instance.Init();
        Enter(1);
        var clock = game.Play.Object.Child<Text>("UILayer/StatusBar (1)/Content/Clock/Text")!;
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIGuide), "the hint");
        game.Run(1);
        var before = int.Parse(clock.Value);
        game.Run(20);
        // The hint is fully open before the first reading, so here not even a second may be lost.
        // After it is pressed away, five seconds of play cost four or five.
        Assert.Equal(before, int.Parse(clock.Value));

        game.TurnTo(UIModuleEnum.UIGuide);
        game.Press("GuideButton");
        game.Run(5);
        Assert.InRange(int.Parse(clock.Value), before - 5, before - 4);
    }

    [Fact]
    public void Each_solved_level_opens_one_more_and_its_gift_is_given_once()
    {
        Win(1, 2, 3, 4, 5);
        // Solving level 2 again must not open another one: the count stays at 5.
        Win(2);
        Assert.Equal((5, AwardState.Not), (Ladder.FinishedLevelsCount, Ladder.GetItemLevelNodeDataById(8)!.RewardState));
        var reward = Ladder.GetItemLevelNodeDataById(3)!.TableInfo.StageRewards[0];
        var had = DataManager.userInfo.GetGoodsCount(reward.Kind);
        // The calls run in this order: the first gives the gift, the second finds it taken, and
        // level 8 has not been solved. The balance below grows by one gift only.
        Assert.Equal([true, false, false], [Ladder.TryUpdateLevelExtraRewardData(3), Ladder.TryUpdateLevelExtraRewardData(3), Ladder.TryUpdateLevelExtraRewardData(8)]);
        Assert.Equal(had + reward.Count, DataManager.userInfo.GetGoodsCount(reward.Kind));
    }

    [Fact]
    public void Each_gift_lies_in_a_box_that_can_be_seen()
    {
        var gifts = GMTable.TimeLimitedLvl.GetAll().FindAll(static level => level.StageRewards.Count > 0);
        // A gift needs four pictures: its closed and open icon, and the top and bottom of the
        // large box. Levels without rewards are left out above.
        List<string> pictures =
        [
            .. gifts.SelectMany(static gift => (string[])[gift.GiftIcon, gift.GiftOpenIcon]).Select(PathMapper.getDailySignIcon),
            .. gifts.SelectMany(static gift => (string[])[gift.ExtraBigBoxTop, gift.ExtraBigBoxBot]).Select(PathMapper.getGiftBoxIcon),
        ];
        Assert.All(pictures, static path => Assert.NotNull(Res.LoadResource<Sprite>(path)));
    }

    [Fact]
    public void Hourglasses_are_filled_up_once_a_day()
    {
        Assert.Equal(3, Hourglasses);
        DataManager.userInfo.TimeLimitedLevelTicket = 1;
        // On the same day the call changes nothing, so a spent hourglass does not come back. After
        // a day has passed it fills up to three again.
        Ladder.RefreshDailyFreeTicketsCount();
        Assert.Equal(1, Hourglasses);
        SystemClock.SetServerTime(SystemClock.ServerTime + SystemClock.secondsOfDay);
        Ladder.RefreshDailyFreeTicketsCount();
        Assert.Equal(3, Hourglasses);
    }

    [Fact]
    public void The_better_of_two_known_times_is_kept_and_the_player_stands_once_among_the_fastest()
    {
        var own = StorageManager.Account.Uid;
        // A time of 99 milliseconds is not accepted and leaves no record. After that 15_000 is
        // kept and 15_001, being slower, ignored.
        Ladder.TrySendMineRankRecord(1, 99);
        Assert.Equal(0, Record(1));
        Ladder.TrySendMineRankRecord(1, 15_000);
        Ladder.TrySendMineRankRecord(1, 15_001);
        // The list still has 20_000 for the player, but the better time known here replaces it, so
        // the player appears once. At equal times of 15_000 the player comes before the other.
        Ladder.TLLAllLevelsRankData.AddTop3Data(1, [Row(own + 1, 12_000), Row(own + 2, 15_000), Row(own, 20_000)]);
        Assert.Equal([(own + 1, 12_000), (own, 15_000), (own + 2, 15_000)], Ladder.GetBestOf(1).Select(static row => (row.PID, row.RecordTime)));

        // A new list takes the place of the old one, and a better own time in it becomes the
        // record as well.
        Ladder.TLLAllLevelsRankData.AddTop3Data(1, [Row(own, 9_000)]);
        Assert.Equal([(own, 9_000)], Ladder.GetBestOf(1).Select(static row => (row.PID, row.RecordTime)));
        Assert.Equal(9_000, Record(1));
    }

    /// <summary>
    /// Halves go up: 50 milliseconds are 0.05 seconds and read 0.1, while 12_345 stays at 12.3.
    /// Whole seconds have no decimal.
    /// </summary>
    [Theory]
    [InlineData(50, "0.1s")]
    [InlineData(12_000, "12s")]
    [InlineData(12_345, "12.3s")]
    [InlineData(12_350, "12.4s")]
    public void Times_are_told_to_a_tenth_of_a_second(int milliseconds, string told) => Assert.Equal(told, UITimeLimitedLvlConfirmEnterRankItem.Seconds(milliseconds));

    static TimeLimitedLevelRankDataPlayer Row(int player, int time) => new() { PID = player, RecordTime = time };

    static void Win(params int[] levels)
    {
        // No level is played and no hourglass spent; the event alone moves the ladder on.
        foreach (var level in levels)
            EventDispatcher.TriggerEvent(EventKey.ActyLevelChange, Ladder.ID, level, 0, new List<Goods>());
    }

    void Enter(int level)
    {
        // Needs an hourglass, as "Go" spends one. It returns once the level stands and has run for
        // a second, so that tests can look up its parts at once.
        game.Show(UIModuleEnum.UITimeLimitedLvlConfirmEnter, Ladder.GetItemLevelNodeDataById(level));
        game.Press("Bg/Go");
        game.RunUntil(static () => LevelManager.CurBasePlay is UIActivityTimeLimitedPlay, "the level");
        game.Arrive();
        game.Run(1);
    }
}
