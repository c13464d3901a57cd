/*
 * Checks how the main view's event buttons and the shared event screen present several running
 * events at once. Each test starts its events through EventRehearsal, opens a screen, and lets the
 * simulated game run for some seconds, because pages, swipes and rewards take time to appear. What
 * is expected comes from the activity logics themselves, such as the order given by
 * SetActivityEntryConfig. Local helpers move game.Root or close all screens, so later presses and
 * looks depend on the helper called before them.
 */
using System.Numerics;
using Petalwheel.Events;
using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Events;

public class HubTests
{
    [Fact]
    public void The_page_in_front_is_there_at_once_and_the_others_soon_stand_around_it_in_their_order()
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        _ = game.Screens;
        var events = ActivityManager.Instance;
        Array.ForEach<BaseActivityLogic>([events.KeyChallengeActivityLogic, events.AccumulationActivity, events.TradeActivity], static logic => EventRehearsal.Begin(logic));
        var order = events.SetActivityEntryConfig().Select(static entry => entry.id).ToList();

        // The second event is opened, not the first, so the later pages have to be put in both
        // before and after the one that is already there.
        var hub = game.Screens.ShowUI("UIActivityEntry", order[1])!.Object;
        Assert.Equal([order[1]], Pages());
        game.Run(1);
        Assert.Equal(order, Pages());

