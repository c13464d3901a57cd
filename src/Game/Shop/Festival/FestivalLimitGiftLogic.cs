using Petalwheel.DevTools;

namespace Petalwheel.Shop;

/// <summary>
/// Gifts that are sold for a while. Those of a festival last as long as the server's event that they belong to, and can be bought a few times; the
/// others come by the device's clock, go after their time or when they are bought, and come again after a rest.
/// </summary>
public sealed class FestivalLimitGiftLogic : IFeature
{
    const int Kind = 8, StartTimeSymbol = -10, Opened = -11, FinishSymbol = -6, ByItself = 1;
    const string OpensByItself = "1", EveryDayRecommendSymbol = nameof(EveryDayRecommendSymbol);

    readonly List<FestivalGiftInfo> festivalLink = [];

    /// <summary>In the order in which they are shown.</summary>
    public IReadOnlyList<FestivalGiftInfo> GetShowGifts => festivalLink;

    public bool IsShowGifts => festivalLink.Count > 0;

    /// <summary>The first one gives its picture and its time to the button that leads to all of them.</summary>
    public Sprite? RecommendIcon => Res.LoadResource<Sprite>(FestivalGiftArt.IconOf(festivalLink.FirstOrDefault()));
    public int RecommendEndTime => festivalLink.FirstOrDefault()?.ActivityItem?.activity_show_end ?? 0;

    /// <summary>The next one that wants to be seen.</summary>
    FestivalGiftInfo? Unseen => festivalLink.Find(gift => gift.LimitGift.LockName == OpensByItself && Records.GetValueOrDefault(KeyOf(gift.LimitGift))?.ContainsKey(Opened) != true);

    /// <summary>Today's pages were looked at.</summary>
    static bool IsEveryDayPopRecommend
    {
        get => SystemClock.ServerTime < Rests.GetValueOrDefault(EveryDayRecommendSymbol);
        set => Rests[EveryDayRecommendSymbol] = value ? SystemClock.ServerNextDay : 0;
    }

    static StorageDictionary<string, LimitActivityData> Records => StorageManager.Instance.GetStorage<StorageActivityInfo>().CareerActivityData;
    static StorageDictionary<string, int> Rests => StorageManager.User.CDRecord;

    public void Init()
    {
        EventDispatcher.AddEventListener(EventKey.OnActivityItemsBack, LoadData);
        EventDispatcher.AddEventListener(EventKey.TaskFinished, _ => LoadData());
        EventDispatcher.AddEventListener(EventKey.SceneFinishedLoading, OnFinishScene);
        LoadData();
    }

    /// <summary>Another account has come.</summary>
    public void Refresh() => LoadData();

    /// <summary>Finds out anew what is on offer. Gifts whose turn has come begin now.</summary>
    public void LoadData()
    {
        festivalLink.Clear();
        festivalLink.AddRange(Table.FestivalLimitGift.GetAll().Where(IsUseful).Select(static row => (row, run: row.IsLocal ? LocalRun(row) : ServerRun(row)))
            .Where(static gift => gift.run is not null).Select(static gift => new FestivalGiftInfo(gift.row, gift.run!)).OrderBy(static gift => gift.LimitGift.Rank));
        foreach (var gift in festivalLink.Where(static gift => gift.LimitGift.IsLocal))
            LocalActivityManager.Instance.AddTimeTask(gift.LimitGift.ActyId, gift.ActivityItem!.activity_show_end, LoadData);
    }

    /// <summary>Lets the next gift that wants to be seen wait for a free moment; false when there is none, or today has had its offer.</summary>
    public bool PopGift()
    {
        if (Unseen is not { } next || !DailyOffer.IsDue)
            return false;

        NoteOpened(next);
        DailyOffer.NoteShown();
        PopStackManager.Instance.EnQueue(next.Screen, next, ByItself);
        return true;
    }

    /// <summary>Those with a page of their own, for the player's first look of a day at what is on offer; none for the next ones.</summary>
    public List<FestivalGiftInfo> TakeRecommended()
    {
        var own = festivalLink.FindAll(static gift => gift.LimitGift.ShowUIName != "");
        if (own.Count == 0 || IsEveryDayPopRecommend)
            return [];

        IsEveryDayPopRecommend = true;
        return own;
    }

    /// <summary>It does not open by itself again as long as it is offered.</summary>
    internal static void NoteOpened(FestivalGiftInfo gift) => Records[KeyOf(gift.LimitGift)]?[Opened] = SystemClock.Now;

    /// <summary>How often a gift of the server can still be bought; -1 for one that goes when it is bought.</summary>
    public static int LeftToBuy(TableFestivalLimitGift row) => row.IsLocal ? -1 : Math.Max(1, row.CD) - GetBuyCount(row);

