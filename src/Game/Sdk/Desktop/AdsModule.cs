namespace Petalwheel.Sdk;

/// <summary>
/// Takes the place of the platform's module for ads. On a desktop somebody of the town recommends something instead: in each space a film is always
/// ready, and the next one follows when it has been seen.
/// </summary>
public sealed class AdsModule(GameLoop loop)
{
    /// <summary>Films that are worth so much are shown in the space for premieres only, and no others there.</summary>
    const float PremiereValue = 10;
    const string Town = "town";

    readonly Dictionary<string, TableFilm> ready = [];
    VelAdsListener listener = null!;
    ConsentState ccpa, gdpr;

    static ParamConfig Settings => ParamConfig.Instance;

    public void setSdkVersion(string version)
    {
    }

    public void setEngineVersion(string version)
    {
    }

    public void setTestModel(string model)
    {
    }

    public void init(ModuleActivity activity, string appId, bool isDebug)
    {
    }

    /// <summary>From now on films are got ready.</summary>
    public void setVelAdsListener(VelAdsListener listener)
    {
        this.listener = listener;
        loadAd(Settings.VELADS_Interstitial_Android, Settings.VELADS_Reward_Android, Settings.VELADS_Premiere_Android);
    }

    /// <summary>The films of a space follow each other, and the first one is another one each time the game starts.</summary>
    public void loadAd(params string[] ids)
    {
        foreach (var id in ids)
        {
            var films = Table.Film.GetAll().FindAll(film => film.Value >= PremiereValue == (id == Settings.VELADS_Premiere_Android));
            if (films.Count == 0)
                continue;

            ready[id] = films[(ready.TryGetValue(id, out var last) ? films.IndexOf(last) + 1 : loop.Random.Next(films.Count)) % films.Count];
            Tell(listener.onAdLoaded, Describe(id));
        }
    }

    public bool isLoaded(string id) => ready.ContainsKey(id);

    public string fetchAdEcpm(string id) => ready.TryGetValue(id, out var film) ? film.Value.ToString() : "0";

    public void displayAd(string id, ModuleActivity activity)
    {
        var isRewarded = id != Settings.VELADS_Interstitial_Android;
        Action<bool> end = hasSeenAll =>
        {
            if (isRewarded && hasSeenAll)
                Tell(listener.onUserEarnedReward, new VelRewardItem(Town, id, ready[id].Title, "", "1"));

            Tell(listener.onAdClosed, Describe(id));
            loadAd(id);
        };
        var isShown = isLoaded(id) && UIFilm.Open(ready[id], isRewarded, end);
        Tell(isShown ? listener.onAdDisplayed : listener.onAdFailedToDisplay, Describe(id));
    }

    /// <summary>The log tells which film comes next in each space.</summary>
    public void displayTestView(ModuleActivity activity)
    {
        foreach (var (id, film) in ready)
            Log.Info($"{id}: {film.Title}, {film.Value}");
    }

    /// <summary>There are no banners on a desktop.</summary>
    public void loadBanner(string id, string position, string size)
    {
    }

    public void displayBanner(string id, string position, ModuleActivity activity)
    {
    }

    public void hideBanner(string id)
    {
    }

    public void getBannerHeight(ModuleActivity activity, string id, GetBannerHeightCallback callback) => loop.Modules.RunAway(() => callback.onBannerHeightCallback(0));

    public void setUserTags(params string[] tags)
    {
    }

    public void setUsePrivacyPolicy(ModuleActivity activity, bool isAgree)
    {
    }

    public int getConsentStateAboutCcpa(ModuleActivity activity) => (int)ccpa;

    public int getConsentStateAboutGdpr(ModuleActivity activity) => (int)gdpr;

    public void setIsAgreePrivacyAboutCcpa(ModuleActivity activity, bool isShare) => ccpa = Answer(isShare);

    public void setIsAgreePrivacyAboutGdpr(ModuleActivity activity, bool isShare) => gdpr = Answer(isShare);

    public void destroy()
    {
    }

    static ConsentState Answer(bool isShare) => isShare ? ConsentState.ConsentStateSharePrivacy : ConsentState.ConsentStateNoSharePrivacy;

    VelAd Describe(string id) =>
        new(id, id == Settings.VELADS_Interstitial_Android ? VelAdType.INTERSTITIALAD : VelAdType.REWARDEDAD, ready.GetValueOrDefault(id)?.Title, Town);

    void Tell(Action<string> hear, object about)
    {
        var text = about.ToString()!;
        loop.Modules.RunAway(() => hear(text));
    }
}
