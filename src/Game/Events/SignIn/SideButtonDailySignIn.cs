namespace Petalwheel.Events;

/// <summary>Leads to the daily sign-in while there is something to be had today, with a dot while the card waits.</summary>
public sealed class SideButtonDailySignIn : BaseSideButton
{
    [Bind("Badge")] SceneObject imgRedPoint = null!;

    static DailySignLogic SignIn => ActivityManager.Instance.DailySignLogic;

    static bool IsOffered => SystemClock.Instance.CheckNetworkReachability() && SignIn.GetCanSignInState() && ConditionManager.Instance.CheckCondition(Table.UnlockConfig.MainUI_SignIn);

    public override bool IsEnable()
    {
        imgRedPoint.Active = SignIn.CanSign;
        if (SystemClock.Instance.CheckNetworkReachability())
            SignIn.CheckPopDailySighInDialog();

        return IsOffered;
    }

    public override bool GetRedPointState() => imgRedPoint.Active;

    protected override void OnCreated() => EventDispatcher.AddEventListener(EventKey.OnAddSignReward, HideButton);

    protected override void OnDestroyed() => EventDispatcher.RemoveEventListener(EventKey.OnAddSignReward, HideButton);

    /// <summary>The server tells when another day has begun.</summary>
    internal override void Watch(bool isOpen)
    {
        if (isOpen)
            EventDispatcher.AddEventListener(EventKey.HeartBeat, Appear);
        else
            EventDispatcher.RemoveEventListener(EventKey.HeartBeat, Appear);
    }

    void Appear()
    {
        imgRedPoint.Active = SignIn.CanSign;
        if (IsOffered && !IsShown)
            SetVisible(true, immediately: false);
    }

    /// <summary>Something was taken: the dot goes, and after the last thing the button.</summary>
    void HideButton()
    {
        if (!IsEnable() && IsShown)
            SetVisible(false, immediately: false);
    }

    protected override void OnPointerClick(SceneObject clicked)
    {
        UIManager.Instance.ShowUI(UIModuleEnum.UIDailySign);
        TableBI.UIAction(1, 2, 56, SignIn.CanSign ? 0 : 1);
    }
}
