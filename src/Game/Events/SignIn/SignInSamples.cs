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
        UIManager.Instance.HideUI(UIModuleEnum.UIDailySign, immediately: true);
        (signIn.SignDays, signIn.SignState, signIn.TotalSignDays) = (7, 2, 7);
        UIManager.Instance.ShowUI(UIModuleEnum.UIDailySign);
    }
}
