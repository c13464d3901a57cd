namespace Petalwheel.Shop;

/// <summary>Films that come by themselves, between levels.</summary>
public static class AdBreaks
{
    /// <summary>Whether the player still plays without advertising, and so many seconds longer.</summary>
    public static bool AreOff(int thresholdSecond) => SystemClock.ServerTime < StorageManager.User.NoAdExp - thresholdSecond;

    /// <summary>This player sees some at all: beginners never do, nor who has just paid, or paid much.</summary>
    public static bool MayCome => Rules.Any();

    /// <summary>Those for players who pay as much as this one.</summary>
    static IEnumerable<TableAdLogic> Rules => Table.AdLogic.GetAll().Where(static rule => PayUserLayer.Instance.IsInLayer(rule.Layers)
        && DataManager.userInfo.Level > rule.Level && SystemClock.Now - StorageManager.User.LastPayTime > rule.PayTimeLimit);

    /// <summary>Whether an advertisement is due now.</summary>
    public static bool IsDue()
    {
        if (AreOff(0))
            return false;

        var player = DataManager.userInfo;
        var sinceAd = player.WatchAdInterval(AdType.Interstitial);
        var levels = player.WatchAdDeltaLevel(AdType.Interstitial, LevelManager.CurActivityId);
        DebugUtil.Log("======相隔关卡：{0} -> {1}", LevelManager.CurActivityId, levels);
        var isDue = Rules.Any(rule => levels >= rule.LevelInterval || sinceAd >= rule.AdInterval);

        Log.Info($"是否触发广告：{isDue}");
        return isDue;
    }
}
