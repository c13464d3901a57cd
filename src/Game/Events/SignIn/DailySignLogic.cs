using System.Numerics;

namespace Petalwheel.Events;

/// <summary>
/// A reward for every day on which the player signs in, and gifts for signing in again and again. The server counts the days of the run; the sign-ins
/// that lead to the gifts are counted here.
/// </summary>
public sealed class DailySignLogic : IFeature
{
    public const int TotalSignSymbol = -100, Claimed = 2;
    public const string DailySighInAutoPopCDTime = "DailySighInAutoPopCDTime";

    /// <summary>A sign-in screen was opened since the button was last asked.</summary>
    public bool isOpenUICheckInTurntable { get; set; }

    /// <summary>The screen has opened by itself, or was not needed any more. Once is enough while the game runs.</summary>
    public bool isCurLoginPopedDailySigin { get; set; }

    /// <summary>Minutes that the player has to themselves before the screen opens.</summary>
    public int IntervalOfOpenDailySignDialog { get; set; } = 10;

    /// <summary>Days of this run that are claimed; -1 until the server has told.</summary>
    public int SignDays { get => ServerDataManager.heartBeatInfo.signDays; set => ServerDataManager.heartBeatInfo.signDays = value; }

    public int SignState { get => ServerDataManager.heartBeatInfo.SignStatus; set => ServerDataManager.heartBeatInfo.SignStatus = value; }

    /// <summary>Today can be claimed.</summary>
    public bool CanSign => ServerDataManager.signinInfo.canSign();

    /// <summary>Sign-ins from the first gift to the last.</summary>
    public int SignCycle => Table.DailySignStage.GetAll() is [.., var last] ? last.Days : 1;

    /// <summary>Sign-ins on the way to the last gift. After it they begin again with 1.</summary>
    public int TotalSignDays
    {
        get => CounterManager.Instance.TryGetCounterIdValue(TotalSignSymbol, out var all) && all > 0 ? (all - 1) % SignCycle + 1 : 0;
        set => CounterManager.Instance.SetCounterValue(TotalSignSymbol, value);
    }

    /// <summary>When the wait for the screen that opens by itself began; 0 before it has.</summary>
    int IsDailySighInAutoPopRecommend
    {
        get => StorageManager.User.CDRecord.GetValueOrDefault(DailySighInAutoPopCDTime);
        set => StorageManager.User.CDRecord[DailySighInAutoPopCDTime] = value;
    }

    public void Init()
    {
        if (!CounterManager.Instance.IsExistCountId(TotalSignSymbol))
            CounterManager.Instance.RegisterCounterId(TotalSignSymbol, 0);

        IsDailySighInAutoPopRecommend = 0;
        isOpenUICheckInTurntable = isCurLoginPopedDailySigin = false;
        EventDispatcher.RemoveEventListener(EventKey.HeartBeat, ClaimAgain);
        EventDispatcher.AddEventListener(EventKey.HeartBeat, ClaimAgain);
    }

    void IFeature.Refresh() => Init();

    /// <summary>Today's card is taken, and a film would turn the wheel beside it.</summary>
    public bool HasBonus => SignState == Claimed && AdManager.IsLoaded && IsBonusOpen;

    /// <summary>Today's card is still to be had, or what a film brings.</summary>
    public bool GetCanSignInState() => CanSign || IsBonusOpen;

    /// <summary>Films come some levels after the cards.</summary>
    static bool IsBonusOpen => DataManager.userInfo.Level >= Table.UnlockConfig.Ads_Unlock_Level && !CounterManager.Instance.IsExistCountId(CounterManager.SignWatchAdSymbol);

    /// <summary>Asks the server for today. Nothing else can be touched until it has answered, so that a day is asked for once; who gets none reads why.</summary>
    public static void Ask(Action<int> granted)
    {
        const string wait = "the day is claimed";
        var hold = GameLoop.Current.InputBlocks.Hold(wait);
        UIManager.Instance.NetMask(true, wait);
        ServerDataManager.signinInfo.Signin((days, success, _) =>
        {
            hold.Release();
            UIManager.Instance.NetMask(false, wait);
            if (success)
                granted(days);
            else
                UICommonLogic.Instance.ShowMessage(LanguageTool.Get("Download_Conten02"));
        });
    }

