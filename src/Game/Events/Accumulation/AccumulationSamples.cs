/*
 * Begins a rehearsed run of the server's collection, sets how much the player holds, and opens the
 * page or the map sign on it.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Events;

static class AccumulationSamples
{
    /// <summary>Two cups are reached, one of them was taken.</summary>
    [Sample("Activity/Accumulation/UIAccumulation")]
    static void TwoCups()
    {
        var tower = ActivityManager.Instance.AccumulationActivity;
        EventRehearsal.Begin(tower);
        DataManager.userInfo.SetGoodsCount(tower.CurrencyType, 31);
        IAccumulation rules = tower;
        // Comes after the count is set, since a row that is not ready gives nothing.
        rules.AddAwardNode(tower.Rows[0]);
        // Equal to the number held, so the tower has nothing to grow.
        rules.AnimFillCount = 31;
        tower.Show();
    }

    [Sample(UIModuleEnum.UIHalloweenMapImage)]
    static void SignOfTheTower()
    {
        var tower = ActivityManager.Instance.AccumulationActivity;
        EventRehearsal.Begin(tower);
        DataManager.userInfo.SetGoodsCount(tower.CurrencyType, 12);
        UIHalloweenMapImage.Open(tower, UIManager.Instance.Object);
    }
}
