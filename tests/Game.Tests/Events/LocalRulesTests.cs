/*
 * Tests the rules of trade, collection, theme and race directly on their logic objects, mostly
 * without screens. The constructor prepares a player of level 20 and lets the manager start its
 * events; xUnit builds a new instance for each test case, so this happens before every one of
 * them. Win plays the part of levels won, Buy goes through the confirmation dialog, and moving
 * DeviceTime followed by UpdateActivity brings an event to its end. What the player had reached
 * but not taken is then looked for in the mail.
 */
using Petalwheel.Events;

namespace Petalwheel.Tests.Events;

/// <summary>The rules of the events that the game runs by itself, with their real rows.</summary>
public sealed class LocalRulesTests : IDisposable
{
    readonly TestGame game = new();

    public LocalRulesTests()
    {
        StorageManager.Instance.Init();
        // Must come before UpdateActivity, which decides with this level which events begin.
        DataManager.userInfo.Level = 20;
        Events.UpdateActivity();
        _ = game.Screens;
    }

    static LocalActivityManager Events => LocalActivityManager.Instance;
    static UserInfo Player => DataManager.userInfo;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Trading_takes_the_price_once_and_levels_hold_nothing_more_when_all_is_paid_for()
    {
        ITrade trade = Events.LocalTradeActivityLogic;
        ILevelCollectActivity levels = Events.LocalTradeActivityLogic.Collect;
        Events.LocalTradeActivityLogic.Show();
        Assert.Equal((true, 4), (levels.IsOpen, levels.ToCollectNum));

        // With two goods missing a level holds 2 and no longer 4. The one collected in the current
        // level is counted apart, so ToCollectNum stays at 2 and Held does not grow.
        Player.SetGoodsCount(trade.CurrencyType, trade.Left - 2);
        Assert.Equal(2, levels.ToCollectNum);
        levels.AddCollectCount(1);
        Assert.Equal((2, 1), (levels.ToCollectNum, levels.CurLevelCollectNum));

        Assert.True(trade.AddAwardNode(trade.Rows[0]));
        Assert.False(trade.AddAwardNode(trade.Rows[0]));
        // Held and Left both fall by the price of the row, so the gap of 2 remains. Had the
        // refused second purchase also been charged, Held would lie lower by another price.
        Assert.Equal(trade.Left - 2, trade.Held);
        Player.SetGoodsCount(trade.CurrencyType, trade.Left);
        Assert.False(levels.IsOpen);

        // The assertion itself does the buying, row by row. The goods held match Left exactly, so
        // nothing may remain at the end.
        Assert.All(trade.Rows.Skip(1), row => Assert.True(trade.AddAwardNode(row)));
        Assert.Equal((0, true), (trade.Held, Events.LocalTradeActivityLogic.IsEnd));
    }

    [Fact]
    public void A_collection_spends_nothing_and_gives_each_reward_once()
    {
        IAccumulation cups = Events.LocalAccumulationActivityLogic;
        Player.SetGoodsCount(cups.CurrencyType, cups.Rows[2].RewardCondition);
        Assert.Empty(cups.AddAwardNode(cups.Rows[3]));
        Assert.Single(cups.AddAwardNode(cups.Rows[1]));
        Assert.Empty(cups.AddAwardNode(cups.Rows[1]));
        // Rewards are given for what is held, and giving them leaves the goods where they are.
        Assert.Equal(cups.Rows[2].RewardCondition, cups.Held);

        Player.SetGoodsCount(cups.CurrencyType, cups.Total);
        // Row 1 was already given above and adds nothing to these five.
        Assert.Equal(5, cups.Rows.Sum(row => cups.AddAwardNode(row).Count));
        Assert.True(Events.LocalAccumulationActivityLogic.IsEnd);
    }

