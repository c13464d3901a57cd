namespace Petalwheel.Shop;

/// <summary>
/// Now and then a balloon flies over the villa with a gift for whoever watches a film. The server says how often, and for how many gifts a day, by
/// what the player has paid.
/// </summary>
public sealed class AdsLovePackageLogic : IFeature
{
    const int Opening = 9003, Cove = 1;

    /// <summary>The player has come home and looked around.</summary>
    const double ComesAfter = 3;

    bool isFirstEnterMainScene = true;
    int area;

    /// <summary>Minutes from one balloon to the next, and how many gifts a day has.</summary>
    int LPFlyBallonSpanTime { get; set; } = 10;
    int LPAwardLimitCount { get; set; } = 10;

    /// <summary>What the balloon carries; none while there is no balloon.</summary>
    public TableLovePackageReward? LPTableCurRandomAward { get; private set; }

    /// <summary>A balloon is out, and flies in the area in which the player is.</summary>
    public bool IsPlayingFlyBallonAni => LPTableCurRandomAward is not null && area == AreaManager.Instance.currentAreaID;

    /// <summary>The present day, the gifts that were taken on it, and whether the player had paid little (1) or much (3) by then.</summary>
    static int LPDateTime { get => Save.LovePackageAdsCurDate; set => Save.LovePackageAdsCurDate = value; }
    static int LPWatchAdsCount { get => Save.LovePackageAdsCount; set => Save.LovePackageAdsCount = value; }
    static int LPPayLayerId { get => Save.LovePackageAdsPayLayer; set => Save.LovePackageAdsPayLayer = value; }

    /// <summary>When the last balloon set out, or the player first came home.</summary>
    static int LPLastFlyBallonTriggerTime { get => Save.LovePackageAdsSpanTime; set => Save.LovePackageAdsSpanTime = value; }

    static StorageUserInfo Save => StorageManager.User;

    static bool IsServerSwitchOpening => bool.TryParse(ServerConstManager.Instance.getConst(ServerConstName.LovePackageSwitch, true), out var isOn) && isOn;

    /// <summary>Asked whenever the player comes home: it can change while the game runs.</summary>
    static bool GetOpenState() =>
        IsServerSwitchOpening && ConditionManager.Instance.CheckCondition(Opening) && SystemClock.Instance.CheckNetworkReachability() && AdManager.IsLoaded;

    public void Init() => EventDispatcher.AddEventListener(EventKey.SceneFinishedLoading, OnSceneFinish);

    /// <summary>Another account has come.</summary>
    public void Refresh() => (isFirstEnterMainScene, LPTableCurRandomAward) = (true, null);

    /// <summary>The film first, then the gift, and the balloon is gone.</summary>
    public void OnWatchLovePackageAd(Action whenPaid)
    {
        if (LPTableCurRandomAward is not { } gift)
            return;

        AdManager.Instance.ShowRewardAd(
            () =>
            {
                LPWatchAdsCount++;
                LPTableCurRandomAward = null;
                DataManager.userInfo.Give(gift.RandomRewards, Const.FormatAction(DataAction.Ad, $"{(int)AdScene.LovePackage}", $"{gift.Id}"));
                whenPaid();
                UIGetReward.Open(gift.RandomRewards, LanguageTool.Get("Video_Title"));
            },
            AdReports.Describe("LovePackageWatchAd", AdStep.Click, AdScene.LovePackage, v1: $"{LPWatchAdsCount}"));
    }

    /// <summary>A balloon sets out when the player comes home and the pause is over; one that is out goes on with its round.</summary>
    void OnSceneFinish(string scene)
    {
        if (scene != SceneName.MapScene || AreaManager.Instance.currentAreaID == Cove || !GetOpenState())
            return;

        if (isFirstEnterMainScene || !SystemClock.Instance.SameDay(LPDateTime, SystemClock.ServerTime))
            RefreshCurDayPayLvlInfo();

        if (isFirstEnterMainScene)
            RefreshFlyBallonTimeTick();

        isFirstEnterMainScene = false;

        if (!CheckTodayRemainCount())
            return;

        if (CheckCanTriggerNewFlyBallon())
            UpdatePlayNewFlyBollon();
        else if (IsPlayingFlyBallonAni)
            Come(static () => EventDispatcher.TriggerEvent(EventKey.OnLovePackageChangeSceneBackFlyBallon, 0));
    }

    /// <summary>A new balloon sets out, with a gift drawn for it.</summary>
    internal void UpdatePlayNewFlyBollon()
    {
        RefreshFlyBallonTimeTick();
        (LPTableCurRandomAward, area) = (GetRandomAward(), AreaManager.Instance.currentAreaID);
        Come(static () => EventDispatcher.TriggerEvent(EventKey.OnLovePackageStartFlyBallon));
    }

    /// <summary>The player may have gone on meanwhile.</summary>
    void Come(Action fly) => GameLoop.Current.Routines.After(ComesAfter, () =>
    {
        if (IsPlayingFlyBallonAni && UICommonLogic.IsOnMap)
            fly();
    }, realTime: true);

    bool CheckCanTriggerNewFlyBallon() => Math.Abs(SystemClock.ServerTime - LPLastFlyBallonTriggerTime) >= LPFlyBallonSpanTime * 60;

    /// <summary>The pause before the next balloon begins.</summary>
    static void RefreshFlyBallonTimeTick() => LPLastFlyBallonTriggerTime = SystemClock.ServerTime;

    /// <summary>Today has a gift left.</summary>
    bool CheckTodayRemainCount() => LPWatchAdsCount < LPAwardLimitCount;

    /// <summary>How often balloons come, and for how many gifts a day. On a new day it counts what the player has paid by then.</summary>
    void RefreshCurDayPayLvlInfo()
    {
        if (!IsSameDayEnter())
            LPPayLayerId = GetCurrentPayLayer()?.Id ?? LPPayLayerId;

        var name = LPPayLayerId switch { 3 => ServerConstName.LP_PayLayerHigh, 2 => ServerConstName.LP_PayLayerMid, _ => ServerConstName.LP_PayLayerLow };
        if (ServerConstManager.Instance.getList(name) is [var least, var most, var limit, ..])
            (LPFlyBallonSpanTime, LPAwardLimitCount) = (GameLoop.Current.Random.Next(Read(least), Math.Max(Read(least), Read(most)) + 1), Read(limit));
        else
            Log.Error(" LovePackage user pay layer data error!!! return; ");

        static int Read(string text) => int.TryParse(text, out var number) ? number : 0;
    }

    /// <summary>A new day brings new gifts.</summary>
    static bool IsSameDayEnter()
    {
        if (SystemClock.Instance.SameDay(LPDateTime, SystemClock.ServerTime))
            return true;

        (LPDateTime, LPWatchAdsCount) = (SystemClock.ServerTime, 0);
        return false;
    }

    static TableLovePackagePayLayer? GetCurrentPayLayer() => Table.LovePackagePayLayer.GetAll().Find(static layer => layer.MinValue <= Save.PayCount && Save.PayCount < layer.MaxValue);

    static TableLovePackageReward? GetRandomAward()
    {
        var gifts = Table.LovePackageReward.GetAll();
        return gifts.ElementAtOrDefault(Utils.RandomByWeight([.. gifts.Select(static gift => ConditionManager.Instance.CheckCondition(gift.RandomCondition) ? gift.RandomWeight : 0)]));
    }
}
