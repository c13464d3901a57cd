namespace Petalwheel.Events;

/// <summary>The button of an event on the main view: it shows how much time is left, and leads to the event.</summary>
public abstract class EventSideButton : BaseSideButton
{
    [Bind("Time/Text")] protected UICountDown countDown = null!;

    protected abstract ActivityLogic Event { get; }

    public override bool IsEnable() => Event.IsOpen;

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        if (Event.TryGetActivity(out var run))
            countDown.SetData(run.activity_end, OnTimeUp, isServerTime: !Event.IsLocal);
    }

    protected override void OnPointerClick(SceneObject clicked)
    {
        base.OnPointerClick(clicked);
        Event.Show();
    }

    protected virtual void OnTimeUp() => EventDispatcher.TriggerEvent(EventKey.OnUIMainGameRightToolBtnEventEnd);
}
