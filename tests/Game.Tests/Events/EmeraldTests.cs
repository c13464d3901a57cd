using Petalwheel.Events;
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
    [InlineData(9, false, "emeralds", false), InlineData(12, false, "a stove", true), InlineData(12, true, "a stove that is the player's", false)]
    public void A_theme_sells_nothing_that_is_the_players_and_no_emeralds(int won, bool isOwned, string next, bool isSold)
    {
        ITheme theme = Events.ThemeActivity;
        EventRehearsal.Begin(Events.ThemeActivity, run: 2);
        theme.SetCommonLevelCount(won);
        theme.Claim();
        Have(theme.Next!.Award, isOwned);
        Events.ThemeActivity.Show();
        Assert.True((isSold, isOwned) == (Shows<ThemeItem>("Card/Buy"), Shows<ThemeItem>("Card/Own")), next);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Nobody_pays_for_a_dish_whose_gift_is_theirs(bool isOwned)
    {
        EventRehearsal.Begin(Events.BanquetMrsGraceLogic);
        var dish = BanquetMrsGraceLogic.GetAllLevelTable()[^1];
        Events.BanquetMrsGraceLogic.CurMainLvlNum = dish.LevelNum - 1;
        Have(dish.Reward, isOwned);
        Events.BanquetMrsGraceLogic.Show();
        Assert.Equal(!isOwned, Shows<UIBanquetMrsGraceItem>("Card/Buy"));
    }

    /// <summary>Page 4 has only a golden side.</summary>
    [Theory]
    [InlineData(10, false, true), InlineData(15, false, false), InlineData(15, true, true)]
    public void Nobody_pays_for_the_way_to_an_empty_page(int won, bool hasGoldPages, bool isSold)
    {
        var album = Events.BattlePassActivity;
        EventRehearsal.Begin(album);
        CounterManager.Instance.SetCounterValue(album.ID, won);
        if (hasGoldPages)
            DataManager.userInfo.AddBattlePass(album.ID, []);

        game.Screens.ShowUI(album.Config!.UIName);
        Assert.Equal(isSold, Shows<UIBattlePassItem>("Mark/Skip"));
    }

    static void Have(Goods reward, bool isOwned)
    {
        if (isOwned)
            DataManager.userInfo.ChangeGoodsCount(reward, []);
    }

    bool Shows<TRow>(string part) where TRow : Component
    {
        game.Run(1);
        return game.Screens.Object.GetAllBelow<TRow>(inactiveToo: false).Exists(row => row.Object.Child(part)!.IsActiveInTree);
    }
}
