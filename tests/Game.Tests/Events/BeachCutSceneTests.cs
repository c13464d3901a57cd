/*
 * Checks the paid story at the cove: when it opens, its preview, its purchase and tasks, and where
 * players short of violet stars are sent. The constructor prepares storage, UI logic, the paid
 * story logic and a shop that agrees to every purchase. The tests finish the task OpensCove,
 * without which the event does not open, begin the event where they need it, and then read pages,
 * tasks and the current level.
 */
using Petalwheel.Events;
using Petalwheel.Map;
using Petalwheel.Shop;
using Petalwheel.Story;
using Petalwheel.Tables;
using Petalwheel.Tasks;
using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Events;

public sealed class BeachCutSceneTests : IDisposable
{
    const int FirstPack = 1, Pack = 501, OpensCove = 10050, Opening = 50101, FirstTask = 50102, LastTask = 50108;

    readonly TestGame game = new();

    public BeachCutSceneTests()
    {
        StorageManager.Instance.Init();
        game.Screens.Object.Get<UICommonLogic>()!.Init();
        new PaidCutSceneLogic().Init();
        game.Loop.Purchases.Decide = static _ => true;
        Purchaser.Init();
    }

    static BeachCutSceneActivityLogic Night => ActivityManager.Instance.BeachCutSceneActivityLogic;

    public void Dispose() => game.Dispose();

    [Fact]
    public void It_waits_until_the_cove_has_opened()
    {
        // Scheduling alone is not enough: TryGetActivity must stay false until the task that opens
        // the cove is finished.
        EventRehearsal.Schedule(Night);
        Assert.False(Night.TryGetActivity(out _));

        DataManager.taskInfo.AddTaskIdToFinishedList(OpensCove);
        Assert.True(Night.TryGetActivity(out _));
    }

    [Fact]
    public void What_it_builds_is_shown_in_its_place_across_the_water()
    {
        DataManager.taskInfo.AddTaskIdToFinishedList(OpensCove);
        // The task is finished before init, so that the areas are set up with the cove already
        // open.
        AreaManager.Instance.init();
        EventRehearsal.Begin(Night);
        game.EnterVilla();
        Night.PreView();
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIPreviewFurniture), "the preview");
        Assert.NotNull(MapManager.viewRoot!.GetMapViewRoomByRoomID("CoveOutSide"));
    }

    [Fact]
    public void Whoever_buys_the_story_is_led_to_its_tasks_and_then_plays_until_all_is_built()
    {
        DataManager.taskInfo.AddTaskIdToFinishedList(OpensCove);
        AreaManager.Instance.init();
        EventRehearsal.Begin(Night);
        Night.Show();
        game.Run(1);
        // The story's page hangs below the shared activity window, and paths such as Card/Play are
        // looked up from game.Root, so the page is made the root.
        var page = game.Screens.GetUI(nameof(UIActivityEntry))!.Object.GetBelow<UIBeachCutSceneActivity>()!.Object;
        game.Root = page;
        Assert.Equal(CommonUtil.GetProductSymbolPriceStr(Night.BindStoreId), game.TextOf("Card/Play/Text"));

        game.Press("Card/Play");
        game.Run(1);
        // The button showed the price before; once the pack is bought it says Play, and the event
        // is not finished yet.
        Assert.Equal((true, false, "Play"), (PaidCutSceneLogic.IsBuy(Pack), Night.IsFinish, game.TextOf("Card/Play/Text")));
        game.TurnTo(UIModuleEnum.UIGetReward);
        game.Press("RewardPanel/Ok");
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UITask), "the task book");
        Assert.Equal([FirstTask], DataManager.taskInfo.GetActivePayTaskIDList());

        LevelManager.LoadLevelCfg();
        Night.EnterLevel();
        game.RunUntil(() => game.Screens.IsUIVisible("UIEnterLevelTip"), "what the levels are good for");
        Assert.True(Night.IsEnterLevelTip);

        // Eight tasks, 50101 to 50108; IsFinish must be true when they are all done.
        for (var task = Opening; task <= LastTask; task++)
            TaskInfo.forceAddTaskID(task);

        Assert.True(Night.IsFinish);
    }

    [Fact]
    public void With_all_levels_won_the_page_leads_to_the_tasks_that_are_left()
    {
        DataManager.taskInfo.AddTaskIdToFinishedList(OpensCove);
        AreaManager.Instance.init();
        EventRehearsal.Begin(Night);
        DataManager.userInfo.ChangeGoodsCount(Table.GoodsId.PaidCutScene, 1, Pack, []);
        LevelManager.LoadLevelCfg();
        var (type, id) = PaidCutSceneLogic.LevelsOf(Pack);
        // One past the last level means that all are won: with 30 levels the value is 31.
        StorageManager.User.ActivityLevel[id] = LevelManager.GetMaxLevel(type, id) + 1;
        Night.Show();
        game.Run(1);
        game.Root = game.Screens.GetUI(nameof(UIActivityEntry))!.Object.GetBelow<UIBeachCutSceneActivity>()!.Object;
        game.Press("Card/Play");
        game.Run(1);
        Assert.True(game.Screens.IsUIVisible(UIModuleEnum.UITask));
    }

    /// <summary>
    /// While the event runs, its own pack wins even though the first still has levels. Without it
    /// the first pack comes next, and when that is used up, the event's pack serves although the
    /// event was not begun.
    /// </summary>
    [Theory]
    [InlineData(true, false, Pack), InlineData(false, false, FirstPack), InlineData(false, true, Pack)]
    public void Who_lacks_violet_stars_is_led_to_levels_that_still_give_some(bool isNight, bool hasWonAllOfFirst, int expected)
    {
        DataManager.taskInfo.AddTaskIdToFinishedList(OpensCove);
        foreach (var pack in (int[])[FirstPack, Pack])
            DataManager.userInfo.ChangeGoodsCount(Table.GoodsId.PaidCutScene, 1, pack, []);

        LevelManager.LoadLevelCfg();
        if (isNight)
            EventRehearsal.Begin(Night);

        var (type, id) = PaidCutSceneLogic.LevelsOf(FirstPack);
        StorageManager.User.ActivityLevel[id] = hasWonAllOfFirst ? LevelManager.GetMaxLevel(type, id) + 1 : 1;
        game.EnterVilla();
        game.Show(static () => UINotEnoughCurrencyTips.Open(Table.GoodsId.Crown, "NotEnough_crown_Title", PaidCutSceneLogic.TypeOf(FirstPack)));
        game.Press("Bg/Play");
        game.Arrive();
        Assert.Equal(PaidCutSceneLogic.LevelsOf(expected), ((int)LevelManager.CurActivityId.Kind, LevelManager.CurActivityId.Run));
    }
}
