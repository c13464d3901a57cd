using Petalwheel.Boot;
using Petalwheel.Tests.Net;

namespace Petalwheel.Tests.Shop;

public sealed class BalloonTests
{
    [Fact]
    public void A_balloon_comes_after_a_while_and_its_gift_is_given_once()
    {
        using var server = new NearServer();
        using var game = new ServedGame(server.Gateway);
        game.Start();
        StorageManager.User.Level = 20;
        var logic = Petalwheel.Events.ActivityManager.Instance.AdsLovePackageLogic;
        ComeHome();
        Assert.Null(logic.LPTableCurRandomAward);

        SystemClock.SetServerTime(SystemClock.ServerTime + 3600);
        ComeHome();
        var gift = logic.LPTableCurRandomAward!.RandomRewards[0];
        var before = DataManager.userInfo.GetGoodsCount(gift.Kind);
        game.Screens.ShowUI(UIModuleEnum.UIMainGameView);
        game.Run(12);
        Press(UIModuleEnum.UIMainGameView, "Sky/Balloon");
        game.Run(1);
        Press(UIModuleEnum.UIAdsLovePackage, "Bg/Watch");
        game.Run(8);

        Assert.Equal(before + gift.Count, DataManager.userInfo.GetGoodsCount(gift.Kind));
        Assert.Equal((null, 1), (logic.LPTableCurRandomAward, StorageManager.User.LovePackageAdsCount));

        void Press(string screen, string button) => game.Screens.GetUI(screen)!.Object.Child<Button>(button)!.Press();

        static void ComeHome() => EventDispatcher.TriggerEvent(EventKey.SceneFinishedLoading, SceneName.MapScene);
    }
}
