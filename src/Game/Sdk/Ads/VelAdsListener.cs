namespace Petalwheel.Sdk;

/// <summary>
/// What the module calls, on a thread of its own, when something happens to an ad. How it ended is told on the main thread in the next frame; all
/// else at once, on the module's thread.
/// </summary>
public sealed class VelAdsListener(VELADS ads)
{
    public void onAdLoaded(string adObj) => Tell(ads.onAdLoadedAction, adObj);

    public void onAdFailedToLoad(string adObj) => Tell(ads.onAdFailedToLoadAction, adObj);

    public void onAdDisplayed(string adObj) => Tell(ads.onAdDisplayedAction, adObj);

    public void onAdClicked(string adObj) => Tell(ads.onAdClickedAction, adObj);

    public void onAdClosed(string adObj) => TellLater(() => ads.onAdClosedAction, VelAd.Read, adObj);

    public void onAdFailedToDisplay(string adObj) => TellLater(() => ads.onAdFailedToDisplayAction, VelAd.Read, adObj);

    public void onUserEarnedReward(string adObj) => TellLater(() => ads.onUserEarnedReward, VelRewardItem.Read, adObj);

    static void Tell(Action<VelAd>? listeners, string ad)
    {
        if (listeners is not null)
            GameLoop.Guard(null, () => listeners(VelAd.Read(ad)));
    }

    /// <summary>Who has begun to listen by then hears it too.</summary>
    void TellLater<T>(Func<Action<T>?> listeners, Func<string, T> read, string text)
    {
        if (listeners() is null)
            return;

        var subject = read(text);
        ads.Later(() => listeners()?.Invoke(subject));
    }
}

public sealed class GetBannerHeightCallback(VELADS ads, Action<int> callback)
{
    public void onBannerHeightCallback(int bannerHeight) => ads.Later(() => callback(bannerHeight));
}
