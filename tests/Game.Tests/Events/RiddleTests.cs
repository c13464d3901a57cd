/*
 * Checks a fourteen-day riddle calendar: the state of each day, its reward, the price of a missed
 * day and the way into and out of its levels. The constructor prepares storage and screens and
 * begins the event on day 0, so the tests start from there. Win reports solved levels through the
 * event dispatcher instead of playing them, and Travel moves the clocks so that open days pass and
 * days ahead open. Tests that go through the screens set game.Root first, because presses and text
 * look-ups follow paths below it.
 */
using Petalwheel.Events;
using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Events;

public sealed class RiddleTests : IDisposable
{
    readonly TestGame game = new();

    public RiddleTests()
    {
        StorageManager.Instance.Init();
        // Read for its effect alone; the screens have to exist before the event begins.
        _ = game.Screens;
        EventRehearsal.Begin(Riddles, days: 14);
    }

    static DailyChallengeInfo Riddles => ActivityManager.Instance.DailyChallengeActivity;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_solved_day_pays_once_and_the_button_calls_for_it_and_once_for_each_new_day()
    {
        // Day 0 can be played, day 1 is still ahead, and the button calls because the panel has
        // not been opened yet.
        Assert.Equal((RiddleState.Open, RiddleState.Ahead, true), (Riddles.StateOf(0), Riddles.StateOf(1), Riddles.CallsPlayer));
        Riddles.showDCPanel(Riddles.Now);
        Assert.False(Riddles.CallsPlayer);
        Win(DailyChallengeInfo.Days[0].LevelNum);
        var reward = DailyChallengeInfo.Days[0].Reward;
        Assert.True(Riddles.CallsPlayer);
        Assert.True(Riddles.Collect(0));
        // Both parts must be false: a second Collect is refused, and with the reward taken the
        // button falls silent.
        Assert.False(Riddles.Collect(0) || Riddles.CallsPlayer);
        Assert.Equal(reward.Count, DataManager.userInfo.GetGoodsCount(reward.Kind));

        // Two days on, day 0 keeps its taken reward, day 1 went by unsolved and counts as missed,
        // and day 2 is open and makes the button call again.
        Travel(days: 2);
        Assert.Equal((RiddleState.Taken, RiddleState.Missed, RiddleState.Open, true), (Riddles.StateOf(0), Riddles.StateOf(1), Riddles.StateOf(2), Riddles.CallsPlayer));
    }

    [Fact]
    public void The_calendar_turns_to_the_new_day_at_midnight()
    {
        game.Root = game.Show(Riddles.Config!.UIName).Object;
        // The calendar stays open while the server clock jumps just past the start of the next
        // day, so the sheet has to turn without being shown again.
        SystemClock.SetServerTime(SystemClock.ServerNextDay + 1);
        game.Run(1);
        Assert.Equal((1, $"{Riddles.DateOfDay(1).Day}"), (Riddles.Today, game.TextOf("Page/Sheet/Date")));
    }

    [Fact]
    public void A_missed_day_asks_before_it_takes_its_price_and_leads_into_its_level()
    {
        game.Loop.Assets.Add("Scenes/Main.xml", """<Scene><Object name="Map"/></Scene>""");
        var price = DailyChallengeInfo.Days[0].Cost;
        // The player gets exactly the price, so a balance of 0 after Ok proves it was paid once
        // and in full. Math.Abs allows for a cost written as a negative count.
        DataManager.userInfo.SetGoodsCount(price.Kind, Math.Abs(price.Count));
        Travel(days: 1);
        Answer("Cancel");
        Assert.Equal((RiddleState.Missed, Math.Abs(price.Count)), (Riddles.StateOf(0), DataManager.userInfo.GetGoodsCount(price.Kind)));

        Answer("Ok");
        Assert.Equal((RiddleState.Open, 0), (Riddles.StateOf(0), DataManager.userInfo.GetGoodsCount(price.Kind)));
        game.Arrive();
        game.RunUntil(static () => LevelManager.CurBasePlay is BasePlay, "the level");

        // Opens the calendar afresh, picks the first day, asks for the past day and answers the
        // question with the given button. Cancel must leave state and goods alone, which is why it
        // is tried before Ok.
        void Answer(string button)
        {
            game.Root = game.Show(Riddles.Config!.UIName).Object;
            game.Run(1);
            game.Press("Fortnight/Days/Day");
            game.Press("Page/Past");
            game.TurnTo(UIModuleEnum.UIConfirmTips);
            game.Run(1);
            game.Press($"Bg/Buttons/{button}");
            game.Run(1);
        }
    }

