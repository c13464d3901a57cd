using Petalwheel.DevTools;

namespace Petalwheel.Ui;

static class MainViewSamples
{
    [Sample("UIMainGameView")]
    static void OverTheVilla()
    {
        UICommonLogic.Instance.Init();
        (DataManager.userInfo.Level, DataManager.userInfo.HeadIconID) = (12, 1);
        DataManager.userInfo.SetGoodsCount(Table.GoodsId.Coin, 1250);
        UIManager.Instance.ShowUI(UIModuleEnum.UIMainGameView);
    }
}
