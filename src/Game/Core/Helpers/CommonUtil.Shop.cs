/*
 * Decides when advertisements are due and reports them, writes product prices, and runs the piggy
 * bank. AdFormatParams builds the dictionary that both Watch methods read by key, so a key missing
 * there makes them throw. Prices prefer what the platform's shop offers and fall back to the
 * table, where they stand in hundredths. IsOpenedPiggyBank reads like a question but changes the
 * saved player data.
 */
using System.Globalization;

namespace Petalwheel.Core;

// Advertising, prices and the piggy bank.
public static partial class CommonUtil
{
    /// <summary>
    /// Discounts are fractions, so 1% or less counts as none.
    /// </summary>
    const float SmallestDiscount = 0.01f;

    /// <summary>Whether the player still plays without advertising, and so many seconds longer.</summary>
    public static bool IsRemovedInterstitialAd(int thresholdSecond) => SystemClock.ServerTime < StorageManager.User.NoAdExp - thresholdSecond;

    /// <summary>Whether an advertisement is due now, by the rules for players who pay as much as this one.</summary>
    public static bool TriggerInterstitialAd()
    {
        if (IsRemovedInterstitialAd(0))
            return false;

        var player = DataManager.userInfo;
        var sincePaid = SystemClock.Now - StorageManager.User.LastPayTime;
        var sinceAd = player.WatchAdInterval(AdType.Interstitial);
        var levels = player.WatchAdDeltaLevel(AdType.Interstitial, LevelManager.CurActivityId);
        DebugUtil.Log("======相隔关卡：{0} -> {1}", LevelManager.CurActivityId, levels);
        // One fitting rule is enough, and an empty table gives false. Layer, level and time since
        // paying must all fit, but then either interval will do: with a LevelInterval of 3 and an
        // AdInterval of 300, three levels suffice after 10, and one level suffices after 300.
        var isDue = Table.AdLogic.GetAll().Exists(rule =>
            PayUserLayer.Instance.IsInLayer(rule.Layers) && player.Level > rule.Level && sincePaid > rule.PayTimeLimit
            && (levels >= rule.LevelInterval || sinceAd >= rule.AdInterval));

        Log.Info($"是否触发广告：{isDue}");
        return isDue;
    }

    /// <summary>What every step of watching an advertisement is reported with.</summary>
    public static Dictionary<string, string> AdFormatParams(string address, AdStep step, AdScene scene, int watchTime, int goodsId, int goodsNum,
        int furnitureId, int furnitureType, int levelAdCount, int levelAdAddErrorNum, int levelAdConnectErrorNum, int levelAdAddNum,
        int levelAdClickInterval, int activityId, string platform, string placementId, string v1 = "") => new()
        {
            ["address"] = address,
            ["step"] = $"{(int)step}",
            ["scene"] = $"{(int)scene}",
            ["watchTime"] = $"{watchTime}",
            ["goodsId"] = $"{goodsId}",
            ["goodsNum"] = $"{goodsNum}",
            ["furnitureId"] = $"{furnitureId}",
            ["furnitureType"] = $"{furnitureType}",
            ["levelAdCount"] = $"{levelAdCount}",
            ["levelAdAddErrorNum"] = $"{levelAdAddErrorNum}",
            ["levelAdConnectErrorNum"] = $"{levelAdConnectErrorNum}",
            ["levelAdAddNum"] = $"{levelAdAddNum}",
            ["levelAdClickInterval"] = $"{levelAdClickInterval}",
            ["activityId"] = $"{activityId}",
            ["platform"] = platform,
            ["placementId"] = placementId,
            [""] = v1,
        };

    /// <summary>Reports a step of a rewarded advertisement; the one that succeeds counts.</summary>
    public static void WatchRewardAd(Dictionary<string, string> values)
    {
        var player = DataManager.userInfo;
        // Called at every step for the total that is reported; the flag is true only at the step
        // that succeeds.
        var watched = player.WatchAdCount(AdType.Reward, values["step"] == $"{(int)AdStep.Succeed}");
        var record = StorageManager.User.LevelWatchAdRecord;
        // An empty record means no limit is reached; otherwise the first number of the pair has to
        // be below 1.
        var isAtLimit = !string.IsNullOrEmpty(record) && Table.string2Int2(record).field1 < 1;
        TableBI.ad_rewardvideo(values["step"], values["scene"], values["watchTime"], values["goodsId"], values["goodsNum"], values["furnitureId"],
            values["furnitureType"], PayUserLayer.Instance.GetLayerName(), "", isAtLimit ? "1" : "0", "0", values["address"], $"{player.Coins}",
            $"{player.Flowers}", $"{player.Stars}", $"{watched}", values["levelAdCount"], values["levelAdAddErrorNum"], values["levelAdConnectErrorNum"],
            values["levelAdAddNum"], values["levelAdClickInterval"], values["activityId"], values["platform"], values["placementId"], values[""]);
    }

