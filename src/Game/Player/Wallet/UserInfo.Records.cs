namespace Petalwheel.Player;

// What the player has bought, watched and reached.
public sealed partial class UserInfo
{
    public const int DAY_7_SECONDS = 604800;

    const int SameProductBeyond = 10000;
    const int OfferAfterAds = 3;
    const string WatchCount = "lastWatchAdCount", WatchTime = "lastWatchAdtime", WatchLevel = "lastWatchAdLevel";
    const string FirstExtraWordTip = "CommonLevelFirstExtraWordTipsStr_", FirstFlowerTip = "CommonLevelFirstFlowerTipsStr_";
    public StorageDictionary<int, int> PayHistory => Save.PayHistory;
    public int NoAdExp { get => Save.NoAdExp; set => Save.NoAdExp = value; }

    /// <summary>The level of the villa's own story, from 1 on.</summary>
    public int Level
    {
        get => Save.Level = Math.Max(1, Save.Level);
        set => Save.Level = value;
    }

    /// <summary>What people call the player, as a text that stands for itself. Until she has told her name, the heroine's own.</summary>
    public string ShownName => NameToShow(NickName);

    public static string NameToShow(string nickName) => nickName != "" ? Markup.Plain(nickName) : LanguageTool.Get(Table.Role.Get(Heroine)?.Name ?? "");

    public string NickName { get => Save.NickName ?? ""; set => Save.NickName = value; }

    /// <summary>A picture that was chosen is owned from then on.</summary>
    public int HeadIconID
    {
        get => Save.HeadIconID;
        set
        {
            Save.HeadIconID = value;
            Save.ExistProfile[value] = Save.ExistProfile.GetValueOrDefault(value) + 1;
        }
    }

    public int ExtraWordCount { get => Save.ExtraWordCount; set => Save.ExtraWordCount = value; }
    public StorageList<int> DailyAwardProgress => Save.DailyAwardProgress;
    public StorageList<int> AlreadyGuide => Save.AlreadyGuide;
    public StoragePair<string, int> curRoomRewardNode => Save.CurRoomRewardNode;
    public StorageDictionary<string, LockRoomData> LockRoomsData => Save.LockRoomsData;

    public void SaveGuide(int groupId) => AddOnce(Save.AlreadyGuide, groupId);
    public int GetInstallSec() => SystemClock.Now - StorageManager.Account.InstallTime;

    public int GetGoodsIDByTaskCurrencyType(int currencyType) => currencyType switch { 0 => Ids.Star, 1 => Ids.Coin, 4 => Ids.Crown, _ => 0 };

    public bool CheckCanShowCommonLevelFirstExtraWordTips() => CPlayerPrefs.GetInt(OfPlayer(FirstExtraWordTip)) == 0;
    public bool CheckCanShowCommonLevelFirstFlowerTips() => CPlayerPrefs.GetInt(OfPlayer(FirstFlowerTip)) == 0;
    public void SetCommonLevelFirstExtraWordTips(int defaultNum = 1) => CPlayerPrefs.SetInt(OfPlayer(FirstExtraWordTip), defaultNum);
    public void SetCommonLevelFirstFlowerTips(int defaultNum = 1) => CPlayerPrefs.SetInt(OfPlayer(FirstFlowerTip), defaultNum);

    /// <summary>Products whose numbers end alike are the same one at another price.</summary>
    public bool HasPurchase(int storeId) => Save.PayHistory.Values.Any(bought => IsSameProduct(bought, storeId));
    public bool HasPurchase(TableStore data) => HasPurchase(data.Id);

    public bool HasLastPurchase(int storeId, out int time)
    {
        time = Save.PayHistory.Where(bought => IsSameProduct(bought.Value, storeId)).Select(bought => bought.Key).DefaultIfEmpty().Max();
        return time != 0;
    }

    /// <summary>Orders that arrive together take a second each.</summary>
    public void AddPurchaseProduct(TableStore? productData)
    {
        if (productData is null)
            return;

        var time = SystemClock.ServerTime >= ServerTimeKnown ? SystemClock.ServerTime : SystemClock.Now;
        while (Save.PayHistory.ContainsKey(time))
            time++;

        Save.PayHistory[time] = productData.Id;
    }

    /// <summary>What was paid with money in the week before a time.</summary>
    public int getPayCountInSevenDays(int pEndTime) => Save.PayHistory
        .Where(bought => pEndTime - bought.Key <= DAY_7_SECONDS)
        .Sum(bought => Table.Store.Get(bought.Value) is { IsCoinSale: 0 } product ? product.Price : 0);

    /// <summary>1 before the first counted ad of a day, and one more after each.</summary>
    public int WatchAdCount(AdType adType, bool plus)
    {
        var (countKey, timeKey) = (WatchCount + $"{(int)adType}", WatchTime + $"{(int)adType}");
        var lastTime = CPlayerPrefs.GetInt(timeKey, StorageManager.Account.InstallTime);
        if (!SystemClock.Instance.SameDay(lastTime, SystemClock.Now))
            CPlayerPrefs.SetInt(countKey, 1);

        var count = CPlayerPrefs.GetInt(countKey, 1);
        if (!plus)
            return count;

        CPlayerPrefs.SetInt(countKey, ++count);
        CPlayerPrefs.SetInt(timeKey, SystemClock.Now);
        CPlayerPrefs.SetInt(WatchLevel + $"{LevelManager.CurActivityId.Run}", LevelManager.GetActivityWillEnterLevel(LevelManager.CurActivityId));
        return count;
    }

    /// <summary>Seconds since the last counted ad of this kind.</summary>
    public int WatchAdInterval(AdType adType) => SystemClock.Now - LastWatched(adType);

    public bool IsFirstWatchAd(AdType adType) => LastWatched(adType) == -1;

    /// <summary>Levels since the last counted ad, in the villa's story or in one event.</summary>
    public int WatchAdDeltaLevel(AdType adType, Int2 actyId) =>
        LevelManager.GetActivityWillEnterLevel(actyId) - CPlayerPrefs.GetInt(WatchLevel + $"{actyId.field2}");

    /// <summary>
    /// Counts the ads after won levels, to offer a game without them once a day. 0 begins a run of the game, 1 asks before an ad,
    /// 2 counts one. True when it is time for the offer.
    /// </summary>
    public bool TipAdRecord(int type = 0)
    {
        var record = Save.TipAdRecord;
        var isOfToday = record.Count >= 2 && SystemClock.Instance.SameDay(record[0], SystemClock.ServerTime);
        if (type == 0)
        {
            if (record.Count >= 2 && (!isOfToday || record[1] <= OfferAfterAds))
                record.Clear();
        }
        else if (!isOfToday)
        {
            record.Clear();
            record.AddRange([SystemClock.ServerTime, 0]);
        }
        else if (type == 2)
        {
            record[1]++;
        }

        DebugUtil.Log("TipAdRecord {0} {1} [{2}]", SystemClock.ServerTime, type, string.Join(", ", record));
        return record.Count >= 2 && record[1] == OfferAfterAds;
    }

    static bool IsSameProduct(int one, int other) => one % SameProductBeyond == other % SameProductBeyond;

    static int LastWatched(AdType adType) => CPlayerPrefs.GetInt(WatchTime + $"{(int)adType}", -1);

    static string OfPlayer(string key) => key + StorageManager.Account.Uid;
}
