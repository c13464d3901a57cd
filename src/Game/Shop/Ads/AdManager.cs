using System.Globalization;

namespace Petalwheel.Shop;

/// <summary>
/// Lets a film play: because the player wants what it brings, or because one is due between levels. Each step is reported with the values of the place
/// that asked for it.
/// </summary>
public sealed class AdManager : Singleton<AdManager>
{
    const string Here = "town";

    BaseUI? film;

    /// <summary>When the last film began.</summary>
    public int LastShowAdTime { get; private set; }

    /// <summary>There is a film to show.</summary>
    public static bool IsLoaded => Table.Film.Count() > 0;

    /// <summary>The player has come far enough for films that bring something.</summary>
    public static bool IsOffered => IsLoaded && DataManager.userInfo.Level >= Table.UnlockConfig.Ads_Unlock_Level;

    /// <summary>A film runs now, and covers everything.</summary>
    public bool IsShowing => UIManager.Instance.IsUIVisible(film);

    /// <summary>The films of an earlier run of the game don't count towards the offer to play without them.</summary>
    public static void Init()
    {
        EventDispatcher.AddEventListener(EventKey.HeartBeat, BeginRecord);
        EventDispatcher.AddEventListener<string>(EventKey.SceneFinishedLoading, static scene => AdPreciousManager.Announce(scene));

        static void BeginRecord()
        {
            EventDispatcher.RemoveEventListener(EventKey.HeartBeat, BeginRecord);
            DataManager.userInfo.TipAdRecord();
        }
    }

    /// <summary>The reward is the player's when they have seen all of it.</summary>
    /// <param name="OnAdClose">Told how many seconds it was open, whether it was seen to its end or not.</param>
    public void ShowRewardAd(Action OnRewardSucess, Dictionary<string, string> customParamDict, Action<int>? OnAdClose = null, Action? OnAdFail = null, bool isPremiere = false)
    {
        Report(AdStep.Click);
        EventDispatcher.TriggerEvent(EventKey.OnAdRewardClick);
        if (!Play(isRewarded: true, Close, isPremiere))
        {
            Report(AdStep.Unloaded);
            OnAdFail?.Invoke();
            UICommonLogic.Instance.ShowMessage(LanguageTool.Get("NoAds"));
            return;
        }

        Report(AdStep.Show);
        EventDispatcher.TriggerEvent(EventKey.OnAdRewardShow);

        void Close(bool hasSeenAll, int seconds)
        {
            customParamDict["watchTime"] = seconds.ToString(CultureInfo.InvariantCulture);
            if (hasSeenAll)
            {
                OnRewardSucess();
                Report(AdStep.Succeed);
                EventDispatcher.TriggerEvent(EventKey.OnAdRewardFinish);
                EventDispatcher.TriggerEvent(EventKey.OnAdView1);
            }
            else
            {
                Report(AdStep.Cancel);
            }

            OnAdClose?.Invoke(seconds);
            Report(AdStep.Close);
        }

        void Report(AdStep step) => CommonUtil.WatchRewardAd(At(customParamDict, step));
    }

    /// <param name="goesOn">What comes after it, also when there is none.</param>
    public void ShowInterstitialAd(Action goesOn, Dictionary<string, string> customParamDict)
    {
        if (!Play(isRewarded: false, Close))
        {
            CommonUtil.WatchInterstitialAdBi(At(customParamDict, AdStep.Unloaded));
            goesOn();
            return;
        }

        CommonUtil.WatchInterstitialAdBi(At(customParamDict, AdStep.Show));
        EventDispatcher.TriggerEvent(EventKey.OnAdView1);
        EventDispatcher.TriggerEvent(EventKey.OnAdIntersitialShow);

        void Close(bool hasSeenAll, int seconds)
        {
            customParamDict["watchTime"] = seconds.ToString(CultureInfo.InvariantCulture);
            CommonUtil.WatchInterstitialAdBi(At(customParamDict, AdStep.Close));
            goesOn();
        }
    }

    bool Play(bool isRewarded, Action<bool, int> closed, bool isPremiere = false)
    {
        film = IsLoaded ? UIManager.Instance.ShowUI(UIModuleEnum.UIFilm, isRewarded, closed, isPremiere) : null;
        if (film is null)
            return false;

        LastShowAdTime = SystemClock.Now;
        return true;
    }

    static Dictionary<string, string> At(Dictionary<string, string> values, AdStep step)
    {
        values["step"] = ((int)step).ToString(CultureInfo.InvariantCulture);
        values["platform"] = values["placementId"] = step is AdStep.Click or AdStep.Unloaded ? "" : Here;
        return values;
    }
}
