namespace Petalwheel.Events;

/// <summary>
/// The button of an event on the main view: it shows the picture of the run and how much time is left, and leads to the event. After the end nothing counts
/// down. A badge, if it has one, tells that something waits there.
/// </summary>
public abstract class EventSideButton : BaseSideButton
{
    [Bind("Icon")] Picture icon = null!;
    [Bind("Time")] protected SceneObject time = null!;
    [Bind("Time/Text")] protected UICountDown countDown = null!;

    [Bind("Badge")] SceneObject? badge = null!;

    [NotCopied] ScheduledCall? leaving;

    protected abstract ActivityLogic Event { get; }

    public override bool IsEnable() => Event.IsOpen;

    public override float ActivityOnLineBeginTime() => Event.TryGetActivity(out var run) ? run.activity_show_start : 0;

    public override bool GetRedPointState() => badge is { Active: true };

    public override int ActivityConfigRank() => Event.Config?.Rank ?? 0;

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        time.Active = Event.IsOpen;
        badge?.Active = Event.CallsPlayer;
        if (!Event.TryGetActivity(out var run))
            return;

        icon.Sprite = Event.EnterEnterIcon ?? icon.Sprite;
        if (Event.IsOpen)
            countDown.SetData(run.activity_end, OnTimeUp, isServerTime: !Event.IsLocal);

        leaving = Loop.Routines.After(Event.SecondsLeft, OnTimeUp, this, realTime: true);
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        leaving?.Stop();
    }

    protected override void OnPointerClick(SceneObject clicked)
    {
        base.OnPointerClick(clicked);
        Event.Show();
    }

    protected virtual void OnTimeUp() => EventDispatcher.TriggerEvent(EventKey.OnUIMainGameRightToolBtnEventEnd);
}
