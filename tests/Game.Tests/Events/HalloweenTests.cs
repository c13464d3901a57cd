/*
 * Plays the Halloween event in a simulated game and checks what the map, the story and the
 * player's data make of a given number of won levels. The tests start from Begin, which sets up
 * storage, screens and the event and enters the villa last, so that MapManager.viewRoot is there
 * to be searched. From then on they change static state, drive the game with RunUntil, and compare
 * the result.
 */
using System.Numerics;
using Petalwheel.DevTools;
using Petalwheel.Events;
using Petalwheel.Map;
using Petalwheel.Story;
using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Events;

public class HalloweenTests
{
    const int Opened = 31021, Thanked = 31022;

    /// <summary>
    /// The rows stand on both sides of each change: 15 and 16, 30 and 31, 45 and 46. At 0 and 15
    /// the look is the same, and only the mask tells them apart.
    /// </summary>
    [Theory]
    [InlineData(0, "idle0", false)]
    [InlineData(15, "idle0", true)]
    [InlineData(16, "idle1", true)]
    [InlineData(30, "idle1", true)]
    [InlineData(31, "idle2", true)]
    [InlineData(45, "idle2", true)]
    [InlineData(46, "idle3", true)]
    public void The_signpost_and_the_view_tell_how_many_levels_are_won(int passed, string look, bool isHaunted)
    {
        using var game = Begin(passed);
        var post = MapManager.viewRoot!.Object.GetBelow<HalloweenActivity>()!.Object.GetBelow<MotionPlayer>()!;
        Assert.Equal(look, post.Current!.Name);
        Assert.Equal(isHaunted, MapManager.viewRoot.mapCamera.Object.FindBelow("HalloweenMask")!.Active);
    }

    [Fact]
    public void The_pumpkin_tells_its_story_leads_to_a_level_and_is_thanked_for_it()
    {
        using var game = Begin(0);
        game.RunUntil(() => game.Screens.IsUIVisible("UITipActivity"), "the announcement");
        game.Screens.HideUI("UITipActivity", immediately: true);
        game.Loop.Pictures.LoadAtOnce();
        var pumpkin = MapManager.viewRoot!.Object.GetBelow<HalloweenActivity>()!.Object.GetBelow<PressRelay>()!.Place.Position;
        MapManager.LookAtPos(pumpkin, 0);
        game.RunUntil(() => game.Screens.UIStack.Count == 0, "a free view");
        game.PressWorld(pumpkin + Vector3.UnitY / 2);
        game.RunUntil(static () => CutsceneManager.MainCutsene == "T_h_task01", "the opening");
        game.SkipTalk();
        game.RunUntil(static () => LevelManager.CurBasePlay is not null, "the first level");
        game.Arrive();
        Assert.True(DataManager.taskInfo.TaskIsFinshed(Opened));

        // Winning brings exactly one letter, but the thanks are awaited only after the villa has
        // been entered again.
        LevelManager.HandleNextLevel(1, []);
        Assert.Single(StorageManager.User.MailData);
        game.EnterVilla();
        game.RunUntil(static () => CutsceneManager.MainCutsene == "T_h_task02", "the thanks");
        game.SkipTalk();
        game.RunUntil(static () => DataManager.taskInfo.TaskIsFinshed(Thanked), "their end");
    }

    [Fact]
    public void Another_year_begins_with_its_first_level_and_takes_no_furniture_away()
    {
        const int lampInNocturne = 1002003;
        using var game = Begin(46);
        // Moving the counted run back makes the present run look like a new one, so entering the
        // villa drops Passed from 46 to 0.
        HalloweenActivityLogic.CountedRun--;
        game.EnterVilla();
        Assert.Equal((0, "idle0"), (HalloweenActivityLogic.Passed, MapManager.viewRoot!.Object.GetBelow<HalloweenActivity>()!.Object.GetBelow<MotionPlayer>()!.Current!.Name));
        Assert.True(DataManager.userInfo.HasSkin(lampInNocturne));
    }

    static TestGame Begin(int passed)
    {
        var game = new TestGame();
        StorageManager.Instance.Init();
        _ = game.Screens;
        UICommonLogic.Instance.Init();
        SROptions.Current.SkipGuide = true;
        ActivityManager.Instance.HalloweenActivityLogic.Init();
        EventRehearsal.BeginHalloween(passed);
        game.EnterVilla();
        return game;
    }
}
