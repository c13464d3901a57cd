/*
 * Builds a cell for each gift on offer by copying one of two hidden models, the favourite for
 * recommended gifts. Opening loads the offers and then draws them. A purchase draws them again
 * without loading, because the gift logic reloads before it sends that event. A gift whose time
 * ends is only hidden, until the next Refresh destroys its cell.
 */
namespace Petalwheel.Shop;

/// <summary>All gifts that are on offer now.</summary>
public sealed class UILimitGiftList : StackBaseUI
{
    [Bind("Shelf/Viewport/Content/Gift")] UILimitGiftItem model = null!;
    [Bind("Shelf/Viewport/Content/Favourite")] UILimitGiftItem favourite = null!;
    [Bind("Shelf")] ScrollArea shelf = null!;
    [Bind("NoGift")] SceneObject noGift = null!;

    static FestivalLimitGiftLogic Gifts => ActivityManager.Instance.FestivalLimitGiftLogic;

    protected override void OnOpen()
    {
        base.OnOpen();
        TableBI.UIAction(1, 2, 21, 0);
        Gifts.LoadData();
        Refresh();
        shelf.Position = shelf.Position with { Y = 1 };
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        Hear(EventKey.OnLimitGiftPurchaseResult, OnBought);
    }

    void Refresh()
    {
        // The models live among the cells and must survive, as later copies are made from them.
        // ToList fixes the selection before anything is destroyed.
        foreach (var old in model.Object.Parent!.Children.Where(child => child != model.Object && child != favourite.Object).ToList())
            old.Destroy();

        // The models have to be inactive: Ended looks at all children, and a visible model would
        // keep noGift from showing.
        model.Object.Active = favourite.Object.Active = false;
        foreach (var gift in Gifts.GetShowGifts)
        {
            var cell = (gift.IsRecommended ? favourite : model).Object.Copy(model.Object.Parent).Get<UILimitGiftItem>()!;
            cell.Object.Active = true;
            cell.SetData(gift);
            cell.Ended = () =>
            {
                cell.Object.Active = false;
                noGift.Active = cell.Object.Parent!.Children.All(static gift => !gift.Active);
            };
        }

        noGift.Active = !Gifts.IsShowGifts;
    }

    /// <summary>New furniture and clothes are looked at in the villa, so the list makes room for them.</summary>
    void OnBought(bool isSuccess, int product)
    {
        if (Table.Store.Get(product)!.Content.Exists(static goods => goods.Kind == Table.GoodsId.Skin || goods.Kind == Table.GoodsId.Avatar))
        {
            stopPop = true;
            Hide(true);
        }
        else
        {
            Refresh();
        }
    }
}
