using System.Numerics;

namespace Petalwheel.Ui;

/// <summary>Pays for a level with a ticket, and lets the player see it leave its counter.</summary>
public static class TicketFlight
{
    const double FlightSeconds = 1.3;

    /// <summary>Takes the ticket at once, lets it fly to where the player looks, and goes on.</summary>
    /// <param name="asker">The input is blocked until then, or until this is gone.</param>
    public static void Pay(Component asker, int ticket, Dictionary<string, string> report, Vector3 target, Action goesOn)
    {
        DataManager.userInfo.ChangeGoodsCountWithFly(ticket, -1);
        DataManager.userInfo.ChangeGoodsCount(ticket, -1, 0, report);
        PlayTicketCostFlyAni(asker, ticket, target, goesOn);
    }

    static void PlayTicketCostFlyAni(Component asker, int ticket, Vector3 target, Action goesOn)
    {
        UITopBar.Instance.Fly(new TopBarFlyData(target, ticket, 1, isFrom: true));
        var loop = GameLoop.Current;
        var hold = loop.InputBlocks.Hold("a ticket is paid", asker);
        loop.Routines.After(FlightSeconds, () =>
        {
            hold.Release();
            goesOn();
        }, asker, realTime: true);
    }
}
