using System.Numerics;

namespace Petalwheel.Ui;

/// <summary>
/// Tells all that a pointer does on an object, long presses too, and passes most of it on to what lies above, so that a list still scrolls.
/// A click counts only while the pointer stays where it went down.
/// </summary>
public sealed class EventTriggerListenerEx : CustomEventTrigger, IBeginDrag, IDrag, IEndDrag, IScroll
{
    const float ClickDragThreshold = 0.1f;
    const double ClickPressThreshold = 0.2;

    [NotCopied] float pressDragLength;
    [NotCopied] double pressTime;
    [NotCopied] bool isTriggerLongPress;

    public Signal<SceneObject> onClick = new(), onClickShot = new(), onDown = new(), onEnter = new(), onExit = new(), onUp = new(), onSelect = new();
    public Signal<SceneObject> onDrag = new(), onBeginDrag = new(), onEndDrag = new();
    public Signal<(SceneObject Thing, bool Begins)> onPress = new(), onLongPress = new(), onHover = new();

    /// <summary>A click with its place on the stage, for who does not hear <see cref="onClickShot"/>.</summary>
    public Signal<(SceneObject Thing, Vector2 Place)> onClickEx = new();

    /// <summary>The same steps with all that is known of the pointer.</summary>
    public Signal<Touch> onMouseDown = new(), onMouseUp = new(), onClickDk = new(), onBeginDragDk = new(), onDragDk = new(), onEndDragDk = new();

    [NotCopied] public bool pressed { get; private set; }
    [NotCopied] public bool isOver { get; private set; }

    /// <summary>Off, nobody is told, but all is passed on as before. A button, toggle or slider on the object follows.</summary>
    public bool interactable
    {
        get;
        set
        {
            field = value;
            if (Object.Get<Control>() is { } control)
                control.Clickable = value;
        }
    } = true;

    public static EventTriggerListenerEx Get(SceneObject go) => go.GetOrAdd<EventTriggerListenerEx>();

    // Each of these replaces all who listened to the control on the object. Without such a control nothing happens.
    public void SetToggleOnValueChangedCallback(Action<bool> callback) => Object.Get<Toggle>()?.Changed.ReplaceAll(callback);

    public void SetScrollRectOnValueChangedCallback(Action<Vector2> callback) => Object.Get<ScrollArea>()?.Changed.ReplaceAll(callback);

    public void SetSliderOnValueChangedCallback(Action<float> callback) => Object.Get<Slider>()?.Changed.ReplaceAll(callback);

    public void SetButtonOnClickCallback(Action callback) => Object.Get<Button>()?.Clicked.ReplaceAll(callback);

    public void AddEventOnPress(Action<(SceneObject Thing, bool Begins)> callback) => onPress.ReplaceAll(callback);

    /// <summary>Nobody is told any more, neither by this nor by the controls on the object.</summary>
    public void UnregisterAllEvents()
    {
        Object.Get<Toggle>()?.Changed.RemoveAll();
        Object.Get<ScrollArea>()?.Changed.RemoveAll();
        Object.Get<Slider>()?.Changed.RemoveAll();
        Object.Get<Button>()?.Clicked.RemoveAll();
        foreach (var signal in (Signal<SceneObject>[])[onClick, onClickShot, onDown, onEnter, onExit, onUp, onSelect, onDrag, onBeginDrag, onEndDrag])
            signal.RemoveAll();

        foreach (var signal in (Signal<(SceneObject, bool)>[])[onPress, onLongPress, onHover])
            signal.RemoveAll();

        foreach (var signal in (Signal<Touch>[])[onMouseDown, onMouseUp, onClickDk, onBeginDragDk, onDragDk, onEndDragDk])
            signal.RemoveAll();

        onClickEx.RemoveAll();
    }

    protected override void OnDestroyed() => UnregisterAllEvents();

    public override void OnPointerDown(Touch touch)
    {
        (pressed, pressDragLength, pressTime) = (true, 0, 0);
        Tell(onDown);
        Tell(onMouseDown, touch);
        Tell(onPress, (Object, true));
        PassOn<IPointerDown>(touch, static (taker, touch) => taker.OnPointerDown(touch));
    }

    public override void OnPointerUp(Touch touch)
    {
        pressed = false;
        var isStill = pressDragLength < ClickDragThreshold;
        if (isStill)
            Tell(onClick);

        if (isStill && pressTime < ClickPressThreshold)
            Tell(onClickDk, touch);

        Tell(onUp);
        Tell(onMouseUp, touch);
        Tell(onPress, (Object, false));
        EndLongPress();
    }

    public override void OnPointerClick(Touch touch)
    {
        if (onClickShot.HasHandlers)
            onClickShot.Raise(Object);
        else
            onClickEx.Raise((Object, touch.Position));

        PassOn<IPointerClick>(touch, static (taker, touch) => taker.OnPointerClick(touch));
    }

    public override void OnPointerEnter(Touch touch)
    {
        isOver = true;
        Tell(onEnter);
        Tell(onHover, (Object, true));
        PassOn<IPointerEnter>(touch, static (taker, touch) => taker.OnPointerEnter(touch));
    }

    public override void OnPointerExit(Touch touch)
    {
        isOver = false;
        Tell(onExit);
        Tell(onHover, (Object, false));
        PassOn<IPointerExit>(touch, static (taker, touch) => taker.OnPointerExit(touch));
    }

    public override void OnSelect(Touch touch) => Tell(onSelect);

    void IBeginDrag.OnBeginDrag(Touch touch)
    {
        Tell(onBeginDrag);
        Tell(onBeginDragDk, touch);
        PassOn<IBeginDrag>(touch, static (taker, touch) => taker.OnBeginDrag(touch));
    }

    void IDrag.OnDrag(Touch touch)
    {
        if (pressed)
            pressDragLength += touch.Movement.Length();

        Tell(onDrag);
        Tell(onDragDk, touch);
        PassOn<IDrag>(touch, static (taker, touch) => taker.OnDrag(touch));
    }

    void IEndDrag.OnEndDrag(Touch touch)
    {
        Tell(onEndDrag);
        Tell(onEndDragDk, touch);
        PassOn<IEndDrag>(touch, static (taker, touch) => taker.OnEndDrag(touch));
    }

    void IScroll.OnScroll(Touch touch) => PassOn<IScroll>(touch, static (taker, touch) => taker.OnScroll(touch));

    protected override void Update()
    {
        if (!pressed)
            return;

        pressTime += Clocks.GameStep;
        if (isTriggerLongPress || pressTime <= ClickPressThreshold)
            return;

        isTriggerLongPress = true;
        onLongPress.Raise((Object, true));
    }

    protected override void OnDisabled() => (pressed, isOver, isTriggerLongPress, pressTime) = (false, false, false, 0);

    void EndLongPress()
    {
        pressTime = 0;
        if (!isTriggerLongPress)
            return;

        isTriggerLongPress = false;
        onLongPress.Raise((Object, false));
    }

    void Tell(Signal<SceneObject> signal) => Tell(signal, Object);

    /// <summary>Asks anew each time: the last one told may have switched this off.</summary>
    void Tell<T>(Signal<T> signal, T value)
    {
        if (interactable)
            signal.Raise(value);
    }

    void PassOn<T>(Touch touch, Action<T, Touch> call) where T : class => Pointer.SendUp(Object.Parent, touch, call);
}
