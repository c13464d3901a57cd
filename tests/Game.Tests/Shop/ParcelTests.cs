/*
 * Checks the parcel that arrives, can be opened for a while and then expires. One test lets it
 * come by itself in a game with a server, moving the server time and coming home again to bring
 * its state up to date. The other two call Arrive with a time in the past, which places them
 * directly inside the opening period.
 */
using Petalwheel.Boot;
using Petalwheel.Map;
using Petalwheel.Shop;
using Petalwheel.Tests.Net;

namespace Petalwheel.Tests.Shop;

public sealed class ParcelTests
{
    const int Hour = 3600;

    [Theory]
    [InlineData(1, MysteriousPackageGiftState.PreShow, 0)]
    [InlineData(3, MysteriousPackageGiftState.IsGot, 0)]
    [InlineData(75, MysteriousPackageGiftState.IsExpired, 1)]
    public void A_parcel_can_be_opened_once_between_its_two_times(int hours, MysteriousPackageGiftState state, int letters)
    {
        // The server is declared first and therefore disposed last, after the game that talks to
        // it.
        using var server = new NearServer();
        using var game = new ServedGame(server.Gateway);
        game.Start();
        StorageManager.User.Level = 20;
        StorageManager.User.MailData.Clear();
        // The first return home brings the parcel, so its id and table row can be read only after
        // this.
        ComeHome();
        var parcel = MysteriousPackageLogic.MPCurID;
        var goods = MysteriousPackageLogic.MPTableInfo!.Rewards;

        // After 1 hour it is too early, after 3 it opens, and after 75 it has expired and a letter
        // has come instead.
        SystemClock.SetServerTime(SystemClock.ServerTime + hours * Hour);
        ComeHome();
        var isOpened = MysteriousPackageLogic.Open() is not null;
        // A second opening gives nothing in any of the three cases.
        Assert.Null(MysteriousPackageLogic.Open());
        Assert.Equal((state, letters), ((MysteriousPackageGiftState)StorageManager.User.MysteriousPackageGiftDic[parcel], StorageManager.User.MailData.Count));
        // The goods are owned exactly when the first call to Open returned something.
        Assert.Equal(isOpened, CommonUtil.IsExistGoods(goods));

        static void ComeHome() => EventDispatcher.TriggerEvent(EventKey.SceneFinishedLoading, SceneName.MapScene);
    }

    [Fact]
    public void A_look_into_the_parcel_shows_the_furniture_in_its_place()
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        SystemClock.SetServerTime(SystemClock.Now);
        game.EnterVilla();
        MysteriousPackageLogic.Arrive(1, SystemClock.ServerTime - Hour);
        game.Show(UIModuleEnum.UIMysteriousPackage);
        game.Press("Bg/Preview");
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIPreviewFurniture), "the preview");
        Assert.Equal(0, MapManager.viewRoot!.GetMapViewRoomByRoomID("Hall")!.GetObj("HallHedgehog")!.SkinIndex);

        game.Press(Key.Escape);
        game.Run(1);
        Assert.True(game.Screens.IsUIVisible(UIModuleEnum.UIMysteriousPackage));
        // The preview put the piece on view without giving it to the player.
        Assert.False(CommonUtil.IsExistGoods(MysteriousPackageLogic.MPTableInfo!.Rewards));
    }

    [Fact]
    public void What_was_in_the_ticking_parcel_stands_in_the_hall()
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        SystemClock.SetServerTime(SystemClock.Now);
        // Three hours after arrival is inside the opening period, so Open must not return null
        // here.
        MysteriousPackageLogic.Arrive(1, SystemClock.ServerTime - 3 * Hour);
        var parcel = MysteriousPackageLogic.Open()!;
        // Opening also marks the parcel's cut scene as finished.
        Assert.True(DataManager.taskInfo.TaskIsFinshed(parcel.CutSceneId));
        Assert.Equal("HallHedgehog", MapConfig.instance.GetObjsBySkinId(DataTransfer.GetSkinId(parcel.Rewards.Item))[0]);
    }
}
