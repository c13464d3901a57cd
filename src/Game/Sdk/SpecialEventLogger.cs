/*
 * Listens to the game's events and turns them into milestones, which logEvent looks up in
 * SpecialEventConfig and sends. Levels, tasks and chapters map straight to milestones, while play
 * time and films on the first day are counted in saved values until a mark is reached. Init has to
 * run before the events it listens for, since one raised earlier is not counted.
 */
namespace Petalwheel.Sdk;

/// <summary>Tells marketing when the player has reached a milestone, unless they don't share how they play.</summary>
public static class SpecialEventLogger
{
    /// <summary>
    /// Names under which the progress is saved: changing one makes the game forget the time played
    /// or tell a milestone again.
    /// </summary>
    const string Played = "firstDayOnlineTime", ToldHalfHour = "isSendFirstDayOnlineTime30", ToldHour = "isSendFirstDayOnlineTime60";
    const int FirstDay = SystemClock.secondsOfDay, FirstWeek = 7 * FirstDay, FilmsOfFirstDay = 5;

    static readonly LoopLocal<double> enterGameTime = new();

    /// <summary>
    /// Read at each event, so a change of the player's choice counts from the next one on.
    /// </summary>
    static bool allowLog => !StorageManager.User.IsOpenDoNotSend;

    static int SinceInstalled => DataManager.userInfo.GetInstallSec();

    public static void Init()
    {
        EventDispatcher.AddEventListener(EventKey.OnRechargeResult, OnRecharge);
        EventDispatcher.AddEventListener(EventKey.OnBackGame, static () => enterGameTime.Value = GameLoop.Current.Clocks.Real);
        EventDispatcher.AddEventListener(EventKey.OnOutGame, CountFirstDay);
        // Only the exact numbers in OfLevel and OfTask lead to a milestone; the others give an
        // empty list.
        EventDispatcher.AddEventListener(EventKey.MainLevelChange, static (won, _) => Log(OfLevel(won)));
        // Reaching chapter 2 is told as Search.
        EventDispatcher.AddEventListener(EventKey.ChapterChange, static chapter => Log(chapter == 2 ? [SpecialEventKey.Search] : []));
        EventDispatcher.AddEventListener(EventKey.TaskFinished, static task => Log(OfTask(task)));
        EventDispatcher.AddEventListener(EventKey.OnAdView1, static () => logEvent(SpecialEventKey.AdView1));
        EventDispatcher.AddEventListener(EventKey.OnAdRewardClick, static () => logEvent(SpecialEventKey.AdRewardClick));
        EventDispatcher.AddEventListener(EventKey.OnAdRewardShow, static () => logEvent(SpecialEventKey.AdRewardShow));
        EventDispatcher.AddEventListener(EventKey.OnAdIntersitialShow, static () => logEvent(SpecialEventKey.AdIntersitialShow));
        EventDispatcher.AddEventListener(EventKey.OnAdRewardFinish, OnFilmSeen);
    }

    public static void logEvent(SpecialEventKey pKey, Dictionary<string, string>? pValues = null)
    {
        if (!allowLog)
            return;

        // The name of the enum value is the key in the config, so the two must be spelled alike. A
        // milestone without an entry is logged as an error and not sent.
        if (SpecialEventConfig.Instance.getEvent(pKey.ToString()) is { } milestone)
            milestone.log(pValues ?? []);
        else
            Engine.Log.Error($"can't find special evnet:{pKey}");
    }

    static void Log(SpecialEventKey[] milestones) => Array.ForEach(milestones, static milestone => logEvent(milestone));

    static SpecialEventKey[] OfLevel(int won) => won switch
    {
        10 => [SpecialEventKey.CompleteLV10],
        20 => [SpecialEventKey.AchievedLevel],
        30 => [SpecialEventKey.CompleteLV30],
        35 => [SpecialEventKey.CompleteRegistration, SpecialEventKey.CompleteLV35],
        40 => [SpecialEventKey.CompleteLV40],
        50 => [SpecialEventKey.ContentView],
        70 => [SpecialEventKey.TutorialCompletion],
        _ => [],
    };

