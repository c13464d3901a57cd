/*
 * Puts the timed-level event into a known state and opens its screens as samples for the developer
 * tools. Begin prepares the user data, the ladder and a ranking; Ask and Play run it first and
 * then open the question before a level or start a board. The samples write to the shared managers
 * and user data, so what one sets stays there for the next.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Events;

static class ClockSamples
{
    const int Level = 8;

    static TimeLimitedLevelLogic Ladder => ActivityManager.Instance.TimeLimitedLevelLogic;

    [Sample("Activity/TimeLimitedLevel/UITimeLimitedLvlMain")]
    static void SevenSolved()
    {
        Begin();
        Ladder.Show();
    }

    [Sample(UIModuleEnum.UITimeLimitedLvlConfirmEnter)]
    static void BeforeALevel() => Ask(Level);

    [Sample(UIModuleEnum.UITimeLimitedLvlConfirmEnter + "/Easy")]
    static void BeforeAnEasyLevel() => Ask(6);

    [Sample(UIModuleEnum.UITimeLimitedLvlConfirmEnter + "/Hard")]
    static void BeforeAHardLevel() => Ask(9);

    [Sample(UIModuleEnum.UIExchangeTimeLimitedTicket)]
    static void NoHourglassLeft()
    {
        Begin();
        UIManager.Instance.ShowUI(UIModuleEnum.UIExchangeTimeLimitedTicket);
    }

    [Sample(UIModuleEnum.UITimeLimitedLvlEnterLevelTip)]
    static void Rules() => UITimeLimitedLvlEnterLevelTip.Open(105, "Acitvity_LimitLevel_Title4");

    [Sample(UIModuleEnum.UIGameFailedTimeLimited)]
    static void TimeIsUp() => UIManager.Instance.ShowUI<UIGameFailedTimeLimited>(UIModuleEnum.UIGameFailedTimeLimited)!.SetData(static () => { }, static () => { });

    [Sample("UIActivityTimeLimitedPlay")]
    static void AgainstTheClock() => Play(Level);

    [Sample("UIActivityTimeLimitedPlay/Easy")]
    static void InTheMorning() => Play(1);

    [Sample("UIActivityTimeLimitedPlay/Hard")]
    static void AtNight() => Play(10);

    static void Ask(int level)
    {
        Begin();
        UITimeLimitedLvlConfirmEnter.Open(Ladder.GetItemLevelNodeDataById(level)!);
    }

    static void Play(int level)
    {
        Begin();
        // With the rules marked as read, the board starts its clock as soon as it stands instead
        // of opening the tip first.
        Ladder.IsFinishEnterLevelTip = true;
        // A board's number is its level times BoardsPerLevel plus the variant, so this picks
        // variant 1. The play screen divides the number again to find the level.
        LevelManager.SetLevelCount(Ladder.TypeID, Ladder.ID, level * TimeLimitedLevelLogic.BoardsPerLevel + 1, passed: false);
        LevelManager.CurActivityId = new(Ladder.TypeID, Ladder.ID);
        LevelManager.InitGame(PlayType.ACTIVITY, Ladder.TypeID, Ladder.ID);
    }

    static void Begin()
    {
        UICommonLogic.Instance.Init();
        EventRehearsal.Begin(Ladder);
        (DataManager.userInfo.HeadIconID, DataManager.userInfo.TimeLimitedLevelTicket) = (1, 2);
        Ladder.FinishedLevelsCount = Level - 1;
        // The ladder gives a level's gift through this same call, so levels 3 and 5 are asked for
        // theirs here, after the count of finished levels is set.
        Ladder.TryUpdateLevelExtraRewardData(3);
        Ladder.TryUpdateLevelExtraRewardData(5);
        var times = Ladder.TLLAllLevelsRankData;
        times.AddTop3Data(Level, [Row("Marlowe", 34_200, 102), Row("Persimmon", 41_000, 3), Row("Wren", 52_700, 5)]);
        // Records are in milliseconds. This one is shown as 38.5 seconds, as long as
        // ShortestRecord lies below it, since a half is rounded away from zero.
        times.AddMineData(Level, new TimeLimitedLevelRankDataPlayer { PID = StorageManager.Account.Uid, RecordTime = 38_450 });
    }

    /// <summary>
    /// The negated time serves as the PID, so rows differ as long as their times do: 34_200 gives
    /// -34_200.
    /// </summary>
    static TimeLimitedLevelRankDataPlayer Row(string name, int time, int head) => new() { PID = -time, NickName = name, RecordTime = time, HeadIcon = head };
}
