namespace Petalwheel.Events;

/// <summary>Leads to the daily sign-in, with a dot while today waits to be claimed.</summary>
public sealed class SideButtonDailySignIn : BaseSideButton
{
    [Bind("Badge")] SceneObject imgRedPoint = null!;

    static DailySignLogic SignIn => ActivityManager.Instance.DailySignLogic;

    public override bool IsEnable()
    {
        imgRedPoint.Active = SignIn.CanSign;
        if (!SystemClock.Instance.CheckNetworkReachability())
            return false;

        SignIn.CheckPopDailySighInDialog();
        return ConditionManager.Instance.CheckCondition(Table.UnlockConfig.MainUI_SignIn);
    }

    public override bool GetRedPointState() => imgRedPoint.Active;

    protected override void OnPointerClick(SceneObject clicked)
    {
        CommonUtil.PlayCommonBtnSound();
        UIManager.Instance.ShowUI(UIModuleEnum.UIDailySign);
        TableBI.UIAction(1, 2, 56, SignIn.CanSign ? 0 : 1);
    }
}
