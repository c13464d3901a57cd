/*
 * Opens the bonus page and the win screen as samples, first setting the server's clock from the
 * device's, because a bonus ends by server time.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Events;

static class BuffSamples
{
    [Sample(UIModuleEnum.UILevelBuff)]
    static void HalfAnHour()
    {
        SystemClock.SetServerTime(SystemClock.Now);
        UIManager.Instance.ShowUI(UIModuleEnum.UILevelBuff, SystemClock.ServerTime + Table.GameConst.BuffLevelDuration);
    }

    [Sample(UIModuleEnum.UIGameWinNew + "/Buff")]
    static void TwiceTheBlossoms()
    {
        UICommonLogic.Instance.Init();
        SystemClock.SetServerTime(SystemClock.Now);
        // Must come before SetLevelBuff, which reads the level and refuses a new bonus when a
        // chain comes next.
        DataManager.userInfo.Level = 16;
        ActivityManager.Instance.BuffRewardLogic.SetLevelBuff(SystemClock.ServerTime + Table.GameConst.BuffLevelDuration);
        GameWinNew.Open([new(Table.GoodsId.Star, 3), new(Table.GoodsId.Coin, 25), new(Table.GoodsId.Flower, 24)], []);
    }
}
