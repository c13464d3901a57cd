namespace Petalwheel.Shop;

/// <summary>What products cost, as the platform's shop says it.</summary>
public static class Prices
{
    const float SmallestDiscount = 0.01f;

    /// <summary>With the sign of its money, as players read it.</summary>
    public static string Of(int productId) => Symbol(productId) + Amount(productId);

    /// <summary>The same before the discount; empty without one.</summary>
    public static string Before(int productId, out string discount) =>
        AmountBefore(productId, out discount) is { Length: > 0 } price ? Symbol(productId) + price : "";

    /// <summary>As the shop of the platform shows it; coins for what is sold for coins.</summary>
    public static string? Amount(int productId) => Table.Store.Get(productId) switch
    {
        null => null,
        { IsCoinSale: not 0 } product => $"{product.Price}",
        var product => Offer(productId)?.Price is { Length: > 0 } price ? price : Money(product.Price / 100f),
    };

    /// <summary>The price before the discount; empty without one.</summary>
    public static string AmountBefore(int productId, out string discount)
    {
        var product = Table.Store.Get(productId);
        discount = $"{(product?.DisCount ?? 0) * 100:0.##}%";
        if (product is null || product.DisCount <= SmallestDiscount)
            return "";

        var shown = Amount(productId)!.Trim();
        if (shown == Money(product.Price / 100f))
            return Money(product.OriginalPrice / 100f);

        if (float.TryParse(shown, out var price))
            return Money(price / (1 - product.DisCount));

        DebugUtil.LogError("{0}=>{1} error", productId, shown);
        return "";
    }

    public static string Symbol(int productId) =>
        Table.Store.Get(productId) is { IsCoinSale: 0 } && Offer(productId)?.CurrencySymbol is { Length: > 0 } symbol ? symbol : "$";

    public static string Currency(int productId) => Offer(productId)?.Currency is { Length: > 0 } currency ? currency : "USD";

    static string Money(float amount) => amount.ToString("F2");

    static ProductDetails? Offer(int productId) => Table.Store.Get(productId) is { } row ? GameLoop.Current.Purchases.Find(row.ProductId) : null;
}
