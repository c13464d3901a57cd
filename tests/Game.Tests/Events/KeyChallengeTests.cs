/*
 * Checks the key event, in which missions earn keys and keys open gifts. Begin starts the event
 * for 14 days. The tests then fetch the missions from Keys, set or earn progress on their nodes,
 * and move the server's time over midnight or into another week. Missions are table rows, while
 * progress and payment lie in the ChallengeNode that NodeOf finds for them. Some tests work on the
 * logic alone, and others open the event page to see that it follows.
 */
using Petalwheel.Events;
using Petalwheel.Tables;

namespace Petalwheel.Tests.Events;

public class KeyChallengeTests
{
    const int Day = 86400;

    static KeyChallengeActivityLogic Keys => ActivityManager.Instance.KeyChallengeActivityLogic;

    [Fact]
    public void Missions_go_forward_are_paid_once_and_the_next_day_brings_new_ones()
    {
        using var game = Begin();
        var missions = Keys.GetCurChallengeList();
        // Two missions of a day come first, then three longer ones.
        Assert.Equal([true, true, false, false, false], missions.Select(static mission => KeyChallengeActivityLogic.IsDay(mission.Time)));
        var today = missions[0];
        Assert.False(Keys.FinishChallenge(today));

        // Args.Count is the goal. Below it FinishChallenge refuses, at it the mission is paid, and
        // a second call refuses again.
        NodeOf(today)!.Progress = today.Args.Count;
        Assert.True(Keys.FinishChallenge(today));
        Assert.False(Keys.FinishChallenge(today));
        Assert.Equal(1, Keys.Collect);
        // A paid mission stays in the list but moves to its end.
        Assert.Equal(today, Keys.GetCurChallengeList()[^1]);

        SystemClock.SetServerTime(SystemClock.ServerTime + Day);
        var tomorrow = Keys.GetCurChallengeList();
        Assert.Equal(5, tomorrow.Count);
        Assert.All(tomorrow, static mission => Assert.Equal((0, false), (NodeOf(mission)!.Progress, NodeOf(mission)!.IsGetAward)));
    }

    [Fact]
    public void A_new_week_brings_new_long_missions_also_to_who_has_done_some()
    {
        using var game = Begin();
        var done = Keys.GetCurChallengeList().Find(static mission => !KeyChallengeActivityLogic.IsDay(mission.Time))!;
        NodeOf(done)!.Progress = done.Args.Count;
        Assert.True(Keys.FinishChallenge(done));
        // One of the three long missions is paid, so two are open.
        Assert.Equal(2, OpenWeek());

        // Eight days are more than a week, so a new week has begun whatever day the test started
        // on, and the event's 14 days are not over yet.
        SystemClock.SetServerTime(SystemClock.ServerTime + 8 * Day);
        Assert.Equal(3, OpenWeek());

        static int OpenWeek() => Keys.GetCurChallengeList().Count(static mission => !KeyChallengeActivityLogic.IsDay(mission.Time) && !NodeOf(mission)!.IsGetAward);
    }

    [Fact]
    public void Only_what_a_mission_asks_for_brings_it_forward_and_never_past_its_goal()
    {
        using var game = Begin();
        var blossoms = Have(103);
        var customer = Have(107);
        // Gaining 500 of goods 1 moves neither mission. Losing 12 brings mission 107 forward by
        // 12, and gaining 40 of goods 3 brings mission 103 forward by 40.
        DataManager.userInfo.ChangeGoodsCount(1, 500, 0, []);
        DataManager.userInfo.ChangeGoodsCount(1, -12, 0, []);
        DataManager.userInfo.ChangeGoodsCount(3, 40, 0, []);
        Assert.Equal((40, 12), (NodeOf(blossoms)!.Progress, NodeOf(customer)!.Progress));

        DataManager.userInfo.ChangeGoodsCount(3, 40, 0, []);
        // A second 40 would make 80, but the progress stops at the goal of 60.
        Assert.Equal(60, NodeOf(blossoms)!.Progress);

        var levels = Have(109);
        // Each event counts as one level, whatever numbers it carries, so two events make 2.
        EventDispatcher.TriggerEvent(EventKey.ActyLevelChange, 15, 8, 0, new List<Goods>());
        EventDispatcher.TriggerEvent(EventKey.ActyLevelChange, 16, 3, 30, new List<Goods>());
        Assert.Equal(2, NodeOf(levels)!.Progress);
    }

