namespace Petalwheel.Events;

/// <summary>Leads to the wishing tree, with a dot while a wish or a reward waits there.</summary>
public sealed class SideButtonWishingTree : EventSideButton
{
    static WishingTreeActivityLogic Tree => ActivityManager.Instance.WishingTreeActivityLogic;

    protected override ActivityLogic Event => Tree;

    protected override void OnPointerClick(SceneObject clicked)
    {
        TableBI.UIAction(1, 2, 59, Tree.CallsPlayer ? 0 : 1);
        base.OnPointerClick(clicked);
    }
}
