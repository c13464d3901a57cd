/*
 * Checks the banquet, in which won levels make dishes ready and Serve hands out their gifts. Every
 * test starts from a banquet begun by EventRehearsal. Win moves the progress by events, while two
 * tests set CurMainLvlNum directly; the outcome is read from the goods, the finished tasks, the
 * owned skins and, in the last test, the kitchen on the map.
 */
using Petalwheel.Events;
using Petalwheel.Map;
using Petalwheel.Tables;

namespace Petalwheel.Tests.Events;

public sealed class BanquetTests : IDisposable
{
    readonly TestGame game = new();

    public BanquetTests()
    {
        StorageManager.Instance.Init();
        EventRehearsal.Begin(Banquet);
    }

    static BanquetMrsGraceLogic Banquet => ActivityManager.Instance.BanquetMrsGraceLogic;
    static List<GMTableBanquet> Dishes => BanquetMrsGraceLogic.GetAllLevelTable();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Levels_make_one_dish_ready_after_the_other_and_each_is_served_once()
    {
        Win(Dishes[0].LevelNum - 1);
        Assert.Null(Banquet.Serve(Dishes[0]));
        Win(1);
        Assert.Equal(Dishes[1], Banquet.GetCurLevelTable());

        var gift = Dishes[0].Reward;
        var held = DataManager.userInfo.GetGoodsCount(gift.Kind);
        // Serve answers with an empty list when the gift was handed over as it is, and with null
        // when the dish cannot be served, as on the second try.
        Assert.Empty(Banquet.Serve(Dishes[0])!);
        Assert.Null(Banquet.Serve(Dishes[0]));
        Assert.Equal(held + gift.Count, DataManager.userInfo.GetGoodsCount(gift.Kind));
        Assert.True(DataManager.taskInfo.TaskIsFinshed(Dishes[0].PostCutSceneId));
        Assert.True(DataManager.userInfo.IsOwn(Dishes[0].Skin[0]));
    }

    [Fact]
    public void Another_banquet_begins_with_an_empty_table()
    {
        Win(Dishes[0].LevelNum);
        Banquet.Serve(Dishes[0]);
        // A new run must take back the finished task of the dish, or it would count as served
        // before any level is won.
        EventRehearsal.Begin(Banquet, run: 2);
        Assert.False(DataManager.taskInfo.TaskIsFinshed(Dishes[0].PostCutSceneId));
    }

    [Fact]
    public void A_dish_that_was_ready_at_the_end_is_the_players_like_one_that_was_served()
    {
        Win(Dishes[0].LevelNum);
        // Nobody calls Serve here: the later time and the news that the main scene has loaded must
        // be enough to hand over the dish, with one letter.
        SystemClock.SetServerTime(SystemClock.ServerTime + 5 * SystemClock.secondsOfDay);
        EventDispatcher.TriggerEvent(EventKey.SceneFinishedLoading, "Main");
        Assert.Single(StorageManager.User.MailData);
        Assert.True(DataManager.userInfo.IsOwn(Dishes[0].Skin[0]));
    }

    [Fact]
    public void A_gift_that_the_player_has_already_is_paid_out()
    {
        var dish = Dishes.Find(static dish => dish.ExchangeReward.Kind != 0)!;
        // The gift counts as owned after the tasks of its object are finished and the skin is
        // added, so Serve has to pay ExchangeReward instead.
        Array.ForEach(Table.MapObj.Get(Table.MapSkin.Get(dish.Reward.Item)!.ObjId)!.TaskIds, DataManager.taskInfo.AddTaskIdToFinishedList);
        DataManager.userInfo.ChangeGoodsCount(dish.Reward, []);
        Banquet.CurMainLvlNum = dish.LevelNum;
        var held = DataManager.userInfo.GetGoodsCount(dish.ExchangeReward.Kind);
        Assert.Equal(dish.ExchangeReward, Banquet.Serve(dish)![0]);
        Assert.Equal((held + dish.ExchangeReward.Count, 0), (DataManager.userInfo.GetGoodsCount(dish.ExchangeReward.Kind), DataManager.userInfo.GetSkinIndex(DataTransfer.GetSkinId(dish.Reward.Item))));
    }

    [Fact]
    public void What_is_ready_is_served_with_a_few_words_and_stands_in_the_kitchen_when_the_page_comes_back()
    {
        _ = game.Screens;
        UICommonLogic.Instance.Init();
        game.EnterVilla();
        Banquet.CurMainLvlNum = Dishes[0].LevelNum;
        Banquet.Show();
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIGetRewardWithBox), "the gift");
        game.Screens.HideUI(UIModuleEnum.UIGetRewardWithBox, immediately: true);
        // The dish must stand in the room while the page is still hidden; the page returns after
        // the talk is skipped.
        game.RunUntil(static () => MapManager.viewRoot!.GetMapViewRoomByRoomID("Kitchen")?.GetObj("KitDish1")?.SkinIndex == 0, "the dish");
        Assert.False(game.Screens.IsUIVisible("UIActivityEntry"));
        game.SkipTalk();
        game.RunUntil(() => game.Screens.IsUIVisible("UIActivityEntry"), "the page");
    }

    static void Win(int levels)
    {
        for (var i = 0; i < levels; i++)
            EventDispatcher.TriggerEvent(EventKey.MainLevelChange, 30 + i, 31 + i);
    }
}
