namespace Petalwheel.Avatar;

/// <summary>A sum in one currency.</summary>
public sealed class DressCurrencyItem : Component
{
    [Bind("ImageCurrency")] Picture icon = null!;
    [Bind("Text")] Text priceText = null!;

    /// <summary>Shows a sum for each currency, with copies of this one beside it.</summary>
    public void ShowAll(IReadOnlyDictionary<int, int> sums)
    {
        var items = Object.Parent!;
        while (items.Children.Count < sums.Count)
            Object.Copy();

        var rest = sums.GetEnumerator();
        foreach (var item in items.Children)
        {
            item.Active = rest.MoveNext();
            if (item.Active)
                item.Get<DressCurrencyItem>()!.Show(rest.Current.Key, rest.Current.Value);
        }
    }

    void Show(int currency, int price)
    {
        icon.Sprite = CommonUtil.GetItemSprite(currency);
        priceText.Value = $"{price}";
    }
}
