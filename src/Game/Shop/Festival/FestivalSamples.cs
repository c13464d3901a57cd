/*
 * Opens the gift screens in a prepared state, for trying them out. Begin sets up the clocks, the
 * level and a running festival and loads the offers; Open then picks one by its place in them.
 * Only the gift found on the walk needs none of this, as it is built straight from its table row.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Shop;

static class FestivalSamples
{
    static FestivalLimitGiftLogic Gifts => ActivityManager.Instance.FestivalLimitGiftLogic;

    [Sample(UIModuleEnum.UILimitGiftList)]
    static void AllGifts()
    {
        Begin(festival: 1700101);
        UIManager.Instance.ShowUI(UIModuleEnum.UILimitGiftList);
    }

    [Sample(UIModuleEnum.UIGiftLimit)]
    static void FirstGift() => Open(0);

    [Sample("Activity/FestivalLimitGift/UISnowParcel")]
    static void Winter() => Open(1);

    [Sample("Activity/FestivalLimitGift/UIBlossomParcel")]
    static void Spring() => Open(1, festival: 1700103);

    [Sample("Activity/FestivalLimitGift/UILanternParcel")]
    static void Summer() => Open(1, festival: 1700106);

    [Sample("Activity/FestivalLimitGift/UIHarvestParcel")]
    static void Autumn() => Open(1, festival: 1700109);

    /// <summary>
    /// Offers are sorted by Rank, so ^1 takes the one with the highest.
    /// </summary>
    [Sample(UIModuleEnum.UIGiftLimit + "/ForEmeralds")]
    static void GiftForEmeralds() => Open(^1);

    [Sample(UIModuleEnum.UIGiftLimit + "/OnTheWalk")]
    static void FoundOnTheWalk() => UIManager.Instance.ShowUI(UIModuleEnum.UIGiftLimit, new FestivalGiftInfo(Table.FestivalLimitGift.Get(5)!, null));

    static void Open(Index gift, int festival = 1700101)
    {
        Begin(festival);
        var offered = Gifts.GetShowGifts.ToArray()[gift];
        UIManager.Instance.ShowUI(offered.Screen, offered);
    }

    /// <summary>
    /// The order matters: the event's start is reckoned from the server time, and LoadData comes
    /// last because it checks the level and the event. The event began 60 seconds ago and lasts
    /// nine days, so it is running.
    /// </summary>
    static void Begin(int festival)
    {
        SystemClock.SetServerTime(SystemClock.Now);
        DataManager.userInfo.Level = 30;
        ServerDataManager.activityInfo.Add(new ActivityItem(festival, (int)ActivityId.BattlePass, SystemClock.ServerTime - 60, 9 * SystemClock.secondsOfDay));
        Gifts.LoadData();
    }
}
