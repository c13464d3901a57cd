namespace Petalwheel.Player;

/// <summary>What invitations have in common: one a day, and a present at the end.</summary>
static class Reminder
{
    public static bool WasToday(int time) => SystemClock.SecondToDateTime(time).Date == SystemClock.SecondToDateTime(CommonUtil.GetTimeStamp(false)).Date;

    public static void Give(List<Goods> award, DataAction action)
    {
        DataManager.userInfo.Give(award, Const.FormatAction(action));
        UIManager.Instance.PushUI(UIModuleEnum.UIGetReward, award, LanguageTool.Get("AWARD"));
    }
}
