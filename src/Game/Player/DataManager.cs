namespace Petalwheel.Player;

/// <summary>Hands out what the player has and has done, each part made when it is first asked for.</summary>
public sealed class DataManager : D_MonoSingleton<DataManager>
{
    UserInfo? user;
    TaskInfo? tasks;
    RoomAwardInfo? rooms;
    ChapterAwardInfo? chapters;
    ProfileInfo? profileInfo;
    SkillInfo? skills;
    LevelInfo? levels;

    /// <summary>The last line that was spoken in a cutscene.</summary>
    public int lastDialogId { get; set; }

    /// <summary>Lets a developer see the game as on a screen with a notch.</summary>
    public bool SimulateChinScreen { get; set; }

    /// <summary>Whether the shops of furniture may remind of money that could be spent.</summary>
    public bool isShowSkinShopMoneyRed { get; set; } = true;

    public static UserInfo userInfo => Instance.user ??= new UserInfo();
    public static TaskInfo taskInfo => Instance.tasks ??= new TaskInfo();

    /// <summary>Which rooms are finished.</summary>
    public static RoomAwardInfo roomAwardInfo => Instance.rooms ??= new RoomAwardInfo();

    /// <summary>Which gifts for finished chapters wait.</summary>
    public static ChapterAwardInfo chapterAwardInfo => Instance.chapters ??= new ChapterAwardInfo();

    /// <summary>What helps the player in a level.</summary>
    public static SkillInfo skillInfo => Instance.skills ??= SkillInfo.Make();

    /// <summary>How far the player is in the story's levels.</summary>
    public static LevelInfo levelInfo => Instance.levels ??= new LevelInfo();

    /// <summary>Which portraits are new to the player.</summary>
    public static ProfileInfo ProfileInfo => Instance.profileInfo ??= ProfileInfo.Make();

    /// <summary>The days of the calendar of riddles.</summary>
    public static DailyChallengeInfo dailyChallengeInfo => ActivityManager.Instance.DailyChallengeActivity;

    /// <summary>What a new player starts with.</summary>
    public void SetDefaultValue()
    {
        var user = StorageManager.User;
        var account = StorageManager.Account;
        if (!user.HasSetDefault)
        {
            user.HasSetDefault = true;
            user.Level = 1;
            user.HeadIconID = Table.GameConst.defaultHeadIcon;
            GiveFirstGoods();
            account.DevId = DeviceHelper.GetDeviceName();
            account.StorageId = account.InstallTime = SystemClock.Now;
            user.OpenNotification = true;
        }

        if (account.InstallTime < 1)
            account.InstallTime = SystemClock.Now;

        if (user.lastLevelOpenTime < 1)
            user.lastLevelOpenTime = SystemClock.Now;

        LogRegisterTime();
    }

    public void LogRegisterTime()
    {
        var installed = StorageManager.Account.InstallTime;
        var date = SystemClock.SecondToDateTime(installed);
        TableBI.RegisterTime(DeviceHelper.NameOf(DeviceHelper.GetRealDeviceId()), installed, date.Year, date.Month, date.Day);
    }

    static void GiveFirstGoods()
    {
        var ids = Table.GoodsId;
        var amounts = Table.GameConst;
        userInfo.SetGoodsCount(ids.Coin, amounts.defaultCoin);
        userInfo.SetGoodsCount(ids.Ornament, amounts.defaultOrnament);
        TableBI.Resources(Const.FormatAction(DataAction.Init), Const.DefaultSource, ids.Coin, amounts.defaultCoin, amounts.defaultCoin);
        foreach (var (hint, count) in ((int, int)[])[
            (ids.MultiHint, amounts.defaultMultiHint), (ids.RandomHint, amounts.defaultRandomHint),
            (ids.AppointedHint, amounts.defaultAppointedHint), (ids.ComboHint, amounts.defaultComboHint)])
        {
            userInfo.SetGoodsCount(hint, count);
            TableBI.Goods(Const.FormatAction(DataAction.Init), Const.DefaultSource, hint, count, count);
        }
    }
}
