namespace Petalwheel.Events;

/// <summary>Leads to the wishing tree, with a dot while a wish or a reward waits there.</summary>
public sealed class SideButtonWishingTree : EventSideButton
{
    [Bind("Badge")] SceneObject redPointObj = null!;

    static WishingTreeActivityLogic Tree => ActivityManager.Instance.WishingTreeActivityLogic;

    protected override ActivityLogic Event => Tree;

    public override bool GetRedPointState() => redPointObj.Active;

    protected override void OnPointerClick(SceneObject clicked)
    {
        TableBI.UIAction(1, 2, 59, redPointObj.Active ? 0 : 1);
        base.OnPointerClick(clicked);
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        redPointObj.Active = Tree.CheckCanShowRedPoint;
    }
}
