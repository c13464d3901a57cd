namespace Petalwheel.Shop;

/// <summary>A space of the ads module. Who shows what is ready there is told how it goes, each step once and on the main thread.</summary>
public abstract class VELADSBase
{
    readonly VELADS ads = VELADS.getInstance();

    protected VELADSBase(string adID)
    {
        AdID = adID;
        ads.onAdLoadedAction += OnLoadedAdInternal;
        ads.onAdDisplayedAction += OnAdPlayingInternal;
        ads.onAdClosedAction += OnAdClosedInternal;
        ads.onAdFailedToDisplayAction += OnAdFailedToDisplayInternal;
    }

    public Action<VelAd>? OnLoadedCallback { get; set; }
    public Action<VelAd>? OnAdOpenCallback { get; set; }
    public Action<VelAd>? OnAdCloseCallback { get; set; }
    public Action<VelAd>? OnAdPlayFailedCallback { get; set; }

    /// <summary>What the film that is ready there is worth.</summary>
    public string Value => VELADS.fetchAdEcpm(AdID);

    protected string AdID { get; }

    public bool IsLoaded() => VELADS.isLoaded(AdID);

    public void Request() => VELADS.loadAd(AdID);

    public void Show() => VELADS.displayAd(AdID);

    void OnLoadedAdInternal(VelAd ad) => ads.Later(() => Tell(ad, OnLoadedCallback));

    void OnAdPlayingInternal(VelAd ad) => ads.Later(() => Tell(ad, OnAdOpenCallback));

    void OnAdClosedInternal(VelAd ad) => Tell(ad, OnAdCloseCallback);

    void OnAdFailedToDisplayInternal(VelAd ad) => Tell(ad, OnAdPlayFailedCallback);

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
    public AdRewardVELADS(string adID) : base(adID) => VELADS.getInstance().onUserEarnedReward += OnGetRewardCallback;

    public Action<VelRewardItem>? OnRewardAdSuccessedCallback { get; set; }

    void OnGetRewardCallback(VelRewardItem item)
    {
        if (item.velPosId == AdID)
            OnRewardAdSuccessedCallback?.Invoke(item);
    }
}