    [Fact]
    public void A_level_of_the_calendar_counts_for_its_day_and_is_called_as_there()
    {
        Win(2);
        // After two wins on day 0 the running count stands at 3, yet the level opened on day 1
        // must be headed Riddle 1, and solving it must raise day 1 to 1 while day 0 stays at 2.
        LevelManager.SetLevelCount(Riddles.TypeID, Riddles.ID, 3, passed: false);
        Travel(days: 1);
        game.Loop.Assets.Add("Scenes/Main.xml", """<Scene><Object name="Map"/></Scene>""");
        game.Screens.ShowUI(Riddles.Config!.UIName);
        Riddles.Play(1);
        game.Arrive();
        game.RunUntil(static () => LevelManager.CurBasePlay is BasePlay, "the level");
        game.Run(1);
        Assert.Equal("Riddle 1", game.Play.Object.Child<Text>("UILayer/StatusBar (1)/Content/Level")!.Value);
        game.SpellEveryAnswer();
        Assert.Equal((2, 1), (Riddles.ProgressOf(0), Riddles.ProgressOf(1)));
    }

    [Fact]
    public void Who_leaves_a_riddle_comes_back_to_the_calendar_once()
    {
        UICommonLogic.Instance.Init();
        _ = PopStackManager.Instance;
        Riddles.Play(0);
        game.Arrive();
        game.RunUntil(static () => LevelManager.CurBasePlay is BasePlay, "the level");
        game.Run(1);
        game.EnterVilla();
        Assert.True(game.Screens.IsUIVisible(Riddles.Config!.UIName));

        // Closes the calendar at once, so that if it is visible after the second arrival it must
        // have been opened again.
        game.Screens.HideAllUI(immediately: true);
        game.EnterVilla();
        game.Run(3);
        Assert.False(game.Screens.IsUIVisible(Riddles.Config!.UIName));
    }

    /// <summary>As after an update that opens them later in the story.</summary>
    [Fact]
    public void Who_has_begun_the_riddles_early_keeps_their_button()
    {
        DataManager.userInfo.Level = 18;
        DataManager.userInfo.UIMainGameRightToolBtnsPouchOpenState = true;
        game.Show(UIModuleEnum.UIMainGameView);
        game.Run(2);
        Assert.True(game.Root.GetBelow<SideButtonDailyChallenge>()!.IsShown);
    }

    [Fact]
    public void Furniture_among_the_presents_calls_the_player_into_the_shop()
    {
        var shop = ActivityManager.Instance.SkinShopLogic;
        var last = DailyChallengeInfo.Days.Count - 1;
        foreach (var (day, calls) in ((int, bool)[])[(0, false), (last, true)])
        {
            // The first pass adds 0 days, so the second lands exactly on the last day. Its reward
            // is the one that has to set the shop's mark.
            SystemClock.SetServerTime(SystemClock.ServerTime + day * SystemClock.secondsOfDay);
            Win(DailyChallengeInfo.Days[day].LevelNum);
            Assert.True(Riddles.Collect(day));
            Assert.Equal(calls, shop.isNeedDCRed);
        }
    }

    /// <summary>
    /// Moves the device clock and the server clock by the same span, so that the two do not drift
    /// apart.
    /// </summary>
    void Travel(int days)
    {
        game.DeviceTime += TimeSpan.FromDays(days);
        SystemClock.SetServerTime(SystemClock.ServerTime + days * SystemClock.secondsOfDay);
    }

    /// <summary>
    /// Reports one step at a time, 0 to 1, then 1 to 2, under the event's own ID. It counts from 0
    /// on each call, whatever was won before.
    /// </summary>
    static void Win(int levels)
    {
        for (var i = 0; i < levels; i++)
            EventDispatcher.TriggerEvent(EventKey.ActyLevelChange, Riddles.ID, i, i + 1, new List<Goods>());
    }
}