    /// <summary>
    /// The numbers are task ids: 10005 is told as the fifth task, while 10015 has a milestone of
    /// another name.
    /// </summary>
    static SpecialEventKey[] OfTask(int task) => task switch
    {
        10005 => [SpecialEventKey.FinishTask5],
        10010 => [SpecialEventKey.FinishTask10],
        10015 => [SpecialEventKey.AchievementUnlocked],
        10020 => [SpecialEventKey.FinishTask20],
        _ => [],
    };

    static void OnRecharge(bool isSuccess, TableStore product)
    {
        if (!isSuccess)
        {
            logEvent(SpecialEventKey.AddPaymentInfo);
            return;
        }

        // Holds only if the purchase is in the history before the event is raised.
        if (DataManager.userInfo.PayHistory.Count == 1)
            logEvent(SpecialEventKey.FirstPay);

        // Price counts in hundredths: with a payRatio of 1, a Price of 499 gives about 4.99.
        // SpecialEvent.log reads the text back as a float, so both ends must keep one format.
        logEvent(SpecialEventKey.PayAction, new()
        {
            [nameof(SpecialParamKey.PayAction_Revenue)] = (ServerConstManager.Instance.payRatio * product.Price * 0.01f).ToString(),
            [nameof(SpecialParamKey.PayAction_ProductID)] = product.ProductId,
            [nameof(SpecialParamKey.PayAction_Currency)] = "USD",
            [nameof(SpecialParamKey.PayAction_Quantity)] = "1",
        });
        if (SinceInstalled < FirstWeek)
            logEvent(SpecialEventKey.AddToCart);
    }

    /// <summary>The player leaves the game. Only whole minutes are kept.</summary>
    static void CountFirstDay()
    {
        // Once the hour is told or the first day is over, nothing more is counted.
        if (SinceInstalled >= FirstDay || CPlayerPrefs.GetBool(ToldHour))
            return;

        // Time from earlier visits is added in seconds. With 1500 saved and 400 seconds of this
        // visit, 1900 / 60 gives 31 minutes: the half hour is told and 1860 is saved. The hour is
        // tested first, so a visit that passes both marks tells only the hour.
        var minutes = (int)((GameLoop.Current.Clocks.Real - enterGameTime.Value + CPlayerPrefs.GetInt(Played)) / 60);
        if (minutes >= 60)
            Tell(ToldHour, SpecialEventKey.SpentCredits);
        else if (minutes >= 30 && !CPlayerPrefs.GetBool(ToldHalfHour))
            Tell(ToldHalfHour, SpecialEventKey.AddToWishlist);

        CPlayerPrefs.SetInt(Played, minutes * 60);

        static void Tell(string told, SpecialEventKey milestone)
        {
            // Marked even when logEvent stays silent because the player doesn't share, so the
            // milestone is not made up for later.
            CPlayerPrefs.SetBool(told, true);
            logEvent(milestone);
        }
    }

    static void OnFilmSeen()
    {
        logEvent(SpecialEventKey.AdRewardFinish);
        var user = StorageManager.User;
        // The first day is judged here by SameDay on the server's time, not by seconds since the
        // install as in CountFirstDay.
        if (user.RewardVideoCountInFirstDay >= FilmsOfFirstDay || !SystemClock.Instance.SameDay(StorageManager.Account.InstallTime, SystemClock.ServerTime))
            return;

        // The count stops at five, so only the step from 4 to 5 goes on to Subscribe; a sixth film
        // returns above.
        user.RewardVideoCountInFirstDay++;
        if (user.RewardVideoCountInFirstDay < FilmsOfFirstDay)
            return;

        TableBI.Ad_FirstDayReward();
        logEvent(SpecialEventKey.Subscribe);
    }
}
