namespace Petalwheel.Sdk;

/// <summary>
/// Learns from which campaign the player came. Its name says by which channel and on which platform; tables and levels can differ by them. What
/// stands in the save once stays there.
/// </summary>
public sealed class AdChanelListener : ZqOnattributeChangedListener
{
    const int ChannelPart = 5;

    string? adChannel, adChannelID, adPlatform;

    public AdChanelListener() => EventDispatcher.AddEventListener(EventKey.StorageInit, OnStorageInit);

    public void onAttributionChanged(string jsonAttr)
    {
        DebugUtil.LogWarning("onAttributionChanged:" + jsonAttr);
        var attribution = JsonTree.Parse(jsonAttr)["attribution"];
        if (attribution.IsNone)
            return;

        if (attribution["campaign"].TextOrNull is { } campaign)
            (adChannel, adPlatform) = Read(campaign.ToLowerInvariant());

        adChannelID = attribution["campaign_id"].TextOrNull;
        if (StorageManager.IsReady)
            OnStorageInit();
    }

    /// <summary>Campaigns that run by themselves have one more word in front.</summary>
    static (string Channel, string Platform) Read(string campaign)
    {
        var isAutomatic = campaign.StartsWith("auto", StringComparison.Ordinal) || campaign.StartsWith("recover", StringComparison.Ordinal);
        var part = campaign.Split('_').ElementAtOrDefault(ChannelPart + (isAutomatic ? 1 : 0)) ?? "";
        return part.Split('+') is [var channel, var platform, ..] ? (channel, platform) : (part, "");
    }

    /// <summary>The save can take it now.</summary>
    void OnStorageInit()
    {
        var account = StorageManager.Account;
        if (!string.IsNullOrEmpty(account.adChannel))
            DebugUtil.LogWarning("already has ad channel  return!");
        else if (!string.IsNullOrEmpty(adChannel))
            (account.adChannel, account.adChannelID, account.adPlatform) = (adChannel, adChannelID, adPlatform);
    }
}
