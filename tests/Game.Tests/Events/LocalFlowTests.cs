/*
 * Plays events through their screens as a player would: from the announcement or the hub into a
 * level and back. Wait lets the game run until a screen has fully opened and hands back its scene
 * object. Tests store that object in game.Root before they press buttons, because the paths of the
 * buttons start there. EventRehearsal.Begin puts an event under way where a test does not wait for
 * the calendar.
 */
using Petalwheel.DevTools;
using Petalwheel.Events;
using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Events;

public class LocalFlowTests
{
    const int BrassNail = 155, Workshop = 9007001;

    [Fact]
    public void An_event_announces_itself_and_its_goods_lie_in_the_next_level()
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        // The level is set before the events are initialised and the villa is entered, so that
        // both already see a player of level 17.
        DataManager.userInfo.Level = 17;
        ActivityManager.Init();
        game.EnterVilla();
        game.Root = Wait(game, "UITipActivity");
        game.Press("Bg/Look");
        game.SkipTalk();
        game.Root = Wait(game, "UIActivityEntry");
        Assert.Equal(Workshop, ((UIActivityEntry)game.Root.Get<BaseUI>()!).CurShowId);

        game.Press("Pages/Viewport/Content/UILocalTrade/Play");
        game.Arrive();
        game.Root = Wait(game, "UIEnterLevelTip");
        game.Press("Bg/Go");
        game.Run(1);
        game.SpellEveryAnswer();

        // A hint that introduces itself has held up the hand for a moment.
        game.Run(1);
        game.SpellEveryAnswer();
        Assert.Equal(4, DataManager.userInfo.GetGoodsCount(BrassNail));
    }

    [Fact]
    public void A_theme_leads_to_its_own_levels_and_opens_again_after_one_is_won()
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        game.EnterVilla();
        var week = ActivityManager.Instance.ThemeActivity;
        EventRehearsal.Begin(week);
        week.Show();
        game.Root = Wait(game, "UIActivityEntry");
        game.Press("Pages/Viewport/Content/UITheme/Play");
        game.Arrive();
        game.Run(1);
        game.SpellEveryAnswer();
        // Only waited for and not made the root, since the level is left through code and not
        // through a button.
        Wait(game, UIModuleEnum.UIGameWinNew);
        LevelManager.CurBasePlay!.ExitLevel();
        game.Arrive();
        game.Root = Wait(game, "UIActivityEntry");
        // One level won must show both in the count of the event and in the text on its page.
        Assert.Equal((1, "1 / 15"), (week.Won, game.TextOf("Pages/Viewport/Content/UITheme/Progress/Text")));
    }

    [Fact]
    public void A_dot_of_the_hub_leads_to_its_page()
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        _ = game.Screens;
        Gallery.Open(nameof(UIActivityEntry));
        var hub = Wait(game, nameof(UIActivityEntry)).Get<UIActivityEntry>()!;
        var dots = hub.Object.Child("Dots")!.Children.Where(static dot => dot.Active).ToList();
        var before = hub.CurShowId;
        // Takes the last visible dot and presses at its place on the stage instead of calling the
        // button, so the press has to find its target. The dot of the page that is shown is not
        // clickable, which is why false is expected afterwards.
        game.PressAt(game.Loop.Stage.FromWorld(dots[^1].Place.Position));
        game.Run(1);
        Assert.Equal((true, false), (hub.CurShowId != before, dots[^1].Get<Button>()!.Clickable));
    }

    [Fact]
    public void Each_visit_leads_to_one_event_with_good_news()
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        ActivityManager.Instance.News.Init();
        var (week, tower) = (ActivityManager.Instance.ThemeActivity, ActivityManager.Instance.AccumulationActivity);
        EventRehearsal.Begin(week);
        EventRehearsal.Begin(tower);
        ActivityManager.Instance.News.Add(week);
        ActivityManager.Instance.News.Add(tower);
        // The order is that in which the news was added: the first visit opens the theme, the
        // second the tower.
        foreach (var activity in (ActivityLogic[])[week, tower])
        {
            game.EnterVilla();
            Assert.Equal(activity.ID, Wait(game, "UIActivityEntry").Get<UIActivityEntry>()!.CurShowId);
            game.Screens.HideUI("UIActivityEntry");
            // After the hub is closed the second piece of news must not open it again during the
            // same visit.
            game.Run(2);
            Assert.False(game.Screens.IsUIVisible("UIActivityEntry"));
        }
    }

    /// <summary>
    /// Waits for ShowEnd and for AnimTip to be gone, because a press during either animation might
    /// not arrive. The name of the screen is also passed as the text for what is awaited.
    /// </summary>
    static SceneObject Wait(TestGame game, string screen)
    {
        game.RunUntil(() => game.Screens.GetUI(screen) is { m_CurrentStage: UILifeCircle.ShowEnd } && !game.Screens.IsUIVisible("AnimTip"), screen);
        return game.Screens.GetUI(screen)!.Object;
    }
}
