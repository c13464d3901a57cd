namespace Petalwheel.Avatar;

/// <summary>A sum in one currency.</summary>
public sealed class DressCurrencyItem : Component
{
    [Bind("ImageCurrency")] Picture icon = null!;
    [Bind("Text")] Text priceText = null!;

    /// <summary>Shows a sum for each currency, with copies of this one beside it.</summary>
    public void ShowAll(IReadOnlyDictionary<int, int> sums)
    {
        foreach (var (item, sum) in Object.Repeat(sums.Count).Zip(sums))
            item.Get<DressCurrencyItem>()!.Show(sum.Key, sum.Value);
    }

    void Show(int currency, int price)
    {
        icon.Sprite = CommonUtil.GetItemSprite(currency);
        priceText.Value = $"{price}";
    }
}
