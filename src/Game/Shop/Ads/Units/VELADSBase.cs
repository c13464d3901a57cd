namespace Petalwheel.Shop;

/// <summary>A space of the ads module. Who shows what is ready there is told how it goes, each step once and on the main thread.</summary>
public abstract class VELADSBase
{
    protected VELADSBase(string adID)
    {
        AdID = adID;
        var ads = VELADS.getInstance();
        ads.onAdLoadedAction += ad => ads.Later(() => Tell(ad, OnLoadedCallback));
        ads.onAdDisplayedAction += ad => ads.Later(() => Tell(ad, OnAdOpenCallback));
        ads.onAdClosedAction += ad => Tell(ad, OnAdCloseCallback);
        ads.onAdFailedToDisplayAction += ad => Tell(ad, OnAdPlayFailedCallback);
    }

    public Action<VelAd>? OnLoadedCallback { get; set; }
    public Action<VelAd>? OnAdOpenCallback { get; set; }
    public Action<VelAd>? OnAdCloseCallback { get; set; }
    public Action<VelAd>? OnAdPlayFailedCallback { get; set; }

    /// <summary>What the film that is ready there is worth.</summary>
    public string Value => VELADS.fetchAdEcpm(AdID);

    protected string AdID { get; }

    public bool IsLoaded() => VELADS.isLoaded(AdID);

    public void Show() => VELADS.displayAd(AdID);

    void Tell(VelAd ad, Action<VelAd>? callback)
    {
        if (ad.positionId == AdID)
            callback?.Invoke(ad);
    }
}

/// <summary>For films between levels.</summary>
public sealed class AdInterstitalVELADS(string adID) : VELADSBase(adID);

/// <summary>For films that bring something to whoever sees all of them.</summary>
public sealed class AdRewardVELADS : VELADSBase
{
    public AdRewardVELADS(string adID) : base(adID) => VELADS.getInstance().onUserEarnedReward += item =>
    {
        if (item.velPosId == AdID)
            OnRewardAdSuccessedCallback?.Invoke(item);
    };

    public Action<VelRewardItem>? OnRewardAdSuccessedCallback { get; set; }
}
