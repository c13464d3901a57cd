/*
 * Checks the rewards for finished rooms and chapters: when one becomes due, that it is handed out
 * once, and what the player sees of it. The tests finish tasks through taskInfo and then ask
 * roomAwardInfo or chapterAwardInfo what is open. AddTaskIdToFinishedList merely records tasks,
 * while EndTask also starts the cutscene that the photograph has to wait for.
 */
using Petalwheel.Map;
using Petalwheel.Story;
using Petalwheel.Tables;
using Petalwheel.Tasks;

namespace Petalwheel.Tests.Tasks;

public sealed class RoomAwardTests : IDisposable
{
    readonly TestGame game = new();

    public RoomAwardTests() => StorageManager.Instance.Init();

    static RoomAwardInfo Rooms => DataManager.roomAwardInfo;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_room_is_photographed_once_when_its_last_task_was_told()
    {
        game.EnterVilla();
        var hall = Table.MapRoom.Get("Hall")!;
        // With one task missing the room must not be reported yet.
        DataManager.taskInfo.AddTaskIdToFinishedList(hall.taskId[..^1]);
        Assert.Equal("", Rooms.getFinishedRoomId());

        // Ended the regular way, so the cutscene plays first and the photograph follows once it
        // has stopped.
        DataManager.taskInfo.EndTask(hall.taskId[^1]);
        game.RunUntil(() => CutsceneManager.isInMain, "the cutscene");
        CutsceneManager.StopAll();
        game.RunUntil(() => game.Screens.GetUI(UIModuleEnum.UIFinishRoom) is { m_CurrentStage: UILifeCircle.ShowEnd }, "the photograph");
        game.TurnTo(UIModuleEnum.UIFinishRoom);
        game.Run(1);
        game.Press("Click");
        game.Run(1);

        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UIFinishRoom));
        Assert.Equal(["Hall"], RoomAwardInfo.FinishedAward);
        Assert.Equal("", Rooms.getFinishedRoomId());
    }

    [Fact]
    public void Rooms_of_another_area_wait_until_the_player_is_there()
    {
        AreaManager.Instance.init();
        // Looks for an open room that has tasks but is not in the current area. Without tasks
        // there would be nothing to finish.
        var far = Table.MapRoom.GetAll().First(static room => room is { IsOpen: true, taskId.Length: > 0 } && !AreaManager.Instance.currentArea.Contains(room.num));
        DataManager.taskInfo.AddTaskIdToFinishedList(far.taskId);

        // The two questions differ on purpose: the first leaves out rooms of other areas, the
        // second lists the award although the player is elsewhere.
        Assert.Equal("", Rooms.getFinishedRoomId());
        Assert.Equal([far.Id], Rooms.GetActiveAwards());
    }

    [Fact]
    public void A_chapter_brings_a_gift_once_and_before_the_wheel_has_turned_to_it()
    {
        const int closesHall = 10006;
        DataManager.taskInfo.AddTaskIdToFinishedList(Table.MapRoom.Get("Hall")!.taskId);
        Assert.Equal([closesHall], DataManager.chapterAwardInfo.GetActiveAwards());

        var gift = Table.Gift.Get(Table.Task.Get(closesHall)!.chapterGift)!.GiftGoods;
        // Taken before the wheel is started, as the yardstick for what the gift adds.
        var before = gift.ConvertAll(Owned);
        game.Root = game.Show(UIModuleEnum.UIDailyNews, closesHall).Object;
        // The music is muted at the speaker while the player's own setting stays on.
        Assert.Equal((true, true), (game.Loop.Speaker.MutesMusic, SoundPlay.isMusicOpen));
        game.Press("Start");
        // Checked right after the press, with no time run: exactly one of the possible goods has
        // grown, so the prize is booked before the wheel stops.
        Assert.Single(gift.Zip(before), static pair => Owned(pair.First) > pair.Second);
        Assert.Empty(DataManager.chapterAwardInfo.GetActiveAwards());
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIGetReward), "the gift");
        game.TurnTo(UIModuleEnum.UIGetReward);
        game.Screens.HideAllUI(immediately: true);
        Assert.False(game.Loop.Speaker.MutesMusic);

        // A skin is owned or not, so it counts as 1 or 0 and can be compared like the goods that
        // have an amount.
        static int Owned(Goods goods) => goods.Kind == Table.GoodsId.Skin ? Convert.ToInt32(DataManager.userInfo.HasSkin(goods.Item)) : DataManager.userInfo.GetGoodsCount(goods.Kind);
    }
}
