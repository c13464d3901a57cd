/*
 * Puts the daily sign-in into fixed states and opens the card window or the wheel on them. The
 * samples write to the one shared DailySignLogic, some by way of FourthDay or Claim. They do so
 * before the last ShowUI, because both windows read that state as they open.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Events;

static class SignInSamples
{
    /// <summary>Three days are claimed, and today waits.</summary>
    [Sample("DailySign/UIDailySign")]
    static void FourthDay()
    {
        var signIn = ActivityManager.Instance.DailySignLogic;
        signIn.Init();
        (signIn.SignDays, signIn.SignState, signIn.TotalSignDays) = (3, 1, 3);
        UIManager.Instance.ShowUI(UIModuleEnum.UIDailySign);
    }

    [Sample("DailySign/UIDailySign/Claimed")]
    static void LastDay()
    {
        FourthDay();
        var signIn = ActivityManager.Instance.DailySignLogic;
        // FourthDay has left the window open on its own numbers, so it is hidden at once and the
        // next ShowUI reads the new ones.
        UIManager.Instance.HideUI(UIModuleEnum.UIDailySign, immediately: true);
        (signIn.SignDays, signIn.SignState, signIn.TotalSignDays) = (7, 2, 7);
        UIManager.Instance.ShowUI(UIModuleEnum.UIDailySign);
    }

    [Sample("UICheckIn/UICheckInTurntable")]
    static void Wheel()
    {
        Claim();
        UIManager.Instance.ShowUI(UIModuleEnum.UICheckInTurntable);
    }

    [Sample("UICheckIn/UICheckInTurntable/Today")]
    static void WheelInsteadOfTheCard()
    {
        FourthDay();
        UIManager.Instance.ShowUI(UIModuleEnum.UICheckInTurntable);
    }

    [Sample("DailySign/UIDailySign/Bonus")]
    static void CardTakenAndWheelLeft()
    {
        FourthDay();
        UIManager.Instance.HideUI(UIModuleEnum.UIDailySign, immediately: true);
        Claim();
        UIManager.Instance.ShowUI(UIModuleEnum.UIDailySign);
    }

    static void Claim()
    {
        // TotalSignDays is left alone: after FourthDay it stays 3 while SignDays goes from 3 to 4.
        var signIn = ActivityManager.Instance.DailySignLogic;
        (signIn.SignDays, signIn.SignState) = (4, DailySignLogic.Claimed);
        DataManager.userInfo.Level = 20;
        if (CounterManager.Instance.IsExistCountId(CounterManager.SignWatchAdSymbol))
            CounterManager.Instance.UnRegisterCounterId(CounterManager.SignWatchAdSymbol);
    }
}
