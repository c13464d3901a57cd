using Petalwheel.Ui;

namespace Petalwheel.Events;

/// <summary>Leads to the limited sale while there is one.</summary>
public sealed class SideButtonSale : BaseSideButton
{
    [Bind("Icon")] Picture icon = null!;
    [Bind("Time/Text")] UICountDown countDown = null!;

    static ActivityLogic Sale => ActivityManager.Instance.TraffickingSellActivity is { IsOpen: true } servers ? servers : LocalActivityManager.Instance.LocalTraffickingSellLogic;

    public override bool IsEnable() => Sale.IsOpen;

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        icon.Sprite = Sale.EnterEnterIcon;
        if (Sale.TryGetActivity(out var run))
            countDown.SetData(run.activity_end, () => EventDispatcher.TriggerEvent(EventKey.OnUIMainGameRightToolBtnEventEnd), isServerTime: !Sale.IsLocal);
    }

    protected override void OnPointerClick(SceneObject clicked)
    {
        base.OnPointerClick(clicked);
        Sale.Show();
    }
}
