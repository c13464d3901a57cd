/*
 * Shows the way to the parcel on the main screen. IsEnable brings the parcel's state up to date,
 * OnShowBegin draws picture, dot and countdown from it, and a click checks again before it opens
 * the page.
 */
namespace Petalwheel.Shop;

/// <summary>Leads to the parcel while it lies there, with a dot when it may be opened.</summary>
public sealed class SideButtonMysteriousPackage : BaseSideButton
{
    [Bind("Icon")] Picture icon = null!;
    [Bind("Time/Text")] UICountDown countDown = null!;
    [Bind("Badge")] SceneObject redPoint = null!;

    public override bool IsEnable() => MysteriousPackageLogic.IsShowMainEnterIcon();

    public override float ActivityOnLineBeginTime() => MysteriousPackageLogic.MPTriggerTimeTick;

    public override bool GetRedPointState() => redPoint.Active;

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        icon.Sprite = MysteriousPackageLogic.MainEntryIcon;
        redPoint.Active = MysteriousPackageLogic.MPRewardState == MysteriousPackageGiftState.UnLock;
        // Counts to the moment the parcel goes back, even while it cannot be opened yet.
        countDown.SetData(MysteriousPackageLogic.GetEndTimeOfUnLock, () => EventDispatcher.TriggerEvent(EventKey.OnUIMainGameRightToolBtnEventEnd), isServerTime: true);
    }

    protected override void OnPointerClick(SceneObject clicked)
    {
        base.OnPointerClick(clicked);
        // The parcel may have expired since the button was drawn.
        if (!IsEnable())
            return;

        TableBI.UIAction(1, 2, 57, redPoint.Active ? 0 : 1);
        UIManager.Instance.ShowUI(UIModuleEnum.UIMysteriousPackage);
    }
}
