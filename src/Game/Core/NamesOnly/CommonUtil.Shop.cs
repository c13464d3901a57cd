// The game itself calls nothing in this folder: it stays for its names. Each summary tells what to use instead.

namespace Petalwheel.Core;

/// <summary>See <see cref="Prices"/>, <see cref="AdReports"/>, <see cref="AdBreaks"/>, <see cref="PayUserLayer"/> and <see cref="PiggyBank"/>.</summary>
public static partial class CommonUtil
{
    /// <summary>
    /// The amount can be null, unlike the other price texts here, so callers have to handle a
    /// missing one.
    /// </summary>
    public static string? GetProductPrice(int productId) => Prices.Amount(productId);
    /// <summary>
    /// The return value is the earlier amount; the discount comes out through the second parameter,
    /// filled by the same call.
    /// </summary>
    public static string GetProductOriginalPrice(int productId, out string discount) => Prices.AmountBefore(productId, out discount);
    public static string GetProductSymbol(int productId) => Prices.Symbol(productId);
    public static string GetProductCurrency(int productId) => Prices.Currency(productId);
    public static string GetProductSymbolPriceStr(int productId) => Prices.Of(productId);
    public static string GetProductSymbolOriginalPriceStr(int productId, out string discount) => Prices.Before(productId, out discount);
    public static int GetPaySum() => PayUserLayer.PaidInAll;
    public static int GetLatelyWeekPaySum() => PayUserLayer.PaidThisWeek;
    /// <summary>
    /// Sounds like a yes or no question, but calls PiggyBank.Open and returns its int, which cannot
    /// stand as a condition by itself.
    /// </summary>
    public static int IsOpenedPiggyBank() => PiggyBank.Open();
    public static bool isMainActivityOn() => ActivityManager.IsThemeShown;
    public static bool IsRemovedInterstitialAd(int thresholdSecond) => AdBreaks.AreOff(thresholdSecond);
    /// <summary>
    /// Returns the answer of AdBreaks.IsDue and has no other step, so the caller has to act on a
    /// true.
    /// </summary>
    public static bool TriggerInterstitialAd() => AdBreaks.IsDue();
    public static void WatchRewardAd(Dictionary<string, string> values) => AdReports.OfFilm(values);
    public static void WatchInterstitialAdBi(Dictionary<string, string> values) => AdReports.BetweenLevels(values);

    /// <summary>
    /// Eleven int arguments follow one another, from watchTime to activityId, and two swapped ones
    /// still compile; named arguments guard against that. The result has the type that the two
    /// Watch methods above take.
    /// </summary>
    public static Dictionary<string, string> AdFormatParams(string address, AdStep step, AdScene scene, int watchTime, int goodsId, int goodsNum,
        int furnitureId, int furnitureType, int levelAdCount, int levelAdAddErrorNum, int levelAdConnectErrorNum, int levelAdAddNum,
        int levelAdClickInterval, int activityId, string platform, string placementId, string v1 = "") => AdReports.Describe(
            address, step, scene, watchTime, goodsId, goodsNum, furnitureId, furnitureType, levelAdCount, levelAdAddErrorNum, levelAdConnectErrorNum,
            levelAdAddNum, levelAdClickInterval, activityId, platform, placementId, v1);
}
