/*
 * Draws its rows, button label, height and sums from the shared shopping cart, once when shown and
 * again whenever the cart reports a change. A click on buy tries to pay for the whole cart. If
 * money is missing, DressShortage takes over and this window stays open; otherwise it hides and
 * events pass the news on.
 */
namespace Petalwheel.Avatar;

/// <summary>The cart: what she wears without owning it, and what all of it costs. It is paid at once, or nothing is.</summary>
public sealed class UIDressConfirmBuy : BaseUI, IQuestion
{
    const float Frame = 330, RowHeight = 246, MostRows = 2.4f;
    const int Columns = 3;

    [Bind("Bg")] Box panel = null!;
    [Bind("Bg/Scroll/Viewport/Content/Item")] DressBuyItem buyItemTemplate = null!;
    [Bind("Bg/Sums/Sum")] DressCurrencyItem currencyItemTemplate = null!;
    [Bind("Bg/Buy")] Button buy = null!;
    [Bind("Bg/Close")] Button close = null!;

    static DressLogic.AvatarShoppingCart Cart => ActivityManager.Instance.DressLogic.ShoppingCart!;

    protected override void OnAwake()
    {
        buy.Clicked += OnClickBuy;
        close.Clicked += () => Hide();
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        Hear(EventKey.OnShoppingCartChanged, RefreshBuyDressList);
        RefreshBuyDressList();
    }

    void RefreshBuyDressList()
    {
        var ids = Cart.ShoppingList.Values.ToArray();
        foreach (var (item, id) in buyItemTemplate.Object.Repeat(ids.Length).Zip(ids))
            item.Get<DressBuyItem>()!.SetData(id);

        buy.Label!.Value = LanguageTool.Get(ids.Length == 1 ? "Dressing_Buy" : "Dressing_BuyAll");
        // The division rounds up to whole rows: 4 things make 2 rows and a height of 822. With 7
        // things the 3 rows are cut to 2.4, which gives 920.4.
        panel.Height = Frame + RowHeight * Math.Min(MostRows, (ids.Length + Columns - 1) / Columns);
        currencyItemTemplate.ShowAll(Cart.ShoppingCartTotalPrice);
        if (ids.Length == 0)
            Hide();
    }

    void OnClickBuy()
    {
        // Copied before paying, so the list sent with the success event does not depend on what
        // paying does to the cart.
        var bought = Cart.ShoppingList.Values.ToList();
        if (!Cart.PayShoppingCart(out var notEnoughMoney))
        {
            DressShortage.Tell(notEnoughMoney.Key);
            return;
        }

        Hide();
        UISkinShopItemLockTip.Say(LanguageTool.Get("Buy Success"), isLocked: false);
        EventDispatcher.TriggerEvent(EventKey.OnBuyAvatarSuccessedEvent, bought);
        EventDispatcher.TriggerEvent(EventKey.OnRefreshDressList);
    }
}
