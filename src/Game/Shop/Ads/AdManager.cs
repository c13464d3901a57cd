namespace Petalwheel.Shop;

/// <summary>
/// Lets a film play: because the player wants what it brings, or because one is due between levels. The game is silent meanwhile. Each step is
/// reported with the values of the place that asked for it.
/// </summary>
public sealed class AdManager : Singleton<AdManager>
{
    readonly AdRewardVELADS adForReward = new(ParamConfig.Instance.VELADS_Reward_Android), adForPremiere = new(ParamConfig.Instance.VELADS_Premiere_Android);
    readonly AdInterstitalVELADS adInterstitial = new(ParamConfig.Instance.VELADS_Interstitial_Android);

    public AdManager()
    {
        adForPremiere.OnLoadedCallback = ad => AdPreciousManager.Instance.setAdsValue(double.Parse(adForPremiere.Value), ad);
        InitializeVelAds();
    }

    /// <summary>When the last film began.</summary>
    public int LastShowAdTime { get; private set; }

    /// <summary>There is a film to show.</summary>
    public static bool IsLoaded => Instance.adForReward.IsLoaded();

    /// <summary>The player has come far enough for films that bring something.</summary>
    public static bool IsOffered => IsLoaded && DataManager.userInfo.Level >= Table.UnlockConfig.Ads_Unlock_Level;

    /// <summary>A film runs now, and covers everything.</summary>
    public bool IsShowing
    {
        get;
        private set => SoundPlay.IsHushed = field = value;
    }

    /// <summary>Lets films be got ready. Those of an earlier run of the game don't count towards the offer to play without them.</summary>
    public static void Init()
    {
        _ = Instance;
        EventDispatcher.AddEventListener(EventKey.HeartBeat, OnHeartBeat);
        EventDispatcher.AddEventListener(EventKey.SceneFinishedLoading, static scene => AdPreciousManager.Announce(scene));

        static void OnHeartBeat()
        {
            EventDispatcher.RemoveEventListener(EventKey.HeartBeat, OnHeartBeat);
            DataManager.userInfo.TipAdRecord();
        }
    }

    /// <summary>Fetches films that are missing while the player spells: the module gets the next one by itself, but may have failed.</summary>
    public static void PreloadAd()
    {
        foreach (var unit in (VELADSBase[])[Instance.adForReward, Instance.adInterstitial])
        {
            if (!unit.IsLoaded())
                unit.Request();
        }
    }

    /// <summary>The reward is the player's when they have seen all of it.</summary>
    /// <param name="OnAdClose">Told how many seconds it was open, whether it was seen to its end or not.</param>
    public void ShowRewardAd(Action OnRewardSucess, Dictionary<string, string> customParamDict, Action<int>? OnAdClose = null, Action? OnAdFail = null, bool isPremiere = false)
    {
        var unit = isPremiere ? adForPremiere : adForReward;
        var hasSeenAll = false;
        Report(AdStep.Click);
        EventDispatcher.TriggerEvent(EventKey.OnAdRewardClick);

        // The first report tells what its place has to say. From now on it is what the film is worth.
        customParamDict[""] = unit.Value;
        unit.OnRewardAdSuccessedCallback = item =>
        {
            hasSeenAll = true;
            OnRewardSucess();
            Report(AdStep.Succeed, item.platform, item.platformPosId);
            EventDispatcher.TriggerEvent(EventKey.OnAdRewardFinish);
            EventDispatcher.TriggerEvent(EventKey.OnAdView1);
        };
        Play(unit, customParamDict, Report,
            opened: static () => EventDispatcher.TriggerEvent(EventKey.OnAdRewardShow),
            closed: ad =>
            {
                OnAdClose?.Invoke(int.Parse(customParamDict["watchTime"]));
                if (!hasSeenAll)
                    Report(AdStep.Cancel, ad.platformDesc, ad.platformId);
            },
            failed: () =>
            {
                OnAdFail?.Invoke();
                UICommonLogic.Instance.ShowMessage(LanguageTool.Get("NoAds"));
            });

        void Report(AdStep step, string? platform = "", string? placementId = "") => AdReports.OfFilm(At(customParamDict, step, platform, placementId));
    }

    /// <param name="goesOn">What comes after it, also when there is none.</param>
    public void ShowInterstitialAd(Action goesOn, Dictionary<string, string> customParamDict) => Play(
        adInterstitial, customParamDict, (step, platform, placementId) => AdReports.BetweenLevels(At(customParamDict, step, platform, placementId)),
        opened: static () =>
        {
            EventDispatcher.TriggerEvent(EventKey.OnAdView1);
            EventDispatcher.TriggerEvent(EventKey.OnAdIntersitialShow);
        },
        closed: _ => goesOn(),
        failed: goesOn);

    static void InitializeVelAds()
    {
        SDKIniter.StandIn(static loop => new AdsModule(loop), VELADS.ModuleClass, VELADS.LogicClass);
        VELADS.init(ParamConfig.Instance.ZQD_AppId_Android, GameConfig.DebugEnable);
    }

    void Play(VELADSBase unit, Dictionary<string, string> values, Action<AdStep, string?, string?> report, Action opened, Action<VelAd> closed, Action failed)
    {
        if (!unit.IsLoaded())
        {
            report(AdStep.Unloaded, "", "");
            failed();
            return;
        }

        unit.OnAdOpenCallback = ad =>
        {
            LastShowAdTime = SystemClock.Now;
            report(AdStep.Show, ad.platformDesc, ad.platformId);
            opened();
        };
        unit.OnAdCloseCallback = ad =>
        {
            IsShowing = false;
            values["watchTime"] = (SystemClock.Now - LastShowAdTime).ToString();
            closed(ad);
            report(AdStep.Close, ad.platformDesc, ad.platformId);
        };
        unit.OnAdPlayFailedCallback = ad =>
        {
            IsShowing = false;
            report(AdStep.Lose, ad.platformDesc, ad.platformId);
            failed();
        };
        IsShowing = true;
        unit.Show();
    }

    static Dictionary<string, string> At(Dictionary<string, string> values, AdStep step, string? platform, string? placementId)
    {
        values["step"] = ((int)step).ToString();
        (values["platform"], values["placementId"]) = (platform ?? "", placementId ?? "");
        return values;
    }
}