    /// <summary>Reports a step of an advertisement between levels. The very first one is only counted.</summary>
    public static void WatchInterstitialAdBi(Dictionary<string, string> values)
    {
        var player = DataManager.userInfo;
        // Here the step that shows the advertisement is the one flagged, unlike rewarded ones,
        // which are flagged when they succeed.
        var counts = values["step"] == $"{(int)AdStep.Show}";
        // Asked before WatchAdCount, so that the answer does not depend on the counting of this
        // same step.
        if (player.IsFirstWatchAd(AdType.Interstitial))
        {
            player.WatchAdCount(AdType.Interstitial, counts);
            Log.Info(" ======= 第一次播放插屏广告，不进行统计 ======== ");
            return;
        }

        // Both distances are read before WatchAdCount, so the report tells how far back the
        // previous advertisement lay.
        var seconds = player.WatchAdInterval(AdType.Interstitial);
        var levels = player.WatchAdDeltaLevel(AdType.Interstitial, LevelManager.CurActivityId);
        var watched = player.WatchAdCount(AdType.Interstitial, counts);
        TableBI.ad_interstitial(values["step"], values["scene"], values["watchTime"], PayUserLayer.Instance.GetLayerName(), "", values["address"],
            $"{seconds}", $"{levels}", $"{watched}", values["activityId"], values["platform"], values["placementId"]);
    }

    /// <summary>The theme event is on: the villa sounds like it too.</summary>
    public static bool isMainActivityOn() => ServerDataManager.activityInfo.TryGetActivityItem((int)ActivityId.Theme, out var theme) && theme.IsShown;

    /// <summary>All money that the player has paid, in cents.</summary>
    public static int GetPaySum() => StorageManager.User.PayHistory.Values.Sum(id => Table.Store.Get(id) is { IsCoinSale: 0 } product ? product.Price : 0);

    public static int GetLatelyWeekPaySum() => DataManager.userInfo.getPayCountInSevenDays(SystemClock.ServerTime);

    /// <summary>The piggy bank that runs now, begun when it is time for the next one; -1 when there is none.</summary>
    public static int IsOpenedPiggyBank()
    {
        var user = StorageManager.User;
        // The first row is where a player without any bank so far begins; it is replaced below
        // once there is one.
        var next = Table.PiggyBank.GetAll().FirstOrDefault();
        if (user.PiggyBankReward.Count > 0)
        {
            // The last entry is taken as the latest bank, with its id as key and its end as value.
            var (last, end) = user.PiggyBankReward.Last();
            if (Table.PiggyBank.Get(last) is not { } bank)
                return -1;

            // The end itself is already over: begun at 1000 with a RemainTime of 600, a bank runs
            // at 1599 and no longer at 1600.
            if (SystemClock.Now < end)
                return last;

            // The coins of an ended bank are dropped even when no other can begin yet.
            user.PiggyBankCoin = 0;
            next = bank.Next;
        }

        // Nothing is saved here, so each later call tries again until the player's level reaches
        // TriggerLevel.
        if (next is null || next.TriggerLevel > DataManager.userInfo.Level)
            return -1;

        user.PiggyBankCoin = 0;
        // Saving the end makes the next call find this bank running instead of beginning it anew.
        user.PiggyBankReward[next.Id] = SystemClock.Now + next.RemainTime;
        return next.Id;
    }

    /// <summary>
    /// The dollar sign stands in for unknown products, for those sold for coins, and when the shop
    /// offers no symbol.
    /// </summary>
    public static string GetProductSymbol(int productId) =>
        Table.Store.Get(productId) is { IsCoinSale: 0 } && Offer(productId)?.CurrencySymbol is { Length: > 0 } symbol ? symbol : "$";

    /// <summary>As the shop of the platform shows it; coins for what is sold for coins.</summary>
    public static string? GetProductPrice(int productId) => Table.Store.Get(productId) switch
    {
        null => null,
        { IsCoinSale: not 0 } product => $"{product.Price}",
        var product => Offer(productId)?.Price is { Length: > 0 } price ? price : Money(product.Price / 100f),
    };

    public static string GetProductSymbolPriceStr(int productId) => GetProductSymbol(productId) + GetProductPrice(productId);

    /// <summary>The price before the discount; empty without one.</summary>
    public static string GetProductOriginalPrice(int productId, out string discount)
    {
        var product = Table.Store.Get(productId);
        // Set before any return, so the caller gets a text even when the price is empty: 0.5 gives
        // 50%, an unknown product 0%.
        discount = string.Create(CultureInfo.InvariantCulture, $"{(product?.DisCount ?? 0) * 100}%");
        if (product is null || product.DisCount <= SmallestDiscount)
            return "";

        var shown = GetProductPrice(productId)!.Trim();
        // When the shop shows just the table's price, the table's original price fits it and is
        // used as it stands.
        if (shown == Money(product.Price / 100f))
            return Money(product.OriginalPrice / 100f);

        // Otherwise the original is worked back from the shown price, which may be in another
        // currency: 60 at a discount of 0.25 gives 60 / 0.75, so 80.00.
        if (float.TryParse(shown, CultureInfo.InvariantCulture, out var price))
            return Money(price / (1 - product.DisCount));

        // A price that does not read as a plain number, such as one with letters in it, cannot be
        // worked back.
        DebugUtil.LogError("{0}=>{1} error", productId, shown);
        return "";
    }

    public static string GetProductSymbolOriginalPriceStr(int productId, out string discount) =>
        GetProductOriginalPrice(productId, out discount) is { Length: > 0 } price ? GetProductSymbol(productId) + price : "";

    /// <summary>
    /// Two decimals with a point, whatever the language of the device. GetProductOriginalPrice
    /// compares such texts, so the format must stay the same on both sides.
    /// </summary>
    static string Money(float amount) => amount.ToString("F2", CultureInfo.InvariantCulture);

    /// <summary>
    /// Goes from the table's number to the platform's own product id; null for an unknown number.
    /// </summary>
    static ProductDetails? Offer(int productId) => Table.Store.Get(productId) is { } row ? GameLoop.Current.Purchases.Find(row.ProductId) : null;
}
