namespace Petalwheel.Ui;

/// <summary>
/// Tells a feature what a pointer does on an object: <c>EventTriggerListener.Get(door).onClick += Enter;</c> Drags and the wheel end here.
/// In a list, <see cref="EventTriggerListenerEx"/> lets them through.
/// </summary>
public sealed class EventTriggerListener : CustomEventTrigger, IBeginDrag, IDrag, IEndDrag, IScroll
{
    public Signal<SceneObject> onClick = new(), onDown = new(), onEnter = new(), onExit = new(), onUp = new(), onSelect = new(), onStartDrag = new();

    public static EventTriggerListener Get(SceneObject go) => go.GetOrAdd<EventTriggerListener>();

    public static EventTriggerListener Get(Component uiElement) => Get(uiElement.Object);

    public override void OnPointerClick(Touch touch) => onClick.Raise(Object);

    public override void OnPointerDown(Touch touch) => onDown.Raise(Object);

    public override void OnPointerEnter(Touch touch) => onEnter.Raise(Object);

    public override void OnPointerExit(Touch touch) => onExit.Raise(Object);

    public override void OnPointerUp(Touch touch) => onUp.Raise(Object);

    public override void OnSelect(Touch touch) => onSelect.Raise(Object);

    void IBeginDrag.OnBeginDrag(Touch touch) => onStartDrag.Raise(Object);

    void IDrag.OnDrag(Touch touch)
    {
    }

    void IEndDrag.OnEndDrag(Touch touch)
    {
    }

    void IScroll.OnScroll(Touch touch)
    {
    }
}
