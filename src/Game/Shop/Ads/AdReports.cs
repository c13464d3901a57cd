/*
 * Describes a step of an advertisement as a dictionary of texts and turns such a dictionary into
 * one row for TableBI. AdManager keeps one dictionary per showing and rewrites its step, platform
 * and placementId before each report, and watchTime on closing. OfFilm and BetweenLevels read it
 * by key, so a dictionary that lacks one of their keys throws; Describe fills them all. Both also
 * pass the step on to the player's count of watched advertisements.
 */
namespace Petalwheel.Shop;

/// <summary>Reports each step of the way to a film and through it.</summary>
public static class AdReports
{
    /// <summary>What every step of watching an advertisement is reported with.</summary>
    public static Dictionary<string, string> Describe(string address, AdStep step, AdScene scene, int watchTime = 0, int goodsId = 0, int goodsNum = 0,
        int furnitureId = 0, int furnitureType = 0, int levelAdCount = -1, int levelAdAddErrorNum = 0, int levelAdConnectErrorNum = 0, int levelAdAddNum = 0,
        int levelAdClickInterval = 0, int activityId = 0, string platform = "", string placementId = "", string v1 = "") => new()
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

            // Whoever reads the reports expects it without a name.
            [""] = v1,
        };

    /// <summary>Reports a step of a rewarded advertisement; the one that succeeds counts.</summary>
    public static void OfFilm(Dictionary<string, string> values)
    {
        var player = DataManager.userInfo;
        // Steps are compared as texts of their enum numbers, just as Describe and AdManager write
        // them. WatchAdCount is asked at each step, but told to count only on success.
        var watched = player.WatchAdCount(AdType.Reward, values["step"] == $"{(int)AdStep.Succeed}");
        var record = StorageManager.User.LevelWatchAdRecord;
        // An empty record is not parsed and gives "0" in the report. Otherwise its first number
        // decides: 0 gives "1", while 1 or more gives "0".
        var isAtLimit = !string.IsNullOrEmpty(record) && Table.string2Int2(record).field1 < 1;
        // Arguments go by position. Coins, flowers and stars are read now; ShowRewardAd hands out
        // the reward before it reports success, so that row shows them as the reward left them.
        TableBI.ad_rewardvideo(values["step"], values["scene"], values["watchTime"], values["goodsId"], values["goodsNum"], values["furnitureId"],
            values["furnitureType"], PayUserLayer.Instance.GetLayerName(), "", isAtLimit ? "1" : "0", "0", values["address"], $"{player.Coins}",
            $"{player.Flowers}", $"{player.Stars}", $"{watched}", values["levelAdCount"], values["levelAdAddErrorNum"], values["levelAdConnectErrorNum"],
            values["levelAdAddNum"], values["levelAdClickInterval"], values["activityId"], values["platform"], values["placementId"], values[""]);
    }

    /// <summary>Reports a step of an advertisement between levels. The very first one is only counted.</summary>
    public static void BetweenLevels(Dictionary<string, string> values)
    {
        var player = DataManager.userInfo;
        // Here the advertisement counts once it opens, not when it is seen to the end.
        var counts = values["step"] == $"{(int)AdStep.Show}";
        // Has to be asked before WatchAdCount, which is told of this very step.
        if (player.IsFirstWatchAd(AdType.Interstitial))
        {
            player.WatchAdCount(AdType.Interstitial, counts);
            Log.Info(" ======= 第一次播放插屏广告，不进行统计 ======== ");
            return;
        }

        // Seconds and levels are read before this step is counted, so they describe the state that
        // the advertisement met.
        var seconds = player.WatchAdInterval(AdType.Interstitial);
        var levels = player.WatchAdDeltaLevel(AdType.Interstitial, LevelManager.CurActivityId);
        var watched = player.WatchAdCount(AdType.Interstitial, counts);
        TableBI.ad_interstitial(values["step"], values["scene"], values["watchTime"], PayUserLayer.Instance.GetLayerName(), "", values["address"],
            $"{seconds}", $"{levels}", $"{watched}", values["activityId"], values["platform"], values["placementId"]);
    }
}
