/*
 * Tests the handbook of rooms and suits: when the present of a suit can be taken and when a room
 * counts as new. The villa is never entered; progress is made by adding finished tasks and skins,
 * and the pages are opened as screens on top of that. Tasks have to be finished before the figures
 * are read from HandBookLogic.
 */
using Petalwheel.Events;
using Petalwheel.Map;
using Petalwheel.Tables;
using Petalwheel.Tasks;

namespace Petalwheel.Tests.Map;

public sealed class HandbookTests : IDisposable
{
    const int Hall = 1, Kitchen = 2, HallInTidewater = 1001, HallInRosewater = 1000;

    readonly TestGame game = new();

    public HandbookTests() => StorageManager.Instance.Init();

    static HandBookLogic Logic => ActivityManager.Instance.HandBookLogic;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_whole_suit_pays_its_present_once()
    {
        Finish(10001, 10005);
        foreach (var skin in Table.MapSkin.GetAll().Where(static skin => skin.SuitID == HallInTidewater))
            DataManager.userInfo.AddSkin(skin.Id, []);

        Logic.RefreshData();
        var suit = Logic.GetSubHandbookData(HallInTidewater)!;
        // All six skins are owned, yet only five count, because one of the hall's six tasks is
        // still open. Owning a variant is not enough for the present.
        Assert.Equal((5, 6, false), (suit.ScheduleNum, suit.FurnitureSkins.Count, Logic.CheckAllAreaHasGiftRedPoint()));

        Finish(10006, 10006);
        // Finishing the last task makes two presents ready, and taking one must leave the other.
        Assert.Equal(2, Logic.GetAllAreaHasGiftRedPointNum());
        var coins = DataManager.userInfo.Coins;
        game.Show(static () => UISubFurnitureMapShow.Open(Hall));
        game.Press("Bg/Suits/Viewport/Content/SubItem1_1001/GiftBox");
        Assert.Equal((coins + 30, true), (DataManager.userInfo.Coins, HandBookLogic.CheckSuitGiftIsGot(HallInTidewater)));
        Assert.Equal(1, Logic.GetAllAreaHasGiftRedPointNum());
        Assert.False(HandBookLogic.CheckSuitGiftIsGot(HallInRosewater));
    }

    [Fact]
    public void A_room_opens_in_the_handbook_with_its_task_and_is_new_until_it_was_read()
    {
        Assert.Equal([Hall], Logic.GetAllHandbookDataList().Where(static page => page.IsUnLock).Select(static page => page.ID));
        Finish(10001, 10006);
        // The hall is marked as read first, which leaves the kitchen as the new room that the test
        // follows.
        HandBookLogic.UpdateNewAreaCheckedState(Hall);
        game.Show<UITask>(UIModuleEnum.UITask).ChangeYeQian(YeQian.Furniture);
        game.Run(0.5);
        Assert.True(HandBookLogic.GetNewAreaCheckedState(Kitchen));

        game.Press("Bg/Furniture/Rooms/Container/handbookCell1");
        Assert.True(game.Screens.IsUIVisible(UIModuleEnum.UISubFurnitureMapShow));
        Assert.False(HandBookLogic.GetNewAreaCheckedState(Kitchen));
    }

    static void Finish(int first, int last)
    {
        for (var task = first; task <= last; task++)
            DataManager.taskInfo.AddTaskIdToFinishedList(task);
    }
}
