/*
 * Plays paid story packs through a running TestGame, from the announcement and the offer to
 * buying, levels, guide hints and building. xUnit makes a new instance for each test, so the
 * constructor and Dispose frame one game per test. The tests act through events, goods, button
 * presses and the game's own clock, let the loop run until a state is reached, and then read the
 * result from screens and from the static managers. Because those managers are shared state, the
 * order of the set-up calls in a test matters as much as the calls themselves.
 */
using System.Numerics;
using Petalwheel.Boot;
using Petalwheel.DevTools;
using Petalwheel.Map;
using Petalwheel.Shop;
using Petalwheel.Story;
using Petalwheel.Tables;
using Petalwheel.Tasks;
using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Story;

public sealed class StoryPackTests : IDisposable
{
    /// <summary>
    /// Sparrows is a row of PaidCutSceneConfig and also the id under which the pack is owned. The
    /// other two are Task rows: the EndBuild of Opening names the cutscene that ends the
    /// announcement, and Birdhouse is the task that becomes active on buying.
    /// </summary>
    const int Sparrows = 1, Opening = 50001, Birdhouse = 50002;

    readonly TestGame game = new();

    /// <summary>
    /// Handlers for the pack and for the end of a cutscene are set up here, before a test raises
    /// its first event. Guides are skipped so that no hint covers the screens; the guide test turns
    /// them on again before it enters the villa.
    /// </summary>
    public StoryPackTests()
    {
        StorageManager.Instance.Init();
        game.Screens.Object.Get<UICommonLogic>()!.Init();
        SROptions.Current.SkipGuide = true;
        Player.Level = 25;
        new PaidCutSceneLogic().Init();
        PopStackManager.Instance.RegisterCutSceneEndEvent();
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Looked up anew on each use, so a test sees the current user and table row and not a copy
    /// taken at the start.
    /// </summary>
    static UserInfo Player => DataManager.userInfo;
    static TablePaidCutSceneConfig Pack => Table.PaidCutSceneConfig.Get(Sparrows)!;

    [Fact]
    public void A_pack_is_announced_once_with_its_opening_and_then_offered()
    {
        _ = PopStackManager.Instance;
        // The pair ends at 25, the level that the constructor gave the player.
        EventDispatcher.TriggerEvent(EventKey.MainLevelChange, 24, 25);
        game.EnterVilla();
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UITipActivity), "the news");
        game.Run(1);
        game.TurnTo(UIModuleEnum.UITipActivity);
        game.Press("Bg/Look");
        game.RunUntil(static () => CutsceneManager.isInMain, "the opening");
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UIPaidCutScene));

        // The film is cut short and its end is reported by hand, under the name in the opening's
        // EndBuild, so the test need not sit through it. The offer may come only after this event,
        // which is why it is checked to be absent just before.
        CutsceneManager.StopAll();
        EventDispatcher.TriggerEvent(EventKey.CutsceneEnd, Table.Task.Get(Opening)!.EndBuild);
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIPaidCutScene), "the offer");
        game.Screens.HideUI(UIModuleEnum.UIPaidCutScene, immediately: true);
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UICommonTipWithTitle), "where it can be found later");
        // Leftover screens are cleared first, so that a visible UITipActivity below could come
        // only from a second announcement.
        game.Screens.DestroyAllUI();

        EventDispatcher.TriggerEvent(EventKey.SceneFinishedLoading, SceneName.MapScene);
        PopStackManager.Instance.Pop();
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UITipActivity));
    }

    [Fact]
    public void Whoever_buys_a_pack_plays_for_its_stars_and_builds_with_them()
    {
        // Answers the store's question with yes, and has to be in place before Buy is called.
        game.Loop.Purchases.Decide = static _ => true;
        Purchaser.Init();
        // The state is 2 while the pack can still be bought and 1 once it is owned and has a task
        // waiting.
        Assert.Equal(2, PaidCutSceneLogic.CheckState(Sparrows));

        Purchaser.Buy(Pack.StoreId, static _ => { });
        game.Run(1);
        Assert.True(PaidCutSceneLogic.IsBuy(Sparrows));
        Assert.Equal([Birdhouse], DataManager.taskInfo.GetActivePayTaskIDList());
        Assert.Equal(1, PaidCutSceneLogic.CheckState(Sparrows));

        // With 5 crowns in hand and 1 left at the end, the birdhouse has cost 4. The object index
        // goes from -1, nothing built, to 0. DailyStars reads 5, the number given and not the
        // number left.
        Player.SetGoodsCount(Table.GoodsId.Crown, 5);
        Assert.Equal(-1, Player.GetObjIndex("CourtNest"));
        AreaManager.Instance.init();
        var book = game.Show(UIModuleEnum.UITask).Object;
        book.GetAllBelow<UIPayTaskBranch>()[0].Object.Child<Button>("Start_NoTimeBack")!.Press();
        game.RunUntil(static () => DataManager.taskInfo.PayTaskIsFinshed(Birdhouse), "the birdhouse");
        Assert.Equal((1, 0), (Player.GetGoodsCount(Table.GoodsId.Crown), Player.GetObjIndex("CourtNest")));
        Assert.Equal(5, LevelManager.DailyStars);
    }

    [Fact]
    public void Who_buys_a_pack_in_the_villa_is_shown_its_place()
    {
        game.Loop.Purchases.Decide = static _ => true;
        Purchaser.Init();
        game.EnterVilla();
        Purchaser.Buy(Pack.StoreId, static _ => { });
        // Gives the camera time to travel. The comparison is exact, so it must have come to rest
        // on the entrance's place and not merely near it.
        game.Run(2);
        Assert.Equal(MapManager.viewRoot!.Object.GetBelow<PaidCutsceneEntrance>()!.Place.Position, MapManager.camPos);
    }

    [Fact]
    public void A_film_builds_the_cheapest_thing_of_a_pack_for_nothing_and_the_next_ones_cost_all_their_stars()
    {
        const int bath = 50003;
        // Hands the pack over as one PaidCutScene good with the pack's id, without going through
        // the Purchaser.
        Player.ChangeGoodsCount(Table.GoodsId.PaidCutScene, 1, Sparrows, []);
        TaskInfo.forceAddTaskID(Opening);
        AreaManager.Instance.init();
        Build("Ads_Btn", Birdhouse);
        // Building by film sets the span to the table's TaskSpan; after a day and a paid build it
        // is one less.
        Assert.Equal(Table.TaskAdsCondition.Get(1)!.TaskSpan, StorageManager.User.TaskAdsSpan);

        game.DeviceTime += TimeSpan.FromDays(1);
        // Gives exactly the task's price in stars, so a remainder of 0 proves that the full price
        // was taken.
        Player.SetGoodsCount(Table.GoodsId.Crown, Table.Task.Get(bath)!.Star);
        Build("Start_NoTimeBack", bath);
        Assert.Equal((0, Table.TaskAdsCondition.Get(1)!.TaskSpan - 1), (Player.GetGoodsCount(Table.GoodsId.Crown), StorageManager.User.TaskAdsSpan));

        // Opens the task book afresh and works on its first pay row. The film button must show
        // when the film is the way to build, and must be hidden when stars are, so the second call
        // also proves that the film is not offered again.
        void Build(string button, int task)
        {
            var row = game.Show(UIModuleEnum.UITask).Object.GetAllBelow<UIPayTaskBranch>()[0].Object;
            Assert.Equal(button == "Ads_Btn", row.Child("Ads_Btn")!.Active);
            row.Child<Button>(button)!.Press();
            game.RunUntil(() => DataManager.taskInfo.PayTaskIsFinshed(task), "the work", 15);
            game.Run(1);
        }
    }

    [Fact]
    public void A_button_leads_to_the_night_at_the_cove_for_a_week_or_until_it_is_bought()
    {
        // The first number is a pack, the second a task. Level 200 alone does not show the pack;
        // finishing that task does.
        const int night = 501, inTheShop = 10050;
        Player.Level = 200;
        Assert.False(PaidCutSceneLogic.IsShow(night));
        DataManager.taskInfo.AddTaskIdToFinishedList(inTheShop);
        var button = game.Show(UIModuleEnum.UIMainGameView).Object.GetBelow<SidePaidCutScene>()!;
        Assert.True(button.IsEnable());
        // Eight days on, the week is over; two days back makes it day six and the button returns.
        // IsEnable therefore goes by the clock at each call and does not remember that it was once
        // off.
        game.DeviceTime += TimeSpan.FromDays(8);
        Assert.False(button.IsEnable());
        game.DeviceTime -= TimeSpan.FromDays(2);
        Assert.True(button.IsEnable());

        button.SetVisible(true, immediately: true);
        UIEventListener.Get(button.Object).onClick.Raise(button.Object);
        Assert.True(game.Screens.IsUIVisible(UIModuleEnum.UIShop));

        // It is still day six here, so it is owning the pack that turns the button off, not the
        // time.
        Player.ChangeGoodsCount(Table.GoodsId.PaidCutScene, 1, night, []);
        Assert.False(button.IsEnable());
    }

    [Fact]
    public void Its_place_stands_also_while_another_pack_waits_to_be_announced()
    {
        const int night = 501, toTheCove = 10050;
        DataManager.taskInfo.AddTaskIdToFinishedList(toTheCove);
        StorageManager.User.CurrentAreaID = 1;
        Player.ChangeGoodsCount(Table.GoodsId.PaidCutScene, 1, night, []);
        game.EnterVilla();
        // Confirms the premise that Sparrows still waits to be announced. The badge nevertheless
        // counts the 30 levels of the owned pack, where Sparrows would show 15.
        Assert.True(PaidCutSceneLogic.IsPop(Pack));
        Assert.Equal("0/30", LevelsPlayed);
    }

    [Fact]
    public void The_levels_of_a_pack_begin_at_its_place_and_pay_its_stars()
    {
        // Stars already counted today. The level pays 2, so DailyStars must end at 8: it is added
        // to, not overwritten.
        const int spent = 6;
        LevelManager.KeepDailyStars(spent);
        Player.ChangeGoodsCount(Table.GoodsId.PaidCutScene, 1, Sparrows, []);
        LevelManager.LoadLevelCfg();
        game.EnterVilla();
        Assert.Equal("0/15", LevelsPlayed);

        MapManager.LookAtPos(MapManager.viewRoot!.Object.GetBelow<PaidCutsceneEntrance>()!.Place.Position, 0);
        // Waits until no screen is stacked, no tip shows and no input is blocked, so that the
        // press reaches the badge. The press relies on LevelsPlayed having turned the game to the
        // map image above.
        game.RunUntil(() => game.Screens.UIStack.Count == 0 && !game.Screens.IsUIVisible(UIModuleEnum.AnimTip) && !game.Loop.InputBlocks.Any, "a free view");
        game.Press("Badge");
        game.Arrive();
        game.Run(0.5);
        game.SpellEveryAnswer();
        game.RunUntil(static () => Player.GetGoodsCount(Table.GoodsId.Crown) > 0, "the stars");
        Assert.Equal((2, spent + 2), (Player.GetGoodsCount(Table.GoodsId.Crown), LevelManager.DailyStars));

        SceneLoadManager.Instance.LoadScene(SceneName.MapScene);
        game.Arrive();
        game.Run(2);
        Assert.Equal("1/15", LevelsPlayed);
    }

    [Fact]
    public void New_owners_are_led_to_the_levels_and_then_to_what_their_stars_build()
    {
        const int group = 10007;
        var farAway = new Vector3(8, 0, -8);
        SROptions.Current.SkipGuide = false;
        // Marks the other guide groups as done, so that the hints which follow can come only from
        // this one. A group has several steps, hence Distinct.
        foreach (var other in Table.Guide.GetAll().Select(static step => step.Group).Where(static other => other != group).Distinct())
            GuideMananger.Instance.AddGuideId(other);

        Player.ChangeGoodsCount(Table.GoodsId.PaidCutScene, 1, Sparrows, []);
        LevelManager.LoadLevelCfg();
        game.EnterVilla();
        FollowHint("AlphaGroup/TipGuideBtn");
        // Moves the view away from the entrance, so the next hint has to work from elsewhere on
        // the map.
        MapManager.LookAtPos(farAway, 0);
        FollowHint("GuideButton");
        game.RunUntil(static () => LevelManager.GetInLevelState(), "the level");
        game.Arrive();
        game.Run(1);

        SceneLoadManager.Instance.LoadScene(SceneName.MapScene);
        game.Arrive();
        FollowHint("GuideButton");
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UITask), "the task book");
        Assert.True(GuideMananger.Instance.HasGuideId(group));
    }

    /// <summary>
    /// Waits for the guide screen to finish its opening before pressing, and lets the loop run on
    /// afterwards so that the press can take effect before the next step.
    /// </summary>
    void FollowHint(string button)
    {
        game.RunUntil(() => game.Screens.GetUI(UIModuleEnum.UIGuide) is { m_CurrentStage: UILifeCircle.ShowEnd }, "the hint");
        game.Run(1);
        game.TurnTo(UIModuleEnum.UIGuide);
        game.Press(button);
        game.Run(0.5);
    }

    /// <summary>What the badge over the letterbox says.</summary>
    string LevelsPlayed
    {
        // Reading this has a side effect: the game stays turned to the map image, and later
        // presses are looked up there. The text has the form played/total, such as "1/15".
        get
        {
            game.TurnTo(UIModuleEnum.UIPaidCutsceneMapImage);
            return game.TextOf("Badge/Text");
        }
    }
}
