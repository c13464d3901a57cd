using Petalwheel.Ui;

namespace Petalwheel.Events;

/// <summary>Leads to the snail race while there is one.</summary>
public sealed class SideButtonBall : BaseSideButton
{
    [Bind("Time/Text")] UICountDown countDown = null!;

    static BallActivityLogic Race => ActivityManager.Instance.BallActivityLogic;

    public override bool IsEnable() => Race.IsOpen;

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        if (Race.TryGetActivity(out var run))
            countDown.SetData(run.activity_end, () => EventDispatcher.TriggerEvent(EventKey.OnUIMainGameRightToolBtnEventEnd), isServerTime: true);
    }

    protected override void OnPointerClick(SceneObject clicked)
    {
        base.OnPointerClick(clicked);
        Race.Show();
    }
}
