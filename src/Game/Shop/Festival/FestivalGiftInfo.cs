namespace Petalwheel.Shop;

/// <summary>A gift that is on offer now.</summary>
/// <param name="ActivityItem">From when to when: the event of the server that it belongs to, or the gift's own time on this device. None for one that waits as long as it is looked at.</param>
public sealed record FestivalGiftInfo(TableFestivalLimitGift LimitGift, ActivityItem? ActivityItem)
{
    public TableStore Product => Table.Store.Get(LimitGift.StoreId)!;

    /// <summary>It has a drawing of its own for the button, and stands out among the others.</summary>
    public bool IsRecommended => LimitGift.Icon != "";

    /// <summary>Where it is offered alone. Gifts of a festival have a page of their own.</summary>
    public string Screen => LimitGift.ShowUIName != "" ? LimitGift.ShowUIName : UIModuleEnum.UIGiftLimit;
}
