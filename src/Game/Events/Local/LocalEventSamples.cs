using Petalwheel.DevTools;

namespace Petalwheel.Events;

static class LocalEventSamples
{
    [Sample("Activity/TraffickingSell/UILocalTraffickingSell")]
    static void Stall()
    {
        DataManager.userInfo.ACoins = 45;
        Begin(9011001);
        UIManager.Instance.ShowUI("Activity/TraffickingSell/UILocalTraffickingSell");
        UITopBar.Instance.Show(TopBarType.ACoin, false);
    }

    [Sample("UIMainGameView/Sale")]
    static void StallOverTheVilla()
    {
        UICommonLogic.Instance.Init();
        Begin(9011001);
        UIManager.Instance.ShowUI(UIModuleEnum.UIMainGameView);
    }

    [Sample("Tips/UIConfirmBuy")]
    static void Bundle()
    {
        Stall();
        var sale = (ISale)LocalActivityManager.Instance.LocalTraffickingSellLogic;
        Ask(sale.Bundles[0]);
    }

    [Sample("Tips/UIConfirmBuy/Single")]
    static void SingleGoods()
    {
        Stall();
        Ask(((ISale)LocalActivityManager.Instance.LocalTraffickingSellLogic).Bundles[2]);
    }

    static void Ask(IBundle bundle) =>
        UIManager.Instance.ShowUI(UIModuleEnum.UIConfirmBuy, CommonUtil.GetItemSprite(bundle.Content[0]), "", bundle.Price, (Action)(static () => { }), bundle.Content);

    /// <summary>Lets an event run from now on.</summary>
    static void Begin(int id)
    {
        LocalActivityManager.Instance.Refresh();
        LocalActivityManager.Instance.Begin(LocalActivityManager.ConfigNew.activityConfigs.Find(entry => entry.Id == id)!);
    }
}