    [Fact]
    public void A_mission_is_swapped_for_another_of_its_length_by_who_can_pay()
    {
        using var game = Begin();
        var missions = Keys.GetCurChallengeList();
        // SwitchId only proposes a mission. Nothing is paid or replaced until Switch is called
        // with it.
        var other = Keys.SwitchId(missions[0])!;
        Assert.DoesNotContain(other, missions);
        Assert.True(KeyChallengeActivityLogic.IsDay(other.Time));

        // The swap costs 10 of goods 1: with 9 it is refused, and with 10 it leaves nothing. The
        // old mission then has no node any more.
        DataManager.userInfo.SetGoodsCount(1, 9);
        Assert.False(Keys.Switch(missions[0], other));
        DataManager.userInfo.SetGoodsCount(1, 10);
        Assert.True(Keys.Switch(missions[0], other));
        Assert.Equal((0, null), (DataManager.userInfo.GetGoodsCount(1), NodeOf(missions[0])));
        Assert.Contains(other, Keys.GetCurChallengeList());
    }

    [Fact]
    public void A_mission_that_the_price_of_its_own_swap_completes_is_paid()
    {
        using var game = Begin();
        Keys.GetCurChallengeList();
        var spend = Have(107);
        DataManager.userInfo.SetGoodsCount(1, 10);
        // The mission counts what is spent and lacks exactly the 10 that the swap costs. Paying
        // completes it, so its key must be given before it is replaced.
        NodeOf(spend)!.Progress = spend.Args.Count - 10;
        Assert.Equal((true, 1), (Keys.Switch(spend, Keys.SwitchId(spend)!), Keys.Collect));
    }

    [Theory]
    [InlineData("Cancel", 20, 0), InlineData("Ok", 15, 1)]
    public void Keys_that_cost_emeralds_are_bought_by_who_agrees(string answer, int emeralds, int keys)
    {
        using var game = Begin();
        _ = game.Screens;
        // The price is put into the table before BuyKeys reads it: 5 emeralds for one key. Ok
        // turns 20 emeralds into 15 and gives a key, while Cancel leaves both as they were.
        typeof(TableGameConst).GetProperty(nameof(TableGameConst.ExchangeGreenToKey))!.SetValue(Table.GameConst, $"{Table.GoodsId.ACoin}:5:0,143:1:0");
        DataManager.userInfo.SetGoodsCount(Table.GoodsId.ACoin, 20);
        Keys.BuyKeys(static _ => { });
        game.TurnTo(UIModuleEnum.UIConfirmTips);
        game.Run(1);
        game.Press($"Bg/Buttons/{answer}");
        game.Run(1);
        Assert.Equal((emeralds, keys), (DataManager.userInfo.GetGoodsCount(Table.GoodsId.ACoin), Keys.Collect));
    }

    [Fact]
    public void Each_gift_lies_in_a_box_that_can_be_seen()
    {
        using var game = Begin();
        Assert.All(GMTable.KeyChallenge.GetAll(), static gift => Assert.True(gift.PictureOf(isOpen: false) is not null && gift.PictureOf(isOpen: true) is not null));
    }

    [Fact]
    public void Who_is_there_at_midnight_is_paid_and_sees_the_new_missions()
    {
        using var game = Begin();
        var done = Keys.GetCurChallengeList()[0];
        // The goal is reached but nobody collects the key. Midnight passes with the page open, and
        // the key must be paid before the mission gives way to new ones.
        NodeOf(done)!.Progress = done.Args.Count;
        var page = game.Show("UIActivityEntry", Keys.ID);
        SystemClock.SetServerTime(SystemClock.ServerNextDay + 1);
        game.Run(1);
        Assert.Equal(1, Keys.Collect);
        // Both sides are sorted, so this compares which cards are shown and not their order on the
        // page.
        Assert.Equal(Keys.GetCurChallengeList().Select(static mission => $"{mission.Id}").Order(),
            page.Object.GetAllBelow<ChallengeItem>().Where(static card => card.Object.Active).Select(static card => card.Object.Name).Order());
    }

