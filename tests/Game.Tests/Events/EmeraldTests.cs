/*
 * Checks what may be bought with emeralds in the theme, the banquet and the album, and at what
 * price. The rule they share is that a step which would give the player nothing new is not sold
 * alone but goes along with the next one. A test begins a rehearsed run, sets the progress, uses
 * Have to decide what is owned already, and then reads the buttons or buys. Purchases pass through
 * the confirmation screen, which Agree answers.
 */
using Petalwheel.Events;
using Petalwheel.Tables;
using Petalwheel.Tasks;

namespace Petalwheel.Tests.Events;

/// <summary>Where levels lead from one present to the next, emeralds can take their place.</summary>
public sealed class EmeraldTests : IDisposable
{
    readonly TestGame game = new();

    public EmeraldTests()
    {
        StorageManager.Instance.Init();
        _ = game.Screens;
    }

    static ActivityManager Events => ActivityManager.Instance;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(9, false, "a stove beyond emeralds", true), InlineData(12, false, "a stove", true), InlineData(12, true, "a stove that is the player's", false)]
    public void A_theme_sells_nothing_that_is_the_players_and_no_emeralds_alone(int won, bool isOwned, string next, bool isSold)
    {
        ITheme theme = Events.ThemeActivity;
        EventRehearsal.Begin(Events.ThemeActivity, run: 2);
        theme.SetCommonLevelCount(won);
        // Claim comes before Next is read, so that the award given by Have belongs to the step
        // still ahead and not to one already reached.
        theme.Claim();
        Have(theme.Next!.Award, isOwned);
        Events.ThemeActivity.Show();
        Assert.NotEqual(Table.GoodsId.ACoin, theme.ForSale.Row?.Award.Kind);
        Assert.True((isSold, isOwned) == (Shows<ThemeItem>("Card/Buy"), Shows<ThemeItem>("Card/Own")), next);
    }

    [Fact]
    public void Emeralds_lead_to_the_last_reward_of_a_theme_and_those_on_the_way_do_not_help_to_pay()
    {
        ITheme theme = Events.ThemeActivity;
        EventRehearsal.Begin(Events.ThemeActivity);
        var player = DataManager.userInfo;
        // Buy only raises the question; Agree in the loop's last part pays, and ForSale then moves
        // on. The loop ends when nothing is left for sale.
        for (player.ACoins = theme.Rows.Sum(static row => row.Consume); theme.ForSale.Row is { } next; Agree())
            theme.Buy(next, static _ => { });

        // The purse began with the exact sum of the prices, so what remains is the emerald award
        // of the fifth row: it was paid out and did not lower a later price.
        Assert.Equal((theme.Rows[4].Award.Count, true), (player.ACoins, theme.Rows.All(theme.IsHad)));
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Nobody_pays_for_a_dish_whose_gift_is_theirs(bool isOwned)
    {
        EventRehearsal.Begin(Events.BanquetMrsGraceLogic);
        var dish = BanquetMrsGraceLogic.GetAllLevelTable()[^1];
        // One level short, so the last dish is not yet earned and could still be for sale.
        Events.BanquetMrsGraceLogic.CurMainLvlNum = dish.LevelNum - 1;
        Have(dish.Reward, isOwned);
        Events.BanquetMrsGraceLogic.Show();
        Assert.Equal(!isOwned, Shows<UIBanquetMrsGraceItem>("Card/Buy"));
    }

    [Fact]
    public void A_dish_whose_gift_is_the_players_is_served_with_the_next_one_that_is_bought()
    {
        var (banquet, player) = (Events.BanquetMrsGraceLogic, DataManager.userInfo);
        EventRehearsal.Begin(banquet);
        var dishes = BanquetMrsGraceLogic.GetAllLevelTable();
        banquet.CurMainLvlNum = dishes[2].LevelNum;
        // Serve is tried on the whole list, but the level count reaches only to the third dish, so
        // the fourth and fifth stay open.
        dishes.ForEach(dish => banquet.Serve(dish));
        Have(dishes[3].Reward, isOwned: true);
        // Exactly the price of both open dishes. One press on the fifth has to spend it all and
        // finish the banquet, although the gift of the fourth is owned.
        player.ACoins = dishes[3].Consume + dishes[4].Consume;
        banquet.Show();
        game.Run(1);
        var shown = game.Screens.Object.GetAllBelow<UIBanquetMrsGraceItem>(inactiveToo: false);
        Assert.Equal([false, false, false, true, false], shown.Select(static dish => dish.Object.Child("Gift/Own")!.Active));

        shown[^1].Object.Child<Button>("Card/Buy")!.Press();
        Agree();
        Assert.Equal((0, true), (player.ACoins, banquet.IsFinish));
    }

    /// <summary>Page 4 has only a golden side.</summary>
    [Theory]
    [InlineData(10, false, 10), InlineData(15, false, 20), InlineData(15, true, 10)]
    public void Nobody_pays_for_an_empty_page_alone(int won, bool hasGoldPages, int price)
    {
        var album = Events.BattlePassActivity;
        EventRehearsal.Begin(album);
        CounterManager.Instance.SetCounterValue(album.ID, won);
        if (hasGoldPages)
            DataManager.userInfo.AddBattlePass(album.ID, []);

        game.Screens.ShowUI(album.Config!.UIName);
        game.Run(1);
        var prices = game.Screens.Object.GetAllBelow<UIBattlePassItem>(inactiveToo: false).ConvertAll(static page => page.Object.Child("Mark/Skip")!).FindAll(static skip => skip.Active);
        // Distinct leaves one entry, so the visible skip marks must agree on the price and at
        // least one must be there.
        Assert.Equal([$"{price}"], prices.Select(static skip => skip.Child<Text>("Price")!.Value).Distinct());
    }

    static void Have(Goods reward, bool isOwned)
    {
        if (isOwned)
            DataManager.userInfo.ChangeGoodsCount(reward, []);
    }

    /// <summary>The wallet asks first.</summary>
    void Agree()
    {
        // The question must already be open, otherwise GetUI gives null and the test fails here.
        // The second after the press lets the purchase run through.
        game.Screens.GetUI(UIModuleEnum.UIConfirmTips)!.Object.Child<Button>("Bg/Buttons/Ok")!.Press();
        game.Run(1);
    }

    bool Shows<TRow>(string part) where TRow : Component
    {
        game.Run(1);
        // One row is enough. The part must be active together with its parents, so a button on a
        // hidden card does not count.
        return game.Screens.Object.GetAllBelow<TRow>(inactiveToo: false).Exists(row => row.Object.Child(part)!.IsActiveInTree);
    }
}
