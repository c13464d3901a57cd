using System.Numerics;

namespace Petalwheel.Events;

// Hourglasses: some are free each day, and every try takes one.
public sealed partial class TimeLimitedLevelLogic
{
    const string TLLFreeTicketLastDayRefreshTime = "TLLFreeTicketLastDayRefreshTime";

    /// <summary>Why goods change, as reports number it.</summary>
    internal const int TicketUsed = 1, TicketBought = 2, TicketForFilm = 3, FreeTickets = 4, GiftTaken = 5, TryBegun = 6, TryEnded = 7;

    /// <summary>Key of the record: an hourglass is paid, and its level has not begun.</summary>
    const int TicketPaid = -101;

    static int Ticket => Table.GoodsId.TimeLimitedLevelTicket;
    static UserInfo Player => DataManager.userInfo;

    static int FreeTicketLastDayRefreshTime
    {
        get => StorageManager.User.CDRecord.GetValueOrDefault(TLLFreeTicketLastDayRefreshTime);
        set => StorageManager.User.CDRecord[TLLFreeTicketLastDayRefreshTime] = value;
    }

    /// <summary>What reports say about the event.</summary>
    public Dictionary<string, string> BITimeLimitedLevel(int why, int about = 0, int more = 0) => Const.FormatAction(BIAction, $"{ID}", $"{why}", $"{about}", $"{more}");

    /// <summary>With those that the day brings when the player opens the event.</summary>
    static int TicketsToday => CheckIsSameDayEnter() ? Player.TimeLimitedLevelTicket : Math.Max(Player.TimeLimitedLevelTicket, Table.GameConst.TimeLimitedLevelDailyFreeTickes);

    /// <summary>Once a day, fills up what the player has to the free number.</summary>
    public void RefreshDailyFreeTicketsCount()
    {
        var missing = Table.GameConst.TimeLimitedLevelDailyFreeTickes - Player.TimeLimitedLevelTicket;
        if (missing < 1 || CheckIsSameDayEnter())
            return;

        FreeTicketLastDayRefreshTime = SystemClock.ServerTime;
        Player.ChangeGoodsCount(Ticket, missing, 0, BITimeLimitedLevel(FreeTickets), Const.GMSource);
        RefreshTopBarPlusIcon();
    }

    public bool CheckTicketsEnoughEnter()
    {
        RefreshDailyFreeTicketsCount();
        return Has(TicketPaid) || Player.TimeLimitedLevelTicket > 0;
    }

    /// <summary>
    /// Takes an hourglass, lets it fly from its counter to where the player looks, and goes on. The last one is still good when the game ended before its level
    /// began. Without one nothing happens.
    /// </summary>
    public void TLLUseTicketForPlay(Component asker, Vector3 target, Action goesOn)
    {
        if (Has(TicketPaid))
        {
            goesOn();
            return;
        }

        if (Player.TimeLimitedLevelTicket < 1)
            return;

        ActivityData![TicketPaid] = Now;
        TicketFlight.Pay(asker, Ticket, BITimeLimitedLevel(TicketUsed), target, () =>
        {
            RefreshTopBarPlusIcon();
            goesOn();
        });
    }

    public static void RefreshTopBarPlusIcon() =>
        (UITopBar.Instance.GetTopBarItem(TopBarType.TimeLimitedLevelTicket) as TopBarTimeLimitedLevelTicket)?.RefreshPlusImgState();

    /// <summary>Today's were given, or the server's day is not known.</summary>
    static bool CheckIsSameDayEnter()
    {
        var (last, now) = (FreeTicketLastDayRefreshTime, SystemClock.ServerTime);
        return !SystemClock.Instance.CheckNetworkReachability() || last >= now || SystemClock.Instance.SameDay(last, now);
    }
}
