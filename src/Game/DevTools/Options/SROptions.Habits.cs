/*
 * Reads and sets sign-in days, piggy banks, the player's source and the worth of films, and logs
 * or tries out payments and reminders. The piggy bank options share PiggyBanks, which maps the id
 * of a bank to the time at which it ends. Choosing PiggyBankId leaves that bank as the only entry;
 * PiggyBankEndTime then changes the time of the same entry, and both getters read the last one.
 */
using System.ComponentModel;

namespace Petalwheel.DevTools;

// Sign-in, piggy bank, and what the game knows about its player.
public sealed partial class SROptions
{
    /// <summary>
    /// Sending and cancelling use the same reminder id, which is how CancelNotification finds what
    /// CreateNotification sent.
    /// </summary>
    const int TestReminder = 13424, SecondsUntilReminder = 10, SecondsOfPiggyBank = 60;

    static StorageDictionary<int, int> PiggyBanks => StorageManager.User.PiggyBankReward;
    static DailySignLogic SignIn => ActivityManager.Instance.DailySignLogic;

    [Category(Test), DisplayName("转盘签到弹窗时间间隔(分钟)")]
    public int ArgsDailySignInInterval { get => SignIn.IntervalOfOpenDailySignDialog; set => SignIn.IntervalOfOpenDailySignDialog = value; }

    [Category(Test), DisplayName("系统签到天数"), NumberRange(0, 7)]
    public int SignDays { get => SignIn.SignDays; set => SignIn.SignDays = value; }

    /// <summary>
    /// Has no range, so the panel holds it only to the limits of int, while SignDays stays within 0
    /// to 7. Setting one does not set the other here.
    /// </summary>
    [Category(Test), DisplayName("系统签到总天数")]
    public int TotalSignDays { get => SignIn.TotalSignDays; set => SignIn.TotalSignDays = value; }

    /// <summary>The chosen bank runs for one more minute.</summary>
    [Category(PiggyBank), DisplayName("设置记录ID"), NumberRange(1, 10)]
    public int PiggyBankId
    {
        // -1 stands for no bank at all, here and in PiggyBankEndTime.
        get => PiggyBanks.Count > 0 ? PiggyBanks.Last().Key : -1;
        set
        {
            // The others are removed first, so that the chosen bank is surely the last entry,
            // which the getters read.
            PiggyBanks.Clear();
            PiggyBanks[value] = SystemClock.Now + SecondsOfPiggyBank;
        }
    }

    [Category(PiggyBank), DisplayName("终止时间"), Increment(60), NumberRange(0, 60)]
    public int PiggyBankEndTime
    {
        get => PiggyBanks.Count > 0 ? PiggyBanks.Last().Value : -1;
        // With no bank chosen PiggyBankId is -1, and the larger of 1 and -1 makes the time go to
        // bank 1.
        set => PiggyBanks[Math.Max(1, PiggyBankId)] = value;
    }

    /// <summary>
    /// One amount is stored for all banks, so it stays as it is when another bank is chosen or the
    /// records are cleared.
    /// </summary>
    [Category(PiggyBank), DisplayName("当前收集金币"), Increment(100), NumberRange(0, 10000)]
    public int PiggyBankCoin { get => StorageManager.User.PiggyBankCoin; set => StorageManager.User.PiggyBankCoin = value; }

    [Category(PiggyBank), DisplayName("清空记录")]
    public void CleardHistory() => PiggyBanks.Clear();

    /// <summary>Channel and platform, joined by a plus.</summary>
    [Category(Layers), DisplayName("用户来源")]
    public string AdChannel
    {
        get => StorageManager.Account.adChannel + "+" + StorageManager.Account.adPlatform;
        set
        {
            // "a+b" gives channel a and platform b, "a" alone empties the platform, and anything
            // after a second plus is dropped. Split returns at least one part even for empty text,
            // so the first part can be read without a check.
            var parts = value.Split('+');
            (StorageManager.Account.adChannel, StorageManager.Account.adPlatform) = (parts[0], parts.ElementAtOrDefault(1) ?? "");
        }
    }

    /// <summary>What the film is worth that is ready: from 10 on it is a premiere, and is offered at once.</summary>
    [Category(Films), DisplayName("广告价值"), NumberRange(0, 100)]
    public double AdsValue { get => AdPreciousManager.Instance.adsValue; set => AdPreciousManager.Instance.setAdsValue(value, null); }

    [Category(Films), DisplayName("打开广告调试页面")]
    public void OpenVeladsDebugPage() => VELADS.showTestAdView();

    /// <summary>Which spaces the build has for films.</summary>
    [Category(Films), DisplayName("打印广告参数")]
    public void PrintAdsParams()
    {
        var settings = ParamConfig.Instance;
        Log.Info("android 广告相关参数：" + JsonBody.Write(new { settings.VELADS_Interstitial_Android, settings.VELADS_Reward_Android, settings.VELADS_Premiere_Android }));
    }

    [Category(Layers), DisplayName("打印用户分层信息")]
    public void UserLayerDetail()
    {
        Log.Info("用户所在付费分层:" + PayUserLayer.Instance.GetLayerName());
        Log.Info("付费总额:" + StorageManager.User.PayCount);
        Log.Info("上次付费距离现在时间:" + CommonUtil.SecondToTimeFormat(SystemClock.Now - StorageManager.User.LastPayTime));
    }

    /// <summary>
    /// Without a setter the panel shows this as plain text, and the status is asked for anew at
    /// each refresh.
    /// </summary>
    [Category(Reminders), DisplayName("检查推送权限")]
    public MyNotificationState CheckNotificationPermission => LocalNotificationManager.Instance.GetPermissionStatus();

    [Category(Reminders), DisplayName("当前点击推送通知次数")]
    public int GetClickNotificationNum => StorageManager.User.ClickNotificationNum;

    /// <summary>
    /// The time is counted from the device's clock, not from SystemClock, which the piggy banks
    /// use.
    /// </summary>
    [Category(Reminders), DisplayName("发送一条推送10s后")]
    public void CreateNotification() =>
        LocalNotificationManager.Instance.SendNotification(TestReminder, "测试推送", "测试内容", GameLoop.Current.Clocks.Device.AddSeconds(SecondsUntilReminder));

    [Category(Reminders), DisplayName("取消一条推送")]
    public void CancelNotification() => LocalNotificationManager.Instance.CancelNotification(TestReminder);

    [Category(Reminders), DisplayName("弹出五星好评界面")]
    public void ShowUIRate() => UIManager.Instance.ShowUI("Tips/UIRateTips");
}
