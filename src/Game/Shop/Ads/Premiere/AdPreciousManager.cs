using System.Globalization;

namespace Petalwheel.Shop;

/// <summary>
/// Some films are premieres: they bring a surprise that is worth more than a usual gift. There are a few a day, with a pause between them.
/// </summary>
public sealed class AdPreciousManager : Singleton<AdPreciousManager>
{
    const int TutorialOfEditing = 10005;

    static StorageUserInfo Save => StorageManager.User;

    /// <summary>Which films are premieres for this player, and how often; none for players to whom no row applies.</summary>
    static TablePreciousAdsCondition? Rule => Table.PreciousAdsCondition.GetAll().Find(static row => row.payLayer is [] || row.payLayer.Contains(PayUserLayer.Instance.GetLayerId()));

    static DateTime Now => GameLoop.Current.Clocks.Device.LocalDateTime;

    public static bool IsPrecious(TableFilm film) => Rule is { } rule && film.Value >= rule.PreciousValue;

    /// <summary>Whether a premiere can be seen now. A new day brings new ones.</summary>
    public static bool Check()
    {
        if (!AdManager.IsOffered || Rule is not { } rule || !Table.Film.GetAll().Exists(IsPrecious) || Table.PreciousAdsAward.GetAll() is [])
            return false;

        if (Read(Save.PreciousAdsRefreshTime).Date != Now.Date)
            (Save.PreciousAdsRefreshTime, Save.PreciousAdsCount, Save.PreciousAdsFirstShow) = (Text(Now), rule.LimitCountPerDay, false);

        return Save.PreciousAdsCount > 0 && (Now - Read(Save.PreciousAdsWatchTime)).Duration().TotalSeconds > rule.WatchDeltaAfterWatch
            && SystemClock.Now - AdManager.Instance.LastShowAdTime > rule.WatchDeltaAfterRefresh;
    }

    /// <summary>Shows a premiere, then what it has brought.</summary>
    public void PlayPreciousVideo(string address, int activityId, Action? whenPaid = null) => AdManager.Instance.ShowRewardAd(
        () =>
        {
            var award = GetRandomAward();
            (Save.PreciousAdsCount, Save.PreciousAdsWatchTime) = (Math.Max(0, Save.PreciousAdsCount - 1), Text(Now));
            DataManager.userInfo.ChangeGoodsCountWithFly(award);
            DataManager.userInfo.ChangeGoodsCount(award, Const.FormatAction(DataAction.Ad, $"{(int)AdScene.HighPrice}"));
            UIManager.Instance.ShowUI(UIModuleEnum.UIGetReward, award, LanguageTool.Get("Video_Title"));
            whenPaid?.Invoke();
        },
        CommonUtil.AdFormatParams(address, AdStep.Click, AdScene.HighPrice, 0, 0, 0, 0, 0, -1, 0, 0, 0, 0, activityId, "", ""),
        isPremiere: true);

    /// <summary>Tells of the first premiere of a day, on a visit to the villa that brings little else.</summary>
    public static void Announce(string scene)
    {
        if (scene != SceneName.MapScene || !Check() || Save.PreciousAdsFirstShow || !DataManager.userInfo.AlreadyGuide.Contains(TutorialOfEditing))
            return;

        PopStackManager.Instance.PushWhenQuiet(UIModuleEnum.UIPreciousAds);
    }

    /// <summary>The player knows of today's premieres.</summary>
    public static void MarkShowed() => Save.PreciousAdsFirstShow = true;

    static List<Goods> GetRandomAward()
    {
        var awards = Table.PreciousAdsAward.GetAll();
        return awards[Utils.RandomByWeight([.. awards.Select(static award => award.Probability)])].Award;
    }

    static DateTime Read(string? ticks) => long.TryParse(ticks, CultureInfo.InvariantCulture, out var time) ? new DateTime(time) : DateTime.MinValue;

    static string Text(DateTime time) => time.Ticks.ToString(CultureInfo.InvariantCulture);
}