    /// <summary>As far as stars reach until the first of the two begins.</summary>
    [Fact]
    public void The_furniture_of_cups_and_workshop_is_for_pieces_that_nobody_has_built_when_they_begin()
    {
        DataManager.taskInfo.AddTaskIdToFinishedList([.. Enumerable.Range(10001, 10)]);
        IAccumulation cups = Events.LocalAccumulationActivityLogic;
        ITrade workshop = Events.LocalTradeActivityLogic;
        var furniture = cups.Rows.Select(static row => row.Reward).Where(CommonUtil.IsSkin).Concat(workshop.Furniture).ToList();
        // The count comes first, because the check below would also pass on an empty list.
        Assert.Equal(4, furniture.Count);
        Assert.DoesNotContain(furniture, Player.SkinIsUnlock);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_was_reached_and_not_taken_comes_by_mail_after_the_end(bool isPlaying)
    {
        IAccumulation cups = Events.LocalAccumulationActivityLogic;
        // Set by hand, since no screen of the event is opened here that could record that the
        // player has joined.
        cups.ActivityData![ActivityLogic.FirstEnter] = Player.Level;
        Player.SetGoodsCount(cups.CurrencyType, cups.Rows[1].RewardCondition);
        cups.AddAwardNode(cups.Rows[0]);
        // Row 0 has been taken and row 1 is reached but not taken, so only row 1 may come by mail.
        // Its text is kept now, before the event is over.
        var missed = $"{cups.Rows[1].Reward}";
        if (!isPlaying)
            Events.Refresh();

        game.DeviceTime += TimeSpan.FromDays(30);
        Events.UpdateActivity();
        // The second call must not send the letter again; Assert.Single would fail on two.
        Events.UpdateActivity();
        Assert.Equal(missed, $"{Assert.Single(Assert.Single(StorageManager.User.MailData).Reward!)}");
    }

    [Fact]
    public void A_theme_gives_each_reward_once_whether_it_is_reached_or_bought()
    {
        ITheme theme = Events.LocalThemeActivityLogic;
        Player.ACoins = theme.Rows[0].Consume;
        Win(5);
        // Five wins have already reached row 0, so it can't be bought although there are coins
        // enough for it.
        Assert.False(Buy(theme, 0));
        Assert.Equal([2, 4], theme.Claim().Select(static row => row.UnlockCondition));
        Assert.Empty(theme.Claim());
        Assert.True(Player.HasSkin(theme.Rows[1].Award));

        Player.ACoins = theme.Rows[2].Consume;
        // Row 3 is refused before row 2 is bought, and again afterwards when the coins are gone.
        // Buying row 2 lifts Won from 5 to 6, as if the level had been won.
        Assert.Equal((false, true, false), (Buy(theme, 3), Buy(theme, 2), Buy(theme, 3)));
        Assert.Equal((0, 6, 6), (Player.ACoins, theme.Won, theme.TD_ACLevel_Data));

        Win(20);
        Assert.Equal(3, theme.Claim().Count);
        // Six and twenty would be 26, but Won stops at 15.
        Assert.Equal((15, true), (theme.Won, Events.LocalThemeActivityLogic.IsEnd));
    }

    [Fact]
    public void Nobody_wins_the_race_before_the_player_and_gifts_are_given_once()
    {
        IRace race = Events.LocalBallActivityLogic;
        List<int> fastest = [];
        for (var level = 1; level <= 14; level++)
        {
            Win(1);
            fastest.Add(race.GetProcessList().Skip(1).Max());
        }

        // Entry 0 of the list is the player and the others are rivals. After the third win (index
        // 2) the fastest rival may stand at 3 at most, and from the eleventh win on at 11, one
        // short of the 12 at which the player finishes.
        Assert.All(fastest.Index(), static step => Assert.InRange(step.Item, 0, Math.Min(11, step.Index + 1)));
        Assert.Equal(12, race.GetProcessList()[0]);
        Assert.Equal(race.Rows.Sum(static row => row.Reward.Count), race.GetRewards().Count);
        Assert.Empty(race.GetRewards());
        Assert.True(Events.LocalBallActivityLogic.IsEnd);
    }

    [Fact]
    public void The_level_that_was_under_way_when_the_time_was_up_is_the_last_that_counts()
    {
        var (run, week) = (Events.LocalBallActivityLogic, Events.LocalThemeActivityLogic);
        run.ActivityData![ActivityLogic.FirstEnter] = week.ActivityData![ActivityLogic.FirstEnter] = Player.Level;
        // Five wins in time and one late one make six, which reaches the third piece. Without the
        // late win only the pieces at 2 and 4 would come, and if all ten counted there would be
        // more. The list has the theme before the race, as the letters must.
        List<Goods> reached = [.. week.Rows.Take(3).Select(static piece => piece.Award), .. ((IRace)run).Rows.Take(2).SelectMany(static gift => gift.Reward)];
        Win(5);
        game.DeviceTime += TimeSpan.FromDays(7);
        Win(5);
        Events.UpdateActivity();
        Assert.Equal(reached, StorageManager.User.MailData.SelectMany(static letter => letter.Reward!));
    }

    /// <summary>The wallet asks first, and the player agrees.</summary>
    bool Buy(ITheme theme, int row)
    {
        var isPaid = false;
        theme.Buy(theme.Rows[row], _ => isPaid = true);
        // A refused purchase may open no dialog, so the button is pressed only if the dialog is
        // there. The callback sets isPaid only when the purchase goes through.
        if (game.Screens.IsUIVisible(UIModuleEnum.UIConfirmTips))
            game.Screens.GetUI(UIModuleEnum.UIConfirmTips)!.Object.Child<Button>("Bg/Buttons/Ok")!.Press();

        game.Run(1);
        return isPaid;
    }

    static void Win(int levels)
    {
        for (var i = 0; i < levels; i++)
        {
            // The level is raised before the event is fired, so listeners that read the player
            // already see the new one.
            Player.Level++;
            EventDispatcher.TriggerEvent(EventKey.MainLevelChange, Player.Level - 1, Player.Level);
        }
    }
}
