/*
 * Checks the teacup tower of AccumulationActivityLogic: how many cups a level still holds, when a
 * reward is due, and how the announcement, the villa and the page lead to one another. Storage is
 * prepared first and the event begun after it; then the number of cups is set directly. The reward
 * tests ask the logic alone, while the others walk through the screens, two of them from the point
 * that HearOfTheTower reaches. Cups are a running total which rewards are measured against and
 * never taken from.
 */
using System.Numerics;
using Petalwheel.Events;
using Petalwheel.Map;

namespace Petalwheel.Tests.Events;

public class TeacupTests
{
    static AccumulationActivityLogic Tower => ActivityManager.Instance.AccumulationActivity;

    [Fact]
    public void Cups_found_in_a_level_stay_found_when_it_is_left_and_played_again()
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        ActivityManager.Init();
        EventRehearsal.Begin(Tower);
        DataManager.userInfo.SetGoodsCount(Tower.CurrencyType, 7);

        Assert.Equal(4, Tower.Collect.ToCollectNum);
        Find(3);
        // The three cups found come off the four the level had, and stay off when it is entered
        // again. Only a new level number brings the four back.
        Assert.Equal((1, 3), (Tower.Collect.ToCollectNum, Tower.Collect.CurLevelCollectNum));

        DataManager.userInfo.Level++;
        Assert.Equal((4, 0), (Tower.Collect.ToCollectNum, Tower.Collect.CurLevelCollectNum));
        // Near the top of the tower fewer cups are handed out: with 108 held, two are left to find
        // instead of four.
        DataManager.userInfo.SetGoodsCount(Tower.CurrencyType, 108);
        Assert.Equal(2, Tower.Collect.ToCollectNum);
    }

    [Theory]
    [InlineData(9, false)]
    [InlineData(10, true)]
    [InlineData(11, false)]
    public void The_page_opens_by_itself_for_a_new_reward_only(int cups, bool opens)
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        ActivityManager.Init();
        EventRehearsal.Begin(Tower);
        DataManager.userInfo.SetGoodsCount(Tower.CurrencyType, cups);

        // The 1 is the cup just gained. With 10 held the step was from 9 to 10, onto the first
        // reward; with 11 that reward had been reached before, so there is nothing new to show.
        Assert.Equal(opens, ((ICollectRules)Tower).BringsReward(1));
    }

    [Fact]
    public void A_reward_is_given_once_and_nothing_is_spent_for_it()
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        ActivityManager.Init();
        EventRehearsal.Begin(Tower);
        DataManager.userInfo.SetGoodsCount(Tower.CurrencyType, 12);
        IAccumulation rules = Tower;
        // Goods 102 is what the first row gives. The repeated call and the second row, which 12
        // cups do not reach, must return nothing.
        var fireflies = DataManager.userInfo.GetGoodsCount(102);

        Assert.Single(rules.AddAwardNode(Tower.Rows[0]));
        Assert.Empty(rules.AddAwardNode(Tower.Rows[0]));
        Assert.Empty(rules.AddAwardNode(Tower.Rows[1]));
        Assert.Equal((fireflies + 1, 12), (DataManager.userInfo.GetGoodsCount(102), rules.Held));
    }

    /// <summary>Home again, where the announcement of the tower has just opened.</summary>
    static TestGame HearOfTheTower()
    {
        // The game is handed over running, and whoever calls this has to dispose of it.
        var game = new TestGame();
        StorageManager.Instance.Init();
        _ = game.Screens;
        UICommonLogic.Instance.Init();
        EventRehearsal.Begin(Tower);
        // Begin leaves the event marked as entered. The mark must go before the villa is entered,
        // or the announcement would not open.
        Tower.ActivityData!.RemoveKey(ActivityLogic.FirstEnter);
        game.EnterVilla();
        // Waits until the announcement stands fully open and the passing tip is gone, so that the
        // next press reaches its buttons.
        game.RunUntil(() => game.Screens.GetUI("UITipActivity") is { m_CurrentStage: UILifeCircle.ShowEnd } && !game.Screens.IsUIVisible("AnimTip"), "the announcement");
        game.TurnTo("UITipActivity");
        return game;
    }

    [Fact]
    public void Bruna_tells_what_has_happened_before_the_page_opens()
    {
        using var game = HearOfTheTower();
        game.Press("Bg/Look");
        game.RunUntil(() => game.Screens.IsUIVisible("UIDialog"), "Bruna");
        // The page must not be there yet: it comes only after the dialog, here when that is
        // skipped.
        Assert.False(game.Screens.IsUIVisible("UIActivityEntry"));
        game.TurnTo("UIDialog");
        game.Run(1);
        game.Press("SkipDialogBtn");
        game.RunUntil(() => game.Screens.GetUI("UIActivityEntry") is UIActivityEntry { m_CurrentStage: UILifeCircle.ShowEnd } hub && hub.CurShowId == Tower.ID, "her page");
    }

    [Fact]
    public void Who_has_read_of_the_tower_sees_the_table_that_leads_to_it()
    {
        using var game = HearOfTheTower();
        game.Press("Bg/Ok");
        game.Run(2);
        // The camera has come to rest exactly on the table's place in the court.
        Assert.Equal(MapManager.viewRoot!.Object.Child("Events/Teacups")!.Place.Position, MapManager.camPos);
    }

    [Fact]
    public void A_table_in_the_court_leads_to_the_tower_while_it_stands()
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        EventRehearsal.Begin(Tower);
        DataManager.userInfo.SetGoodsCount(Tower.CurrencyType, 12);
        game.EnterVilla();
        game.TurnTo(UIModuleEnum.UIHalloweenMapImage);
        // Twelve cups are held and the first reward needs ten, so the badge shows it as reached.
        Assert.Equal(("12/10", true), (game.TextOf("Badge/Text"), game.Shows("Badge/Done")));
        game.Loop.Pictures.LoadAtOnce();
        var court = MapManager.viewRoot!.Object.Child("Events/Teacups")!;
        MapManager.LookAtPos(court.Place.Position, 0);
        // A press on the world counts only when no screen lies over it, so the stack has to be
        // empty first. The point pressed is one unit above the table's foot.
        game.RunUntil(() => game.Screens.UIStack.Count == 0 && !game.Screens.IsUIVisible("AnimTip"), "a free view");
        game.PressWorld(court.Place.Position + Vector3.UnitY);
        Assert.True(game.Screens.IsUIVisible("UIActivityEntry"));

        SystemClock.SetServerTime(SystemClock.ServerTime + 9 * SystemClock.secondsOfDay);
        // Moving the clock is not enough: the event has to be requested again and the game run for
        // a moment before table and badge go. The place in the court remains, without children.
        Tower.RequestActivity();
        game.Run(0.1);
        Assert.Empty(court.Children);
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UIHalloweenMapImage));
    }

    [Fact]
    public void The_number_runs_up_from_what_was_last_seen_while_the_tower_still_grows()
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        _ = game.Screens;
        EventRehearsal.Begin(Tower);
        // Sixty cups are held but ten were seen last, so the counter has to start at 10 and not at
        // 0 or 60.
        DataManager.userInfo.SetGoodsCount(Tower.CurrencyType, 60);
        ((IAccumulation)Tower).AnimFillCount = 10;
        Tower.Show();
        game.TurnTo(nameof(UIActivityEntry));
        Assert.Equal(10, Seen());
        game.RunUntil(() => Seen() > 10, "the first one");
        Assert.InRange(Seen(), 11, 59);

        var height = Height();
        game.Run(0.35);
        Assert.Equal(60, Seen());
        Assert.True(Height() > height);
        // The number has reached 60 by now, while the tower goes on growing; the height is taken
        // again to show that the two do not end together.
        height = Height();
        game.Run(1);
        Assert.True(Height() > height);

        int Seen() => int.Parse(game.TextOf("Pages/Viewport/Content/UIAccumulation/Counter/Text"));
        float Height() => game.Root.Child("Pages/Viewport/Content/UIAccumulation/Tower/Fill")!.Box.Height;
    }

    static void Find(int cups)
    {
        for (var i = 0; i < cups; i++)
        {
            // A cup counts in two places, in the player's goods and in what this level has given.
            // Both must change, or ToCollectNum would not fit what is held.
            DataManager.userInfo.ChangeGoodsCount(Tower.CurrencyType, 1, 0, Tower.Report);
            Tower.Collect.AddCollectCount(1);
        }
    }
}
