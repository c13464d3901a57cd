/*
 * Fills a PointShop panel with the offers priced in Jetton.
 */
namespace Petalwheel.Events;

/// <summary>What the pebbles of the promenade buy.</summary>
public sealed class UIMonopolyShop : BaseUI
{
    [Bind] PointShop shop = null!;

    static MonopolyActivityLogic Logic => ActivityManager.Instance.MonopolyActivityLogic;

    protected override void OnOpen()
    {
        base.OnOpen();
        TableBI.UIAction(1, 2, 47, Logic.ID);
        // Offers is passed as a function, not as a list, so the panel can fetch the current stock
        // after each purchase.
        shop.Show(Table.GoodsId.Jetton, Logic.Offers);
    }
}