        IEnumerable<int> Pages() => hub.GetAllBelow<BaseActivityEntry>().Select(static page => page.Id);
    }

    [Fact]
    public void The_pictures_of_events_can_be_swiped_round_and_round_and_a_tap_opens_the_one_that_is_seen()
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        _ = game.Screens;
        UICommonLogic.Instance.Init();
        var events = ActivityManager.Instance;
        Array.ForEach<BaseActivityLogic>([events.KeyChallengeActivityLogic, events.AccumulationActivity, events.TradeActivity], static logic => EventRehearsal.Begin(logic));
        var order = events.SetActivityEntryConfig();
        Assert.Equal(3, order.Count);
        game.Show(UIModuleEnum.UIMainGameView);
        game.Run(5);
        game.Root = game.Root.GetAllBelow<SideButtonActivityEntry>()[0].Object;

        // From the first picture, three swipes to the left show the second, the third and, round
        // the end, the first again. One swipe to the right then goes back round to the third.
        Assert.Equal([order[1], order[2], order[0], order[2]], new[] { -1, -1, -1, 1 }.Select(Swipe));
        // The empty path presses the root itself, which is the button since Root was moved to it.
        game.Press("");
        game.Run(1);
        Assert.Equal(order[2].id, ((UIActivityEntry)game.Screens.GetUI("UIActivityEntry")!).CurShowId);

        ActivityEntryConfig Swipe(int way)
        {
            game.Drag("Pages", new Vector2(way * 50, 0));
            game.Run(3);
            var middle = game.Root.Box.StageCenter.X;
            // The picture in view is the active icon whose centre lies within 5 units of the
            // button's centre. Its sprite leads back to the event, which works only while the
            // icons differ.
            var seen = game.Root.GetAllBelow<Picture>().Find(picture => picture is { Object: { Name: "Icon", IsActiveInTree: true } } && MathF.Abs(picture.Box.StageCenter.X - middle) < 5)!.Sprite;
            return order.Find(entry => entry.logic.EnterEnterIcon == seen)!;
        }
    }

    [Theory]
    [InlineData(ActivityId.Accumulation)]
    [InlineData(ActivityId.KeyChallenge)]
    [InlineData(ActivityId.Banquet)]
    [InlineData(ActivityId.DatingBySea)]
    [InlineData(ActivityId.Theme)]
    public void The_button_of_the_events_tells_of_what_waits_in_one_of_them_and_leads_there(ActivityId kind)
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        _ = game.Screens;
        var waiting = ActivityManager.Instance.GetActivityLogic((int)kind)!;
        Array.ForEach([ActivityManager.Instance.TradeActivity, ActivityManager.Instance.HardLevelCollectActivityLogic, waiting], static logic => EventRehearsal.Begin(logic));
        // Three events are running, yet the badge stays off: it calls for something to collect,
        // not for an event that is merely open.
        Assert.False(IsCalling());

        // The kinds of events count different things, so goods, won levels and main level changes
        // are all supplied. One setup thus serves each row.
        DataManager.userInfo.SetGoodsCount(waiting.CurrencyType, 100);
        LevelManager.SetLevelCount(waiting.TypeID, waiting.ID, 3, passed: true);
        for (var level = 1; level < 30; level++)
            EventDispatcher.TriggerEvent(EventKey.MainLevelChange, level, level + 1);

        Assert.True(IsCalling());
        PopStackManager.Instance.Pause();
        // The swipe moves the pictures on by hand. After seven seconds the press must still lead
        // to the event where something waits.
        game.Drag("Pages", new Vector2(-50, 0));
        game.Run(7);
        game.Press("");
        Assert.Equal(waiting.ID, ((UIActivityEntry)game.Screens.GetUI(nameof(UIActivityEntry))!).CurShowId);

        // The main view is closed and opened anew, so the badge is judged on a fresh button. Root
        // stays on that button, and the drag and press that follow rely on it.
        bool IsCalling()
        {
            game.Screens.HideAllUI(immediately: true);
            game.Root = game.Show(UIModuleEnum.UIMainGameView).Object.GetBelow<SideButtonActivityEntry>()!.Object;
            game.Run(1);
            return game.Shows("Badge");
        }
    }

    [Fact]
    public void The_buttons_of_events_go_with_them_while_the_player_looks_on()
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        _ = game.Screens;
        UICommonLogic.Instance.Init();
        var events = ActivityManager.Instance;
        BaseActivityLogic[] running = [events.KeyChallengeActivityLogic, events.RankActivityLogic];
        Array.ForEach(running, static logic => EventRehearsal.Begin(logic));
        // The clock is put five seconds before the later of the two ends. The buttons are looked
        // at after two seconds, when they must be there, and after eight, when they must be gone
        // without the view being reopened.
        SystemClock.SetServerTime(SystemClock.Now + running.Max(static logic => logic.SecondsLeft) - 5);
        DataManager.userInfo.UIMainGameRightToolBtnsPouchOpenState = true;
        var screen = game.Show(UIModuleEnum.UIMainGameView).Object;
        BaseSideButton[] buttons = [screen.GetBelow<SideButtonActivityEntry>()!, screen.GetBelow<SideButtonActivity>()!];
        game.Run(2);
        Assert.All(buttons, static button => Assert.True(button.IsShown));
        game.Run(6);
        Assert.All(buttons, static button => Assert.False(button.IsShown));
    }

    [Fact]
    public void What_was_reached_waits_until_the_player_looks_at_its_page_long_enough_to_see_it()
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        var events = ActivityManager.Instance;
        EventRehearsal.Begin(events.DailySignActivityLogic);
        foreach (var activity in (BaseActivityLogic[])[events.ThemeActivity, events.BallActivityLogic])
        {
            EventRehearsal.Begin(activity);
            // Four looks follow each other: nothing reached yet, something reached but another
            // page in front, the right page for only half a second, and the right page for three.
            // Only the last may give the reward, and the short look must not use it up.
            Assert.False(IsGivenAt(activity, seconds: 3));
            LevelManager.SetLevelCount(activity.TypeID, activity.ID, 3, passed: true);
            Assert.False(IsGivenAt(events.DailySignActivityLogic, seconds: 3));
            Assert.False(IsGivenAt(activity, seconds: 0.5));
            Assert.True(IsGivenAt(activity, seconds: 3));
        }

        bool IsGivenAt(BaseActivityLogic activity, double seconds)
        {
            game.Show(nameof(UIActivityEntry), activity.ID);
            game.Run(seconds);
            var isGiven = game.Screens.IsUIVisible(UIModuleEnum.UIGetRewardWithBox);
            // Closing everything ends the look, so the seconds of one call do not add to those of
            // the next and no reward screen is left to be mistaken for a new one.
            game.Screens.HideAllUI(immediately: true);
            return isGiven;
        }
    }
}
