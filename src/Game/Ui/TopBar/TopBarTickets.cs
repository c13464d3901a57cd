/*
 * Sets how tickets fly: spent ones take one second and chime as they leave, while gained ones keep
 * the inherited time and set out without this chime. The level ticket also ties its plus to the
 * number left.
 */
namespace Petalwheel.Ui;

/// <summary>Tickets are seen off slowly when they are spent.</summary>
public abstract class TicketCounter : BaseTopBarItem
{
    const float SpendSeconds = 1, Interval = 0.15f;

    protected override bool OnlyLastShines => true;

    protected override float GetFlyTime(bool isFrom) => isFrom ? SpendSeconds : FlyTime;

    protected override float GetIntervalTime() => Interval;

    protected override void FlyBegin(FlyItemData piece)
    {
        if (piece.Flight.IsFrom)
            Chime(piece, Table.Sound.sfx_common_starfly);
    }
}

public sealed class TopBarTournamentTicket : TicketCounter
{
    protected override float OutwardScale => 1.5647058f;
}

public sealed class TopBarTimeLimitedLevelTicket : TicketCounter
{
    public override void EnableClick(bool isEnable)
    {
        // The base goes first so that the rule for the plus has the last word: with one ticket
        // left it is hidden, with none it may show.
        base.EnableClick(isEnable);
        if (isEnable)
            RefreshPlusImgState();
    }

    /// <summary>More can be had only when none is left.</summary>
    public void RefreshPlusImgState() => ShowPlus(LeadsSomewhere && Player.TimeLimitedLevelTicket < 1);

    protected override void Open(string shop) => OpenOverHelp(shop);
}
