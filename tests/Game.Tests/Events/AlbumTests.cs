/*
 * Checks the season album: which presents its pages give, how it is bought, how steps are paid for
 * with emeralds, and when its offer comes up. The constructor sets up storage, reads Screens and
 * then begins a rehearsed season, so a test starts with a running album. Progress comes from Win,
 * which sends level events, and the results are read from the album, the player's goods and the
 * visible windows.
 */
using Petalwheel.Boot;
using Petalwheel.Events;
using Petalwheel.Shop;
using Petalwheel.Tables;

namespace Petalwheel.Tests.Events;

public sealed class AlbumTests : IDisposable
{
    readonly TestGame game = new();

    public AlbumTests()
    {
        StorageManager.Instance.Init();
        _ = game.Screens;
        EventRehearsal.Begin(Album);
    }

    static BattlePassActivityLogic Album => ActivityManager.Instance.BattlePassActivity;
    static List<GMTableBattlePass> Pages => BattlePassActivityLogic.Pages;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Won_levels_open_pages_whose_presents_are_given_once()
    {
        var page = Pages[0];
        // One level short of the page's condition Take must give null; the single win below closes
        // the gap.
        Win(page.UnlockCondition - 1);
        Assert.Null(Album.Take(page, isPaid: false));

        Win(1);
        Assert.Equal(page.FreeAward, Album.Take(page, isPaid: false));
        Assert.Null(Album.Take(page, isPaid: false));
        Assert.Null(Album.Take(page, isPaid: true));
        Assert.Equal(page.FreeAward.Count, DataManager.userInfo.GetGoodsCount(page.FreeAward.Kind));
    }

    [Fact]
    public void The_album_is_bought_for_its_season_and_opens_the_pages_that_were_turned()
    {
        Win(Pages[0].UnlockCondition);
        Purchaser.Init();
        game.Loop.Purchases.Decide = _ => true;
        Purchaser.Buy(Album.ID);
        game.Run(0.1);

        Assert.True(Album.HasBuyBattlePass);
        Assert.Equal(Pages[0].PayAward, Album.Take(Pages[0], isPaid: true));
    }

    [Fact]
    public void Nobody_pays_for_an_album_whose_season_ends_while_they_are_asked()
    {
        Purchaser.Init();
        game.Show(Album.OfferName);
        game.Press("Bg/Buy");
        Assert.NotNull(game.Loop.Purchases.Question);
        // One second past the end of the season, while the question is still open; the yes that
        // follows must not count as a payment.
        SystemClock.SetServerTime(SystemClock.ServerTime + Album.SecondsLeft + 1);
        game.Run(1);
        game.Loop.Purchases.Answer(true);
        game.Run(0.1);
        Assert.Equal(0, StorageManager.User.PayCount);
    }

    [Fact]
    public void Steps_are_bought_up_to_the_next_page_and_never_lead_back()
    {
        var emeralds = Table.GoodsId.ACoin;
        DataManager.userInfo.SetGoodsCount(emeralds, 1000);
        Win(Pages[0].UnlockCondition);
        Album.BuyProgressByTicket(Pages[1], static () => { });
        Confirm();
        // Reaching the second page costs its Consume out of 1000. The same pair is expected again
        // below, since the first page lies behind the progress and must neither lower it nor cost
        // anything.
        Assert.Equal((Pages[1].UnlockCondition, 1000 - Pages[1].Consume), (Album.CurrActivityProgress, DataManager.userInfo.GetGoodsCount(emeralds)));

        Album.BuyProgressByTicket(Pages[0], static () => { });
        Confirm();
        Assert.Equal((Pages[1].UnlockCondition, 1000 - Pages[1].Consume), (Album.CurrActivityProgress, DataManager.userInfo.GetGoodsCount(emeralds)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_buys_the_album_in_the_villa_sees_it_at_once(bool pays)
    {
        Purchaser.Init();
        game.Loop.Purchases.Decide = _ => pays;
        game.Show(Album.OfferName);
        game.Run(1);
        game.Press("Bg/Buy");
        game.Run(2);
        // The offer is gone in both cases; the album's own page shows just when the payment went
        // through.
        Assert.Equal((pays, false), (game.Screens.IsUIVisible(Album.Config!.UIName), game.Screens.IsUIVisible(Album.OfferName)));
    }

    /// <summary>Its wallpaper hangs in the wardrobe: the heroine cannot wear it.</summary>
    [Fact]
    public void A_new_album_opens_at_its_very_beginning()
    {
        GameConfig.DebugThisRun();
        game.Show(Album.Config!.UIName);
        game.Run(1);
        Assert.Contains(Pages, static page => UserInfo.IsWallpaper(page.PayAward.Item));
        Assert.Equal(0, game.Root.Child<LongList>("Pages")!.Area.Offset.Y);
    }

    [Fact]
    public void A_full_album_opens_at_its_last_page()
    {
        Win(Pages[^1].UnlockCondition);
        game.Show(Album.Config!.UIName);
        game.Run(1);
        // With ten pages this asks for index 8, the last but one, which has a cell when the list
        // opens at its end.
        Assert.NotNull(game.Root.Child<LongList>("Pages")!.CellAt(Pages.Count - 2));
    }

    [Fact]
    public void An_album_is_offered_once_a_level_is_won_and_closing_the_offer_leads_back_to_the_villa()
    {
        UICommonLogic.Instance.Init();
        Album.ActivityData!.RemoveKey(ActivityLogic.FirstEnter);
        // The value is thrown away; what counts is that Instance is read before the level is won.
        _ = PopStackManager.Instance;
        Win(1);
        game.EnterVilla();
        game.RunUntil(() => game.Screens.GetUI(Album.OfferName) is { m_CurrentStage: UILifeCircle.ShowEnd } && !game.Screens.IsUIVisible("AnimTip"), "the offer");
        game.TurnTo(Album.OfferName);
        game.Press("Bg/Close");
        game.Run(3);
        Assert.Equal((true, false), (Album.IsEnter, game.Screens.IsUIVisible(Album.Config!.UIName)));
        Assert.False(Album.IsDaliyFirstEnter());
        SystemClock.SetServerTime(SystemClock.ServerTime + SystemClock.secondsOfDay);
        // Asking changes the answer: the first call of a new day gives true and uses it up, so the
        // second gives false. The tuple is evaluated from left to right, which keeps that order.
        Assert.Equal((true, false), (Album.IsDaliyFirstEnter(), Album.IsDaliyFirstEnter()));
    }

    static void Win(int levels)
    {
        // Win(2) sends 20 to 21 and 21 to 22. A later Win starts at 20 again, so progress rests on
        // the number of events and not on the level in them.
        for (var i = 0; i < levels; i++)
            EventDispatcher.TriggerEvent(EventKey.MainLevelChange, 20 + i, 21 + i);
    }

    /// <summary>The wallet asks before it takes emeralds.</summary>
    void Confirm()
    {
        if (game.Screens.IsUIVisible(UIModuleEnum.UIConfirmTips))
            game.Screens.GetUI(UIModuleEnum.UIConfirmTips)!.Object.Child<Button>("Bg/Buttons/Ok")!.Press();

        game.Run(1);
    }
}
