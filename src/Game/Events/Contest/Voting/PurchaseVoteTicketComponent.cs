/*
 * Offers a fixed number of tickets for a fixed price, both read from one table constant. SetData
 * fills and opens the window, a press on the button checks the player's means and asks for
 * confirmation, and Buy takes the price and hands out the tickets. OnHide ends each of these ways
 * and runs the callback given to SetData.
 */
namespace Petalwheel.Events;

/// <summary>Sells tickets for votes, over the voting panel.</summary>
public sealed class PurchaseVoteTicketComponent : Component
{
    [Bind("Image/Text")] Text ticketNumText = null!;
    [Bind("Image/Button/Price/Text")] Text priceText = null!;
    [Bind("Image/Button/Price/Image")] Picture coinTypeImage = null!;
    [Bind("Image/Button")] Button purchaseButton = null!;
    [Bind("Image/Close")] Button close = null!;
    [Bind] Button backgroundBtn = null!;

    [NotCopied] Action? closeCall;

    /// <summary>What is bought, and what it costs.</summary>
    static List<Goods> Exchange => Table.string2List_Triangle_int_int_int(Table.GameConst.AVATARLEADERBOARD_VOTETICKET_PRICE);

    public void SetData(Action? closeCallBack)
    {
        // Needs at least two entries, the tickets first and the price second; further ones are
        // ignored. With fewer the window is not opened.
        if (Exchange is not [var tickets, var price, ..])
        {
            DebugUtil.LogError(" ------- const table AVATARLEADERBOARD_VOTETICKET_PRICE error !!! ");
            return;
        }

        (closeCall, Object.Active) = (closeCallBack, true);
        (ticketNumText.Value, priceText.Value) = (CommonUtil.Times(tickets.Count), $"{price.Count}");
        coinTypeImage.Sprite = CommonUtil.GetItemSprite(price.Kind);
    }

    public void OnHide()
    {
        Object.Active = false;
        // Taken out before the call, so a second OnHide, such as one after a purchase when the
        // player has already closed the window, does not run it again.
        var call = closeCall;
        closeCall = null;
        call?.Invoke();
    }

    protected override void OnCreated()
    {
        purchaseButton.Clicked += OnPurchaseClick;
        backgroundBtn.Clicked += OnHide;
        close.Clicked += OnHide;
    }

    void OnPurchaseClick()
    {
        if (Exchange is not [var tickets, var price, ..])
            return;

        // Too little of the currency leads to the shop, and this window stays open behind it.
        if (!CommonUtil.IsEnough(price.Kind, price.Count))
        {
            UIShop.Open(ShopVisit.Contest, ShopTab.Emeralds);
            return;
        }

        var question = Currencies.AskToTrade(price, tickets, LanguageTool.Get("Rank_Avatar_06"));
        // The goods read at this press are kept for Buy, so what is charged is what the question
        // named.
        UIManager.Instance.ShowUI<UIConfirmTips>(UIModuleEnum.UIConfirmTips, static tip => tip.ShowCounters(TopBarType.ACoin))?.SetData(() => Buy(tickets, price), static () => { }, question);
    }

    void Buy(Goods tickets, Goods price)
    {
        var contest = AvatarLeaderboardActivityLogic.Instance;
        // The price is given as a positive count, so 50 is booked as -50.
        DataManager.userInfo.ChangeGoodsCount(price.Kind, -price.Count, -1, contest.BIAvatarLeaderBoard(0, 0), Const.GMSource);
        contest.GiveTickets(tickets.Count, OnHide);
    }
}
