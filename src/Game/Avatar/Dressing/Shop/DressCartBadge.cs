namespace Petalwheel.Avatar;

/// <summary>Says on the button of the dressing room how much is worn without being owned, and what it costs.</summary>
public sealed class DressCartBadge : Component
{
    [Bind("Basket/Number/Text")] Text count = null!;
    [Bind("Sums/Sum")] DressCurrencyItem sum = null!;

    /// <summary>What the button says when nothing has to be bought first.</summary>
    public string PaidText { get; set; } = "Dressing_Wear";

    public void Refresh()
    {
        var cart = ActivityManager.Instance.DressLogic.ShoppingCart!;
        var unpaid = cart.ShoppingList.Count;
        Object.Active = unpaid > 0;
        Object.Parent!.Get<Button>()!.Label!.Value = LanguageTool.Get(unpaid switch { 0 => PaidText, 1 => "Dressing_Buy", _ => "Dressing_BuyAll" });
        count.Value = $"{unpaid}";
        sum.ShowAll(cart.ShoppingCartTotalPrice);
    }
}
