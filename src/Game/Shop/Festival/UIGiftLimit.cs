namespace Petalwheel.Shop;

/// <summary>
/// One gift that is on offer. Opened with: the gift, and 1 when it opens by itself. Then it shows, when it is left, where it can be found again.
/// </summary>
public sealed class UIGiftLimit : StackBaseUI
{
    const string Button = "RightPouchBg/Viewport/RightToolBtns/GiftsBtnContent";
    const int ByItself = 1, ByPlayer = 2, AnyPicture = -1;

    [Bind("Bg")] UILimitGiftItem offer = null!;

    [NotCopied] FestivalGiftInfo gift = null!;
    [NotCopied] bool fliesAway;

    protected override void OnAwake() => offer.Ended = () => Hide();

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        gift = (FestivalGiftInfo)objs[0]!;
        var mode = objs.At(1, ByPlayer);
        fliesAway = mode == ByItself;
        if (fliesAway)
            FestivalLimitGiftLogic.NoteOpened(gift);

        m_TopBarType = CommonUtil.GetTopbarType(gift.Product.IsCoinSale);
        offer.SetData(gift);
        TableBI.UIAction(1, mode, 2, gift.LimitGift.ActyId);
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        Hear(EventKey.OnPurchaseResult, OnBought);
    }

    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        if (fliesAway && UICommonLogic.IsOnMap)
            PopStackManager.Instance.EnQueueFlyData(new PopFlyData("", Button, AnyPicture, 1, FestivalGiftArt.IconOf(gift)));
    }

    void OnBought(bool isSuccess, TableStore product)
    {
        if (!isSuccess || product != gift.Product)
            return;

        fliesAway = false;
        Hide(true);
    }
}
