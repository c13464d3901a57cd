/*
 * Offers the player the current ticket row for either of two currencies. InitTableData keeps the
 * row from GetTicketOffer in table and writes its texts, and Update asks again so that the row
 * shown stays the one on sale. Both buttons lead to Buy, which hands the kept row to BuyTickets:
 * bought goods close the page and open the reward page, an empty list leads to the shop.
 */
namespace Petalwheel.Events;

/// <summary>Sells tickets of the cup, for coins or for emeralds.</summary>
public sealed class UIConfirmTourTicketBuy : EventShop
{
    const int ForEmeralds = 26, ForCoins = 27;

    [Bind("Bg/Count")] Text addNumIcon = null!;
    [Bind("Bg/Text")] Text dailyTipsTxt = null!;
    [Bind("Bg/Buttons/Emeralds")] Button costACoinBtn = null!;
    [Bind("Bg/Buttons/Emeralds/Price")] Text costACoinNumTxt = null!;
    [Bind("Bg/Buttons/Coins")] Button costCoinBtn = null!;
    [Bind("Bg/Buttons/Coins/Price")] Text costCoinNumTxt = null!;

    [NotCopied] TableTourMatchTicketCost? table;
    [NotCopied] List<BaseTopBarItem> barItems = [];

    static TournamentActivityLogic Logic => ActivityManager.Instance.TournamentActivityLogic;

    protected override ActivityLogic Event => Logic;

    protected override void OnAwake()
    {
        costCoinBtn.Clicked += OnCostCoinBtnClick;
        costACoinBtn.Clicked += OnACoinBtnClick;
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        InitTableData();
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        EventDispatcher.TriggerEvent(EventKey.OnGameWinTourButterFlyShow, false);
        // The returned items are kept because OnHideEnd needs them to put the bar's click state
        // back.
        barItems = UITopBar.Instance.EnableBtnClick(TopBarType.TournamentTicket, false);
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        EventDispatcher.TriggerEvent(EventKey.OnGameWinTourButterFlyShow, true);
        UITopBar.Instance.BackLastClickState(barItems);
    }

    /// <summary>Midnight brings free tickets and the first price again, also while the offer stands open.</summary>
    protected override void Update()
    {
        base.Update();
        // Asking is more than a read: GetTicketOffer first runs the daily refresh, which can add
        // tickets and set the price step back to 1, so another row may come back.
        if (table != Logic.GetTicketOffer())
            InitTableData();
    }

    void InitTableData()
    {
        table = Logic.GetTicketOffer();
        // Without a row the count is built from 0 and both prices become empty text.
        addNumIcon.Value = CommonUtil.Times(table?.TicketNum ?? 0);
        costCoinNumTxt.Value = $"{table?.CoinCost}";
        costACoinNumTxt.Value = $"{table?.ACoinCost}";
        dailyTipsTxt.Value = string.Format(LanguageTool.Get("TourMatch_22"), Table.GameConst.TourFreeTicketNumOneDay);
    }

    void OnCostCoinBtnClick() => Buy(Table.GoodsId.Coin, ForCoins);

    void OnACoinBtnClick() => Buy(Table.GoodsId.ACoin, ForEmeralds);

    void Buy(int currency, int report)
    {
        // Clicks are dropped once hiding has begun, so a second one cannot buy again at the next
        // price step.
        if (m_CurrentStage >= UILifeCircle.HideBegin)
            return;

        TableBI.UIAction(1, 2, report, 0);
        if (table is null)
        {
            Hide();
        }
        else if (Logic.BuyTickets(table, currency) is { Count: > 0 } tickets)
        {
            SoundPlay.PlaySFX(Table.Sound.sfx_subworld_open);
            Hide(immediately: true);
            UIGetReward.Open(tickets, LanguageTool.Get("Recharge_Success_Title"))?.StopQueue();
        }
        else
        {
            // BuyTickets gives an empty list when the currency does not cover the price, and has
            // then taken nothing.
            UIShop.OpenFor(currency, ShopVisit.Cup);
        }
    }
}
