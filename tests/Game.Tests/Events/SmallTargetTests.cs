/*
 * Checks two events that reward progress in levels: a hunt with targets and a wheel that turns for
 * levels won. Both are fed through EventDispatcher, as if levels had been played, and book their
 * gifts at that moment. The screens come later, when HandleCollectInter is called, and its
 * callback tells that the last one has been closed. The tests therefore look at the balances first
 * and at the screens afterwards.
 */
using Petalwheel.Events;
using Petalwheel.Tables;

namespace Petalwheel.Tests.Events;

public sealed class SmallTargetTests : IDisposable
{
    readonly TestGame game = new();

    public SmallTargetTests() => StorageManager.Instance.Init();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Every_target_that_is_passed_pays_once_and_is_shown_after_the_level()
    {
        var hunt = ActivityManager.Instance.HardLevelCollectActivityLogic;
        EventRehearsal.Begin(hunt);
        var (coins, targets) = (DataManager.userInfo.Coins, hunt.Targets);
        // A neighbouring goods id must not count, however many are gathered.
        Gather(hunt.CurrencyType + 1, 30);
        Assert.Equal(0, hunt.CurCollect);

        // One haul passes two targets at once, and one piece more pays nothing further. The
        // progress then counts from the second target: with conditions 10 and 25 it would read 1
        // of 15.
        Gather(hunt.CurrencyType, targets[1].UnlockCondition);
        Gather(hunt.CurrencyType, 1);
        Assert.Equal(coins + targets[0].Award[0].Count, DataManager.userInfo.Coins);
        Assert.Equal((targets[2], new Int2(1, targets[2].UnlockCondition - targets[1].UnlockCondition)), hunt.CalculateNormalProgress(hunt.CurCollect));

        var (boxes, isOver) = (0, false);
        _ = game.Screens;
        hunt.HandleCollectInter(default, () => isOver = true);
        // Closing a box brings up the next one or, after the last, the callback. The limit of five
        // ends the loop if the callback never comes; two passed targets mean two boxes.
        for (; !isOver && boxes < 5; boxes++)
        {
            game.Run(1);
            game.Screens.HideUI(UIModuleEnum.UIGetRewardWithBox, immediately: true);
        }

        Assert.Equal(2, boxes);
        Gather(hunt.CurrencyType, 100);
        Assert.False(hunt.IsRunning);
    }

    [Fact]
    public void Gifts_of_one_level_say_which_is_one_more_and_which_the_last()
    {
        var hunt = ActivityManager.Instance.HardLevelCollectActivityLogic;
        EventRehearsal.Begin(hunt);
        Gather(hunt.CurrencyType, hunt.Targets[^1].UnlockCondition);
        _ = game.Screens;
        hunt.HandleCollectInter(default, static () => { });
        List<(string, string)> said = [];
        // TurnTo is needed in each round because every gift has a new box, and TextOf reads from
        // the root that was turned to last. The first and last box have titles of their own, those
        // between say "more".
        for (var gift = 0; gift < hunt.Targets.Count; gift++)
        {
            game.TurnTo(UIModuleEnum.UIGetRewardWithBox);
            said.Add((TextOf("Ribbon/Text"), TextOf("SubTitle")));
            game.Screens.HideUI(UIModuleEnum.UIGetRewardWithBox, immediately: true);
        }

        var more = (LanguageTool.Get("Reward_More"), "");
        Assert.Equal([(LanguageTool.Get("Activity_FireflyMaster1"), ""), more, more, (LanguageTool.Get("reward_id_2"), LanguageTool.Get("Activity_FireflyMaster2"))], said);

        string TextOf(string place) => game.Root.Child<Text>("RewardPanel/" + place)!.Value;
    }

    [Fact]
    public void The_wheel_is_turned_once_for_each_target_and_then_the_win_is_shown()
    {
        var wheel = ActivityManager.Instance.MainLevelTalentTurntableLogic;
        EventRehearsal.Begin(wheel);
        var prizes = Table.Gift.Get(MainLevelTalentTurntableLogic._giftId)!.GiftGoods;
        var before = prizes.Sum(Held);
        for (var level = 30; level < 36; level++)
            EventDispatcher.TriggerEvent(EventKey.MainLevelChange, level, level + 1);

        // The prize is in the player's hands before the wheel is even shown; the turn below only
        // tells of it.
        Assert.NotEqual(before, prizes.Sum(Held));
        var isOver = false;
        _ = game.Screens;
        wheel.HandleCollectInter(default, () => isOver = true);
        game.TurnTo("Activity/MainLevelTalentTurntable/UITurntable");
        game.Run(1);
        game.Press("Start");
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIGetReward), "the prize");
        game.Screens.HideUI(UIModuleEnum.UIGetReward, immediately: true);
        // No time runs between closing the prize and this line, so the callback has to be called
        // by the closing itself.
        Assert.True(isOver);
    }

    static int Held(Goods prize) => DataManager.userInfo.GetGoodsCount(prize.Kind);

    /// <summary>
    /// Adds to what was gathered before; the count is one level's haul and not a new total.
    /// </summary>
    static void Gather(int goods, int count) => EventDispatcher.TriggerEvent(EventKey.OnLevelCollect, new Goods(goods, count));
}
