namespace Petalwheel.Shop;

/// <summary>Films that come by themselves, between levels.</summary>
public static class AdBreaks
{
    /// <summary>Whether the player still plays without advertising, and so many seconds longer.</summary>
    public static bool AreOff(int thresholdSecond) => SystemClock.ServerTime < StorageManager.User.NoAdExp - thresholdSecond;

    /// <summary>Whether an advertisement is due now, by the rules for players who pay as much as this one.</summary>
    public static bool IsDue()
    {
        if (AreOff(0))
            return false;

        var player = DataManager.userInfo;
        var sincePaid = SystemClock.Now - StorageManager.User.LastPayTime;
        var sinceAd = player.WatchAdInterval(AdType.Interstitial);
        var levels = player.WatchAdDeltaLevel(AdType.Interstitial, LevelManager.CurActivityId);
        DebugUtil.Log("======相隔关卡：{0} -> {1}", LevelManager.CurActivityId, levels);
        var isDue = Table.AdLogic.GetAll().Exists(rule =>
            PayUserLayer.Instance.IsInLayer(rule.Layers) && player.Level > rule.Level && sincePaid > rule.PayTimeLimit
            && (levels >= rule.LevelInterval || sinceAd >= rule.AdInterval));

        Log.Info($"是否触发广告：{isDue}");
        return isDue;
    }
}
