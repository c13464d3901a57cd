using System.ComponentModel;

namespace Petalwheel.DevTools;

// Where the player stands in the levels of the story and of events.
public sealed partial class SROptions
{
    const string SkipsLimit = "tmp_skip_level";

    static TimeLimitedLevelLogic Clock => ActivityManager.Instance.TimeLimitedLevelLogic;
    static RenovationActivityLogic Design => ActivityManager.Instance.RenovationActivityLogic;

    /// <summary>Boards solve themselves, one level after the other.</summary>
    [Category(Login), DisplayName("自动跑关")]
    public bool AutoRunLevel { get => LevelManager.autoRunLevel; set => LevelManager.autoRunLevel = value; }

    /// <summary>The server does not hold the player at a level.</summary>
    [Category(Login), DisplayName("跳关")]
    public bool SkipLevel { get => CPlayerPrefs.GetBool(SkipsLimit); set => CPlayerPrefs.SetBool(SkipsLimit, value); }

    [Category(Login), DisplayName("关卡"), NumberRange(0, 9999)]
    public int Level { get => Player.Level; set => Player.Level = value; }

    /// <summary>The event whose level the next option shows.</summary>
    [Category(Login), DisplayName("活动ID")]
    public int activityID { get; set; } = 4;

    [Category(Login), DisplayName("活动关卡"), NumberRange(0, 9999)]
    public int ActivityLevel
    {
        get => StorageManager.User.ActivityLevel.GetValueOrDefault(activityID);
        set => StorageManager.User.ActivityLevel[activityID] = value;
    }

    /// <summary>Writes into the log how often each band of levels is drawn at the player's place in the cup.</summary>
    [Category(Test), DisplayName("锦标赛词库频率")]
    public void ShowTourWeights() => LevelManager.Gailv(10000, ActivityManager.Instance.TournamentActivityLogic.MyScore);

    /// <summary>The next level on Mrs Thimble's ladder.</summary>
    [Category(Test), DisplayName("限时关卡跳关"), NumberRange(1, 60)]
    public int TimeLimitedLevelGoLevel
    {
        get => Clock.ActivityData is not null ? Clock.FinishedLevelsCount + 1 : 0;
        set
        {
            if (Clock.ActivityData is null)
                return;

            Clock.FinishedLevelsCount = value - 1;
            Clock.InitialDataInfo();
        }
    }

    /// <summary>Her gifts are the player's without a screen that shows them.</summary>
    [Category(Test), DisplayName("限时关卡跳过领奖")]
    public bool TimeLimitedLevelSkipGetExtraAward { get => Clock.TLLSkipOpenUIGetExtraAward; set => Clock.TLLSkipOpenUIGetExtraAward = value; }

    [Category(Test), DisplayName("设计大师跳关"), NumberRange(1, 300)]
    public int RenovationActGoLevel
    {
        get => Design.ActivityData is not null ? LevelManager.GetActivityLevelProgress((int)ActivityId.Renovation, Design.ID).field1 + 1 : 0;
        set
        {
            if (Design.ActivityData is not null)
                StorageManager.User.ActivityLevel[Design.ID] = value;
        }
    }

    [Category(Test), DisplayName("关内弹额外词提示重置")]
    public void MainCommonLevelFirstExtraWordTips() => Player.SetCommonLevelFirstExtraWordTips(0);

    [Category(Test), DisplayName("关内弹花瓣(连击)提示重置")]
    public void MainCommonLevelFirstFlowerTips() => Player.SetCommonLevelFirstFlowerTips(0);

    [Category(Boards), DisplayName("关卡类型")]
    public int _levelType { get; set; } = 10001;

    [Category(Boards), DisplayName("关卡等级")]
    public int _level { get; set; }

    [Category(Boards), DisplayName("排行榜ID")]
    public int _rankID { get; set; }

    [Category(Boards), DisplayName("发送蝴蝶")]
    public void SendRankFlowerGM() => ServerDataManager.TourMatchInfo.SendScore(3, (int)ActivityId.Tournament, _rankID, _levelType, _level, 0);

    [Category(Events), DisplayName("清除每日装扮投票数据")]
    public void ClearAvatarLeaderActivityData()
    {
        var records = StorageManager.User.CDRecord;
        (records["DAILY_FIRST_VOTE_TIME"], records["FREE_TICKET_TIME"], records["DAILY_REWARDED_LEVEL"], records["DAILY_PASS_LEVEL_COUNT"]) = (-1, -1, -1, 0);
    }
}