    /// <summary>The server has confirmed today: gives what it brings, and the gift that waits at so many sign-ins. Returns the latter, to be shown.</summary>
    public TableDailySignStage? Claim(int days, List<Goods> today, params string[] how)
    {
        (SignDays, SignState) = (days, Claimed);
        AddTotalSign();
        isCurLoginPopedDailySigin = true;
        Give(today, Const.FormatAction(DataAction.SignIn, how));
        var total = TotalSignDays;
        var stage = Table.DailySignStage.GetAll().Find(stage => stage.Days == total);
        if (stage is not null)
            Give(stage.Award, Const.FormatAction(DataAction.SignIn, "TotalDays", $"{total}"));

        EventDispatcher.TriggerEvent(EventKey.Sign, 1, days);
        EventDispatcher.TriggerEvent(EventKey.OnAddSignReward);
        TableBI.Daily_Sign(days, 1);
        return stage;
    }

    /// <summary>What the card of such a day brings.</summary>
    public static List<Goods> AwardOf(int days) => Table.DailySign.GetAll().ElementAtOrDefault(days - 1) is { } day ? [day.Award] : [];

    /// <summary>A day that was claimed just before the game broke off may count at the server already, and has paid nothing here.</summary>
    void ClaimAgain()
    {
        EventDispatcher.RemoveEventListener(EventKey.HeartBeat, ClaimAgain);
        if (!SigninIno.IsUnanswered)
            return;

        ServerDataManager.signinInfo.Signin((days, success, _) =>
        {
            if (!success)
                return;

            var today = AwardOf(days);
            var stage = Claim(days, today, "DayReward", $"{days}", "0");
            PopStackManager.Instance.Push(UIModuleEnum.UIGetReward, today.Concat(stage?.Award ?? []).ToList(), "");
        });
    }

    /// <summary>Opens the gift for coming again, out of its place on the way.</summary>
    public static void OpenGift(TableDailySignStage stage, Vector3 from) =>
        UIGetReward.OpenBox(stage.Award, from, box: new ImgGiftAnimParams(stage.GetGiftTop, stage.GetGiftBot));

    /// <summary>Gives what a film has brought on the wheel. It turns so once a day.</summary>
    public void TakeBonus(Goods prize)
    {
        isCurLoginPopedDailySigin = true;
        CounterManager.Instance.RegisterCounterId(CounterManager.SignWatchAdSymbol, SystemClock.ServerTime);
        Give([prize], Const.FormatAction(DataAction.SignIn, "AdReward", $"{SignDays}", $"{SystemClock.ServerTime}"));
        EventDispatcher.TriggerEvent(EventKey.Sign, 2, 0);
        EventDispatcher.TriggerEvent(EventKey.OnAddSignReward);
        TableBI.Daily_Sign(SignDays, 2);
    }

    static void Give(List<Goods> rewards, Dictionary<string, string> action) => DataManager.userInfo.Give(rewards, action);

    public void AddTotalSign() => CounterManager.Instance.ChangeCounterValue(TotalSignSymbol, 1);

    /// <summary>Opens the screen for who has played a while and not thought of it. Who has just looked at it is left alone as long again.</summary>
    public void CheckPopDailySighInDialog()
    {
        if (isOpenUICheckInTurntable && !isCurLoginPopedDailySigin)
            ResetDailySighInAutoPopRecommend();

        isOpenUICheckInTurntable = false;
        if (!GetCanPopUpSignDialog())
            return;

        if (IsDailySighInAutoPopRecommend == 0)
        {
            ResetDailySighInAutoPopRecommend();
        }
        else if (SystemClock.ServerTime - IsDailySighInAutoPopRecommend >= IntervalOfOpenDailySignDialog * 60)
        {
            isCurLoginPopedDailySigin = true;
            PopStackManager.Instance.Push(UIModuleEnum.UIDailySign);
        }
    }

    bool GetCanPopUpSignDialog() => !isCurLoginPopedDailySigin && GetCanSignInState() && ConditionManager.Instance.CheckCondition(Table.UnlockConfig.MainUI_SignIn);

    void ResetDailySighInAutoPopRecommend() => IsDailySighInAutoPopRecommend = SystemClock.ServerTime;
}