    [Fact]
    public void Who_is_asked_about_a_swap_over_midnight_does_not_pay_for_a_new_mission()
    {
        using var game = Begin();
        DataManager.userInfo.SetGoodsCount(1, 10);
        var yesterdays = Have(110);
        game.Show("UIActivityEntry", Keys.ID);
        // The question is opened before midnight and answered after it. By then its mission is
        // gone, so Ok must neither take the 10 coins nor change the new list.
        game.Press($"Pages/Viewport/Content/UIKeyChallengeActivity/Missions/Viewport/Content/{yesterdays.Id}/Swap");
        game.Run(1);
        SystemClock.SetServerTime(SystemClock.ServerNextDay + 1);
        game.Run(1);
        var todays = Keys.GetCurChallengeList();
        game.TurnTo(UIModuleEnum.UITip);
        game.Press("Bg/OkBtn");
        game.Run(1);
        Assert.Equal(10, DataManager.userInfo.GetGoodsCount(1));
        Assert.Equal(todays, Keys.GetCurChallengeList());
    }

    [Fact]
    public void No_mission_is_swapped_any_more_once_there_are_keys_for_all_gifts()
    {
        using var game = Begin();
        // One key short of what all gifts need, swapping is still offered. The next key ends it.
        DataManager.userInfo.SetGoodsCount(143, KeyChallengeActivityLogic.KeysWanted - 1);
        var page = game.Show("UIActivityEntry", Keys.ID).Object;
        Assert.True(CanSwap());

        DataManager.userInfo.ChangeGoodsCount(143, 1, 0, []);
        // The cards are looked at again only after a reward screen has been opened over the page
        // and closed.
        UIGetReward.Open([new Goods(143, 1, 0)]);
        game.Run(2);
        game.Screens.HideUI("Tips/UIGetReward", immediately: true);
        Assert.False(CanSwap());

        bool CanSwap() => page.GetAllBelow<ChallengeItem>(inactiveToo: false).Exists(static card => card.Object.Child("Swap")!.Active);
    }

    [Fact]
    public void The_page_opens_one_reached_gift_after_another()
    {
        using var game = Begin();
        var mission = Have(101);
        NodeOf(mission)!.Progress = mission.Args.Count;
        // The three keys are set directly, and the finished mission adds one when its button is
        // pressed.
        DataManager.userInfo.SetGoodsCount(143, 3);
        game.Show("UIActivityEntry", Keys.ID);
        game.Press($"Pages/Viewport/Content/UIKeyChallengeActivity/Missions/Viewport/Content/{mission.Id}/Go");

        for (var screens = 0; screens < 3; screens++)
        {
            // A reward screen is pressed only when it has fully opened, and the next one is
            // awaited after it. When three are confirmed, the queue must be empty and no fourth
            // visible.
            game.RunUntil(() => game.Screens.GetUI("Tips/UIGetReward") is { m_CurrentStage: UILifeCircle.ShowEnd }, $"reward {screens + 1}");
            game.TurnTo("Tips/UIGetReward");
            game.Press("RewardPanel/Ok");
            game.Run(4);
        }

        Assert.Empty(Keys.Awardlink);
        Assert.Equal(AwardState.Gain, Keys.StateOf(GMTable.KeyChallenge.Get(2)!));
        Assert.False(game.Screens.IsUIVisible("Tips/UIGetReward"));
    }

    static TestGame Begin()
    {
        var game = new TestGame();
        StorageManager.Instance.Init();
        ActivityManager.Init();
        EventRehearsal.Begin(Keys, days: 14);
        return game;
    }

    /// <summary>
    /// Gives null for a mission the player does not hold, which is how the swap test sees that the
    /// old one is gone.
    /// </summary>
    static ChallengeNode? NodeOf(TableChallengeLib mission) => Keys.TryGetChallengeNode(mission.Id, out var node) ? node : null;

    /// <summary>The player has just this mission, beside those that are drawn.</summary>
    static TableChallengeLib Have(int id)
    {
        var mission = Table.ChallengeLib.Get(id)!;
        // A mission may already have been drawn. It is added only if it has no node, so existing
        // progress is kept and the mission is not entered twice.
        if (NodeOf(mission) is null)
            StorageManager.Instance.GetStorage<StorageActivityInfo>().KeyChallenge_Data[Keys.ID].AddNode(mission);

        return mission;
    }
}
