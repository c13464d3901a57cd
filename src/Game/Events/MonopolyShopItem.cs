/*
 * Shows one offer as a row and passes a tap on its buy button back to the shop. PointShop calls
 * Init for every row at each refresh, so a row may get another offer than before, and Init must
 * set everything that depends on it.
 */
namespace Petalwheel.Events;

/// <summary>One thing in a <see cref="PointShop"/>: what it costs, and how often it is still there.</summary>
public sealed class MonopolyShopItem : Component
{
    [Bind("Icon")] Picture imgIcon = null!;
    [Bind("Icon/Count")] Text textCount = null!;
    [Bind("Name")] Text textName = null!;
    [Bind("Left")] Text textExchangeCount = null!;
    [Bind("Preview")] LookButton btnPreview = null!;
    [Bind("Buy")] SceneObject btnBuy = null!;
    [Bind("Buy/Row/Icon")] Picture imgCurrency = null!;
    [Bind("Buy/Row/Price")] Text textPrice = null!;
    [Bind("Ok")] SceneObject imgHave = null!;

    [NotCopied] PointOffer offer = null!;
    [NotCopied] Action<PointOffer> buy = null!;

    public void Init(PointOffer shown, Sprite? points, Action<PointOffer> whenTapped)
    {
        (offer, buy) = (shown, whenTapped);
        Object.Name = $"Row {shown.Id}";
        imgIcon.Sprite = shown.Reward.Picture;
        // A single piece carries no number; from two on the count is shown.
        textCount.Value = shown.Reward.Count > 1 ? CommonUtil.GetGoodsCountStr(shown.Reward, "×") : "";
        textName.Value = shown.Reward.Name;
        textExchangeCount.Value = shown.Stock;
        btnPreview.SetData(shown.Reward);
        (imgCurrency.Sprite, textPrice.Value) = (points, shown.Price.ToString());
        (btnBuy.Active, imgHave.Active) = (!shown.IsGone, shown.IsGone);
    }

    /// <summary>
    /// The row decides nothing: the callback tries the purchase and, if it succeeds, refreshes all
    /// rows.
    /// </summary>
    void OnBtnBuyClick() => buy(offer);
}
