using System.Numerics;

namespace Petalwheel.Ui;

/// <summary>Tells of clicks, presses and releases on any object: <c>UIEventListener.Get(thing).onClick += Open;</c></summary>
public sealed class UIEventListener : CustomEventTrigger
{
    public Signal<SceneObject> onClick = new(), onDown = new(), onUp = new();

    /// <summary>The object's listener, added to it when it has none.</summary>
    public static UIEventListener Get(SceneObject go) => go.GetOrAdd<UIEventListener>();

    public override void OnPointerClick(Touch touch) => onClick.Raise(Object);

    public override void OnPointerDown(Touch touch) => onDown.Raise(Object);

    public override void OnPointerUp(Touch touch) => onUp.Raise(Object);

    /// <summary>Makes the object a button if it is none.</summary>
    public void AddButtonListener(Action func) => Object.GetOrAdd<Button>().Clicked += func;

    public void RemoveButtonListener(Action func) => With<Button>(button => button.Clicked -= func);

    public void AddInputOnValueChanged(Action<string> func) => With<Input>(input => input.Changed += func);

    public void RemoveInputOnValueChanged(Action<string> func) => With<Input>(input => input.Changed -= func);

    public void AddSliderOnValueChanged(Action<float> func) => With<Slider>(slider => slider.Changed += func);

    public void RemoveSliderOnValueChanged(Action<float> func) => With<Slider>(slider => slider.Changed -= func);

    public void AddToggleOnValueChanged(Action<bool> func) => With<Toggle>(toggle => toggle.Changed += func);

    public void RemoveToggleOnValueChanged(Action<bool> func) => With<Toggle>(toggle => toggle.Changed -= func);

    public void AddScrollOnValueChanged(Action<Vector2> func) => With<ScrollArea>(area => area.Changed += func);

    public void RemoveScrollOnValueChanged(Action<Vector2> func) => With<ScrollArea>(area => area.Changed -= func);

    /// <summary>What the object does not have is left alone.</summary>
    void With<T>(Action<T> change) where T : class
    {
        if (Object.Get<T>() is { } control)
            change(control);
    }
}
