namespace Petalwheel.Engine;

/// <summary>Tells a thing on the map that it was tapped: pressed by one finger, not dragged, and let go within a fifth of a second.</summary>
public sealed class PressRelay : Component, IPointerDown, IPointerUp, IBeginDrag
{
    const double TapWithin = 0.2;

    [NotCopied] bool isPressed;

    public Signal Tapped = new();

    protected internal override void Update()
    {
        if (Loop.Pointer.Touches > 1)
            isPressed = false;
    }

    void IPointerDown.OnPointerDown(Touch touch) => isPressed = true;

    void IPointerUp.OnPointerUp(Touch touch)
    {
        var isTap = isPressed && Loop.Pointer.PressLength < TapWithin && Loop.Pointer.Touches <= 1;
        isPressed = false;
        if (isTap)
            Tapped.Raise();
    }

    void IBeginDrag.OnBeginDrag(Touch touch) => isPressed = false;
}
