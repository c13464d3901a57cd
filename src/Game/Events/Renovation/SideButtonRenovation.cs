namespace Petalwheel.Events;

/// <summary>Leads to the room by design, and tells when something there can be had.</summary>
public sealed class SideButtonRenovation : EventSideButton
{
    static RenovationActivityLogic Logic => ActivityManager.Instance.RenovationActivityLogic;

    protected override ActivityLogic Event => Logic;

    public override bool IsEnable() => Logic.IsEnter && Logic.IsOpen;

    protected override void OnPointerClick(SceneObject clicked)
    {
        Logic.IsRedPointOpenUICanExchangSkin = !Logic.CheckCanGetRewardRedPoint() && Logic.CheckCanExchangSkinRedPoint();
        TableBI.UIAction(1, 2, 41, 0);
        base.OnPointerClick(clicked);
    }
}