    /// <summary>The event or the own number of the gift that sells a product.</summary>
    public static bool TryGetBindActyId(int storeId, out int actyId)
    {
        actyId = SellerOf(storeId)?.ActyId ?? 0;
        return actyId != 0;
    }

    /// <summary>Where goods of this product come from, for the reports.</summary>
    public static int GetSource(int storeId) => SellerOf(storeId) switch { null => Const.DefaultSource, { IsLocal: true } => Const.LocalSource, _ => Const.GMSource };

    static int GetBuyCount(TableFestivalLimitGift row) => Records.GetValueOrDefault(KeyOf(row))?[FinishSymbol] ?? 0;

    /// <summary>A festival sells the same product each time it comes back: the gift that has begun last is meant.</summary>
    static TableFestivalLimitGift? SellerOf(int storeId) => Table.FestivalLimitGift.GetAll().Where(row => row.StoreId == storeId)
        .MaxBy(static row => Records.GetValueOrDefault(KeyOf(row))?[StartTimeSymbol] ?? 0);

    /// <summary>The player can buy it, and has nothing of it yet that one has only once.</summary>
    static bool IsUseful(TableFestivalLimitGift row) => Table.Store.Get(row.StoreId) is { } product
        && !(product.Type == (int)ProductType.One_Time && DataManager.userInfo.HasPurchase(product)) && !product.Content.Exists(CommonUtil.IsExistGoods);

    static ActivityItem? ServerRun(TableFestivalLimitGift row)
    {
        if (!ServerDataManager.activityInfo.TryGetActivity(row.ActyId, out var run) || run is not { IsShown: true } || LeftToBuy(row) <= 0)
            return null;

        if (Records.ContainsKey(KeyOf(row)))
            return run;

        return Begin(row, SystemClock.ServerTime) ? run : null;
    }

    /// <summary>A gift without a time never comes by itself: an event lays it out.</summary>
    static ActivityItem? LocalRun(TableFestivalLimitGift row)
    {
        if (row.Duration == 0)
            return null;

        var now = SystemClock.Now;
        if (Records.TryGetValue(KeyOf(row), out var record) && record.ContainsKey(StartTimeSymbol))
        {
            // The player has set the clock back: the offer would lie in the future.
            var start = record[StartTimeSymbol] = Math.Min(record[StartTimeSymbol], now);
            if (now < start + row.Duration)
                return RunOf(row, start);

            Rest(row, start + row.Duration);
        }

        return !IsResting(row, now) && Begin(row, now) ? RunOf(row, now) : null;
    }

    static ActivityItem RunOf(TableFestivalLimitGift row, int start) => new(row.ActyId, Kind, start, row.Duration);

    static bool Begin(TableFestivalLimitGift row, int now)
    {
        if (!SROptions.Current.PopAllGift && !ConditionManager.Instance.CheckCondition(row.ConditionId))
            return false;

        Records[KeyOf(row)] = new LimitActivityData { ActivityType = Kind, ID = row.ActyId, [StartTimeSymbol] = now };
        return true;
    }

    static void Rest(TableFestivalLimitGift row, int from)
    {
        Records[KeyOf(row)].RemoveKey(StartTimeSymbol);
        Rests[RestOf(row)] = from + row.CD;
    }

    /// <summary>A rest that is longer than it can be was noted by a clock that has been set back since.</summary>
    static bool IsResting(TableFestivalLimitGift row, int now) => !SROptions.Current.PopAllGift && Rests.GetValueOrDefault(RestOf(row)) - now is > 0 and var left && left <= row.CD;

    static string KeyOf(TableFestivalLimitGift row) => $"{Kind}_{row.ActyId}";

    static string RestOf(TableFestivalLimitGift row) => row.ActyId.ToString();

    void OnFinishScene(string scene)
    {
        if (scene != SceneName.MapScene)
            return;

        LoadData();
        if (Unseen is { } next)
            PopStackManager.Instance.PushOffer(next.Screen, next, ByItself);
    }

    /// <summary>A gift goes, or can be bought once less. At the start of the game its event may not be known yet.</summary>
    internal void HandlePurchaseSuccess(int storeId)
    {
        if (SellerOf(storeId) is not { } bought || !Records.ContainsKey(KeyOf(bought)))
            return;

        if (bought.IsLocal)
            Rest(bought, SystemClock.Now);
        else
            Records[KeyOf(bought)][FinishSymbol]++;

        LoadData();
        EventDispatcher.TriggerEvent(EventKey.OnLimitGiftPurchaseResult, true, bought.StoreId);
    }
}
