using Petalwheel.Ui;

namespace Petalwheel.Events;

/// <summary>Leads to the limited sale while there is one.</summary>
public sealed class SideButtonSale : BaseSideButton
{
    [Bind("Time/Text")] UICountDown countDown = null!;

    static LocalTraffickingSellLogic Sale => LocalActivityManager.Instance.LocalTraffickingSellLogic;

    public override bool IsEnable() => Sale.IsOpen;

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        if (Sale.TryGetActivity(out var run))
            countDown.SetData(run.activity_end, () => EventDispatcher.TriggerEvent(EventKey.OnUIMainGameRightToolBtnEventEnd), isServerTime: false);
    }

    protected override void OnPointerClick(SceneObject clicked)
    {
        base.OnPointerClick(clicked);
        Sale.Show();
    }
}
