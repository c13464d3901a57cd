namespace Petalwheel.Events;

/// <summary>What the points of the reels buy, each thing once.</summary>
public sealed class SlotExchangeShop : Component
{
    [Bind] PointShop shop = null!;

    /// <param name="bought">Called after each purchase.</param>
    public void Init(ISlotMachine machine, Action bought)
    {
        TableBI.UIAction(1, 2, 7, 0);
        shop.Show(machine.CurrencyType, () => OffersOf(machine), bought);
    }

    static IEnumerable<PointOffer> OffersOf(ISlotMachine machine) => machine.Rows.Where(static row => row.IsShowShop)
        .Select(row => new PointOffer(row.Id, row.Reward, Math.Abs(row.Price.Count), row.Reward.IsOwned ? 0 : 1, 1, () => machine.Buy(row)));

    internal void Close() => Object.Active = false;
}
