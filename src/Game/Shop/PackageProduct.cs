/*
 * Fills the card of a product with several goods. SetData sorts coins from other things, hands
 * each place its ItemData, then asks the server's events for an extra. ShowBonus keeps that extra
 * in extraContent, which Preview reads when its button is pressed, so SetData must have run before
 * there is anything to preview. When the event's countdown ends, ShowExtra puts the basket back to
 * its full size and place.
 */
using System.Numerics;

namespace Petalwheel.Shop;

/// <summary>Several things in one basket. While an event adds something to it, that is shown instead.</summary>
public class PackageProduct : ProductBase
{
    const float SmallBasket = 0.62f, BasketRaised = 42, BasketRests = -6;

    [Bind("Title")] Text title = null!;

    [Bind("Normal/Goods/Coin")] SceneObject coins = null!;
    [Bind("Normal/Goods")] SceneObject itemContent = null!;
    [Bind("Icon")] SceneObject basket = null!;
    [Bind("Extra")] SceneObject extraGo = null!;
    [Bind("Extra/Icon")] Picture extraIcon = null!;
    [Bind("Extra/Preview")] Button previewBtn = null!;
    [Bind("Extra/CountDown/Text")] UICountDown cutDown = null!;

    [NotCopied] Goods? extraContent;

    public override void SetData(TableStore row)
    {
        base.SetData(row);
        title.Value = LanguageTool.Get(row.Name);
        // Coins have an object of their own, so they must not take up one of the places as well.
        var things = row.Content.FindAll(static goods => goods.Kind != Table.GoodsId.Coin);
        coins.Active = things.Count < row.Content.Count;
        // Places beyond the last thing get null and hide themselves: two things in four places
        // leave the last two empty. Things beyond the last place are not shown.
        foreach (var (i, place) in itemContent.GetAllBelow<ItemData>().Index())
            place.SetData(things.ElementAtOrDefault(i));

        ShowBonus(row);
    }

    /// <summary>Shows the extra goods where they will stand.</summary>
    public void Preview()
    {
        if (extraContent is not { } extra || !Previews.ArePossible)
            return;

        if (extra.Kind != Table.GoodsId.Gift)
            Previews.Show(extra);
        else if (Table.Gift.Get(extra.Item) is { } gift)
            Previews.Show(gift.GiftGoods, gift.CamPos_Size, hideList: gift.HideList);
    }

    /// <summary>
    /// Leaves out the second text that the base class adds after the bonus.
    /// </summary>
    protected override void SetDiscountText() => m_DiscountText?.Value = LanguageTool.Get(m_ProductData!.Bonus);

    protected override void OnCreated()
    {
        // The base class connects the buy button here.
        base.OnCreated();
        previewBtn.Clicked += Preview;
    }

    void ShowBonus(TableStore row)
    {
        var hasBonus = ServerDataManager.StoreBonusInfo.IsBonus(row, out var run, out extraContent);
        ShowExtra(hasBonus);
        if (!hasBonus || extraContent is not { } extra)
            return;

        extraIcon.Sprite = extra.Picture;
        // A gift can be previewed only if its row says so, other goods only if they are a skin.
        previewBtn.Object.Active = Previews.ArePossible
            && (extra.Kind == Table.GoodsId.Gift ? Table.Gift.Get(extra.Item)?.IsPreview == true : CommonUtil.IsSkin(extra));
        cutDown.SetData(run!.activity_show_end, () => ShowExtra(false), isServerTime: true);
    }

    /// <summary>The basket makes room for what stands before it.</summary>
    void ShowExtra(bool isShown)
    {
        // Picture, size and height change together, so that both the start and the end of an event
        // leave a matching layout.
        extraGo.Active = isShown;
        basket.Place.LocalScale = new Vector3(isShown ? SmallBasket : 1);
        basket.Box.AnchoredPosition = basket.Box.AnchoredPosition with { Y = isShown ? BasketRaised : BasketRests };
    }
}

/// <summary>A place for a thing of a basket. Time without advertisements is told in days.</summary>
public sealed class ItemData : Component
{
    [Bind("icon")] Picture itemIcon = null!;
    [Bind("numText")] Text itemNumText = null!;

    public void SetData(Goods? goods)
    {
        Object.Active = goods is not null;
        if (goods is null)
            return;

        itemIcon.Sprite = goods.Picture;
        // Whole days only, the rest is dropped; other goods show their count.
        itemNumText.Value = goods.Kind == Table.GoodsId.NoInterstitialAd ? $"{goods.Item / SystemClock.secondsOfDay}" : CommonUtil.Times(goods.Count);
    }
}

/// <summary>A basket that can be bought only once.</summary>
public sealed class OneTimeProduct : PackageProduct;
