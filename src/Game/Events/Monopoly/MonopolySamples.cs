using Petalwheel.DevTools;

namespace Petalwheel.Events;

static class MonopolySamples
{
    [Sample("Activity/Monopoly/UIMonopoly")]
    static void OnTheWay()
    {
        var walk = ActivityManager.Instance.MonopolyActivityLogic;
        EventRehearsal.Begin(walk);
        walk.IsSameDay();
        walk.Throw();
        DataManager.userInfo.SetGoodsCount(Table.GoodsId.Dice, 4);
        DataManager.userInfo.SetGoodsCount(Table.GoodsId.Jetton, 17);
        walk.Show();
    }

    [Sample("Activity/Monopoly/UIExchangeDices")]
    static void DiceForEmeralds()
    {
        EventRehearsal.Begin(ActivityManager.Instance.MonopolyActivityLogic);
        UIManager.Instance.ShowUI(UIModuleEnum.UIExchangeDices);
    }
}
