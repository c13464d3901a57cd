namespace Petalwheel.Shop;

/// <summary>
/// Some films are premieres: they bring a surprise that is worth more than a usual gift. There are a few a day, with a pause between them.
/// </summary>
public sealed class AdPreciousManager : Singleton<AdPreciousManager>
{
    const int TutorialOfEditing = 10004;

    static StorageUserInfo Save => StorageManager.User;

    static DateTime Now => GameLoop.Current.Clocks.Device.LocalDateTime;

    /// <summary>What the film is worth that is ready for a premiere.</summary>
    public double adsValue { get; private set; }

    /// <summary>The first row that applies to this player: how valuable a film must be, and how often it is offered. None for players without premieres.</summary>
    static TablePreciousAdsCondition? CheckUserProperty() => Table.PreciousAdsCondition.GetAll().Find(static row =>
        Fits(row.AdChannel, StorageManager.Account.adChannel) && Fits(row.PlatChanel, StorageManager.Account.adPlatform) && Fits(row.payLayer, PayUserLayer.Instance.GetLayerId())
        && Fits(row.Zqdid, ParamConfig.Instance.ZQD_AppId_Android) && Fits(row.Country, GameLoop.Current.Device.Region));

    bool hasPrecious => CheckUserProperty() is { } rule && adsValue >= rule.PreciousValue;

    /// <summary>A film is ready. Without one a tester has set the value: then the premiere need not wait for the last one.</summary>
    public void setAdsValue(double value, VelAd? film)
    {
        adsValue = value;
        if (film is null)
            (Save.PreciousAdsWatchTime, Save.PreciousAdsRefreshTime) = ("", "");
        else if (StorageManager.IsReady)
            haveACheck(film);
    }

    /// <summary>Reports a film that is a premiere for this player.</summary>
    void haveACheck(VelAd film)
    {
        if (hasPrecious)
            AdReports.OfFilm(Describe("", AdStep.Value1, 0, film));
    }

    /// <summary>Whether a premiere can be seen now. A new day brings new ones.</summary>
    public static bool check()
    {
        if (!AdManager.IsOffered || !Instance.hasPrecious || CheckUserProperty() is not { } rule || Table.PreciousAdsAward.GetAll() is [])
            return false;

        if (Read(Save.PreciousAdsRefreshTime).Date != Now.Date)
            (Save.PreciousAdsRefreshTime, Save.PreciousAdsCount, Save.PreciousAdsFirstShow) = (Text(Now), rule.LimitCountPerDay, false);

        return Save.PreciousAdsCount > 0 && (Now - Read(Save.PreciousAdsWatchTime)).Duration().TotalSeconds > rule.WatchDeltaAfterWatch
            && SystemClock.Now - AdManager.Instance.LastShowAdTime > rule.WatchDeltaAfterRefresh;
    }

    /// <summary>Tells that the player sees the offer of a premiere: a button for it, or its screen.</summary>
    public void ReportOffer(string address, AdStep step, int activityId = 0) => AdReports.OfFilm(Describe(address, step, activityId));

    /// <summary>Shows a premiere, then what it has brought.</summary>
    public void playPreciousVideo(string address, int activityId, Action? whenPaid = null) => AdManager.Instance.ShowRewardAd(
        () =>
        {
            var award = GetRandomAward();
            reduceOnce();
            DataManager.userInfo.Give(award, Const.FormatAction(DataAction.Ad, $"{(int)AdScene.HighPrice}"));
            UIGetReward.Open(award, LanguageTool.Get("Video_Title"));
            whenPaid?.Invoke();
        },
        Describe(address, AdStep.Click, activityId),
        isPremiere: true);

    /// <summary>Tells of the first premiere of a day, on a visit to the villa that brings little else.</summary>
    public static void Announce(string scene)
    {
        if (scene != SceneName.MapScene || !check() || Save.PreciousAdsFirstShow || !DataManager.userInfo.AlreadyGuide.Contains(TutorialOfEditing))
            return;

        PopStackManager.Instance.PushWhenQuiet(UIModuleEnum.UIPreciousAds);
    }

    /// <summary>The player knows of today's premieres.</summary>
    public static void markShowed() => Save.PreciousAdsFirstShow = true;

    static void reduceOnce() => (Save.PreciousAdsCount, Save.PreciousAdsWatchTime) = (Math.Max(0, Save.PreciousAdsCount - 1), Text(Now));

    static List<Goods> GetRandomAward()
    {
        var awards = Table.PreciousAdsAward.GetAll();
        return awards[Utils.RandomByWeight([.. awards.Select(static award => award.Probability)])].Award;
    }

    Dictionary<string, string> Describe(string address, AdStep step, int activityId, VelAd? film = null) => AdReports.Describe(
        address, step, AdScene.HighPrice, activityId: activityId, platform: film?.platformDesc ?? "",
        placementId: film?.platformId ?? "", v1: adsValue.ToString());

    /// <summary>An empty list fits everyone.</summary>
    static bool Fits<T>(T[] wanted, T? own) => wanted is [] || wanted.Contains(own);

    static DateTime Read(string? ticks) => long.TryParse(ticks, out var time) ? new DateTime(time) : DateTime.MinValue;

    static string Text(DateTime time) => time.Ticks.ToString();
}
