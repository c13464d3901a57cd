/*
 * Sells hourglass tickets for the timed levels, for coins or for watching a film, with a daily
 * limit on films. Each opening reads the price and the day's film count anew. The coin path asks
 * first and pays in Buy, while the film path counts the film once the ad calls back; both end in
 * Give, which adds the tickets, hides this screen and shows what was got. The time of the last
 * daily reset is kept in the user's CDRecord, the count itself in CounterManager.
 */
namespace Petalwheel.Events;

/// <summary>Another hourglass: for coins, or for a film, of which there are some each day.</summary>
public sealed class UIExchangeTimeLimitedTicket : EventShop
{
    const string CheckTimeLimitedLvlLastWatchAdSymbolCDTime = "CheckTimeLimitedLvlLastWatchAdSymbolCDTime";

    [Bind("Bg/Buttons/Buy")] Button btnBuyByCoin = null!;
    [Bind("Bg/Buttons/Buy/Icon")] Picture imgBuyByCoin = null!;
    [Bind("Bg/Buttons/Buy/Price")] Text txtBuyByCoin = null!;
    [Bind("Bg/Buttons/Watch")] Button btnWatchADs = null!;
    [Bind("Bg/Buttons/Watch/Count")] Text txtWatchAdsProcess = null!;

    [NotCopied] List<BaseTopBarItem> topBarItems = [];

    static int Ticket => Table.GoodsId.TimeLimitedLevelTicket;
    static int MostFilms => Table.GameConst.TimeLimitedLevelWatchAdMaxNum;
    static TimeLimitedLevelLogic Logic => ActivityManager.Instance.TimeLimitedLevelLogic;

    protected override ActivityLogic Event => Logic;

    /// <summary>
    /// A missing record reads as 0, which FilmsToday takes for another day, so the count then
    /// starts from zero.
    /// </summary>
    static int LastWatchAdCDTime
    {
        get => StorageManager.User.CDRecord.GetValueOrDefault(CheckTimeLimitedLvlLastWatchAdSymbolCDTime);
        set => StorageManager.User.CDRecord[CheckTimeLimitedLvlLastWatchAdSymbolCDTime] = value;
    }

    /// <summary>
    /// Underscores become commas before parsing. The first entry is the price and the second the
    /// goods; with fewer than two entries both are default Goods.
    /// </summary>
    static (Goods Price, Goods Goods) ParseCoinExchangeInfo() =>
        Table.string2List_Triangle_int_int_int(Table.GameConst.TimeLimitedLevelCoinBuyTicket.Replace('_', ',')) is [var price, var goods, ..] ? (price, goods) : (new(), new());

    /// <summary>Films that were seen today for an hourglass, by the server's day.</summary>
    static int FilmsToday
    {
        get
        {
            var now = SystemClock.ServerTime;
            var seen = CounterManager.Instance.GetCounterIdValueAndRegister(CounterManager.TimeLimitedLevelWatchAdSymbol, 0);
            // A stored time ahead of the server's clock keeps the count too, so a clock that goes
            // back brings no new films.
            if (LastWatchAdCDTime >= now || SystemClock.Instance.SameDay(LastWatchAdCDTime, now))
                return seen;

            // Reading has an effect: the first read on a new day moves the stamp to now and resets
            // the counter. The stamp is written here and not when a film is seen.
            LastWatchAdCDTime = now;
            CounterManager.Instance.ResetCounterValue(CounterManager.TimeLimitedLevelWatchAdSymbol);
            return 0;
        }
    }

    protected override void OnAwake()
    {
        btnBuyByCoin.Clicked += OnCostCoinBtnClick;
        btnWatchADs.Clicked += OnWatchAdBtnClick;
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        RefreshExchangeView(LevelManager.GetInLevelState());
    }

    void RefreshExchangeView(bool isInLevel)
    {
        var (price, seen) = (ParseCoinExchangeInfo().Price, FilmsToday);
        m_TopBarType = TopBarType.TimeLimitedLevelTicket | CommonUtil.GetTopbarType(price.Kind);
        (imgBuyByCoin.Sprite, txtBuyByCoin.Value) = (price.Picture, price.Count.ToString());
        btnWatchADs.Object.Active = AdManager.IsOffered;
        // At the limit, such as 3/3 when MostFilms is 3, the button turns grey; the click handler
        // checks the count again.
        btnWatchADs.Greyed = seen >= MostFilms;
        txtWatchAdsProcess.Value = $"{seen}/{MostFilms}";
        TableBI.UIAction(1, 1, isInLevel ? 65 : 64, seen >= MostFilms ? 1 : 0);
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        // The returned items are kept so that OnHideBegin can hand them back and restore how the
        // bar took clicks before.
        topBarItems = UITopBar.Instance.EnableBtnClick(TopBarType.TimeLimitedLevelTicket, false);
    }

    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        UITopBar.Instance.BackLastClickState(topBarItems);
    }

    void OnCostCoinBtnClick()
    {
        var (price, goods) = ParseCoinExchangeInfo();
        // A click while the screen is already hiding does nothing, nor does one when the constant
        // offers goods other than tickets.
        if (m_CurrentStage >= UILifeCircle.HideBegin || goods.Kind != Ticket)
            return;

        if (!CommonUtil.IsEnough(price))
        {
            UIShop.OpenFor(price.Kind, ShopVisit.Clock);
            return;
        }

        SoundPlay.PlaySFX(Table.Sound.sfx_subworld_open);
        UIConfirmTips.Ask(Buy, static () => { }, Currencies.AskToTrade(price, goods));
    }

    void Buy()
    {
        // Price and balance are looked up again, because the answer comes some time after the
        // click and the balance may have changed meanwhile.
        var (price, goods) = ParseCoinExchangeInfo();
        if (!CommonUtil.IsEnough(price))
            return;

        DataManager.userInfo.ChangeGoodsCount(price.Kind, -price.Count, 0, Logic.BITimeLimitedLevel(TimeLimitedLevelLogic.TicketBought), Const.GMSource);
        Give(goods.Count, TimeLimitedLevelLogic.TicketBought);
    }

    void OnWatchAdBtnClick()
    {
        // The count is captured in the condition so that the report below can name how many films
        // were seen before this one.
        if (m_CurrentStage >= UILifeCircle.HideBegin || FilmsToday is var seen && seen >= MostFilms)
            return;

        AdManager.Instance.ShowRewardAd(
            () =>
            {
                // The film is counted and the ticket given only in the ad's callback; the click
                // alone uses up nothing of the daily limit.
                CounterManager.Instance.ChangeCounterValue(CounterManager.TimeLimitedLevelWatchAdSymbol, 1);
                Give(1, TimeLimitedLevelLogic.TicketForFilm);
            },
            AdReports.Describe("TimeLimitedLevelWatchAdForTicket", AdStep.Click, AdScene.TimeLimitedLevel, v1: $"{seen}"));
    }

    /// <summary>They are the player's before anything is seen of them.</summary>
    void Give(int count, int why)
    {
        List<Goods> tickets = [new(Ticket, count)];
        DataManager.userInfo.Give(tickets, Logic.BITimeLimitedLevel(why), Const.GMSource);
        Hide(true);
        UIGetReward.Open(tickets, LanguageTool.Get("Recharge_Success_Title"));
    }
}
