using Petalwheel.Events;

namespace Petalwheel.Tests.Events;

public class TeacupTests
{
    static AccumulationActivityLogic Tower => ActivityManager.Instance.AccumulationActivity;

    [Fact]
    public void Cups_found_in_a_level_stay_found_when_it_is_left_and_played_again()
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        ActivityManager.Init();
        EventRehearsal.Begin(Tower);
        DataManager.userInfo.SetGoodsCount(Tower.CurrencyType, 7);

        Assert.Equal(4, Tower.Collect.ToCollectNum);
        Find(3);
        Assert.Equal((1, 3), (Tower.Collect.ToCollectNum, Tower.Collect.CurLevelCollectNum));

        DataManager.userInfo.Level++;
        Assert.Equal((4, 0), (Tower.Collect.ToCollectNum, Tower.Collect.CurLevelCollectNum));
        DataManager.userInfo.SetGoodsCount(Tower.CurrencyType, 108);
        Assert.Equal(2, Tower.Collect.ToCollectNum);
    }

    [Fact]
    public void A_reward_is_given_once_and_nothing_is_spent_for_it()
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        ActivityManager.Init();
        EventRehearsal.Begin(Tower);
        DataManager.userInfo.SetGoodsCount(Tower.CurrencyType, 12);
        IAccumulation rules = Tower;
        var fireflies = DataManager.userInfo.GetGoodsCount(102);

        Assert.Single(rules.Take(Tower.Rows[0]));
        Assert.Empty(rules.Take(Tower.Rows[0]));
        Assert.Empty(rules.Take(Tower.Rows[1]));
        Assert.Equal((fireflies + 1, 12), (DataManager.userInfo.GetGoodsCount(102), rules.Held));
    }

    static void Find(int cups)
    {
        for (var i = 0; i < cups; i++)
        {
            DataManager.userInfo.ChangeGoodsCount(Tower.CurrencyType, 1, 0, Tower.Report);
            Tower.Collect.AddCollectCount(1);
        }
    }
}
