namespace Petalwheel.Sdk;

/// <summary>Sends reports about the game, each with what describes the player, the build and the device.</summary>
public static class AnalyticsTool
{
    /// <summary>Adds the common values to the report, where it has none of its own, and sends it.</summary>
    public static void Analytics(string? name, Dictionary<string, string>? values)
    {
        if (string.IsNullOrEmpty(name) || values is null)
            return;

        var tasks = DataManager.taskInfo.GetBiUseActiveTaskIds(out var mainTask);
        var level = DataManager.userInfo.Level;
        values.TryAdd("playerid", $"{StorageManager.Account.Uid}");
        values.TryAdd("debugMode", GameConfig.DebugEnable.ToString());
        values.TryAdd("channel", AssetBundleConfig.AppChannel);
        values.TryAdd("AppVersion", AssetBundleConfig.Instance.appVersion);
        values.TryAdd("AssetVersion", AssetBundleManager.GetVersion());
        values.TryAdd("AdChannel", StorageManager.Account.adChannel!);
        values.TryAdd("CurrentLevel", $"{level}");
        values.TryAdd("difficultyLevel", Table.LevelDegree.Get(level)?.Difficulty.ToString() ?? "");
        values.TryAdd("devId", DeviceHelper.GetDeviceName());
        values.TryAdd("curMainTaskID", $"{mainTask}");
        values.TryAdd("curActiveTaskIds", $"[{string.Join(',', tasks)}]");
        ZQDSdk.logCustomEvent(name, name, values);
    }

    /// <summary>Tells whether the player agrees that such reports are used.</summary>
    public static void SetPrivacyAgree(bool pIsAgree)
    {
        ZQDSdk.setUserIsAgreePrivatePolicy(pIsAgree);
        ZQDSdk.trackCCPA(pIsAgree, new Dictionary<string, string> { ["uid"] = $"{StorageManager.Account.Uid}" });
    }
}
