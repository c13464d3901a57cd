using Petalwheel.Ui;

namespace Petalwheel.Events;

/// <summary>Leads to the wishing tree, with a dot while a wish or a reward waits there.</summary>
public sealed class SideButtonWishingTree : BaseSideButton
{
    [Bind("Time/Text")] UICountDown cutdown = null!;
    [Bind("Badge")] SceneObject redPointObj = null!;

    static WishingTreeActivityLogic Tree => ActivityManager.Instance.WishingTreeActivityLogic;

    public override bool IsEnable() => Tree.IsOpen;

    public override bool GetRedPointState() => redPointObj.Active;

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        redPointObj.Active = Tree.CheckCanShowRedPoint;
        if (Tree.TryGetActivity(out var run))
            cutdown.SetData(run.activity_end, () => EventDispatcher.TriggerEvent(EventKey.OnUIMainGameRightToolBtnEventEnd), isServerTime: true);
    }

    protected override void OnPointerClick(SceneObject clicked)
    {
        base.OnPointerClick(clicked);
        Tree.Show();
    }
}
