namespace Petalwheel.Engine;

/// <summary>Tells a thing on the map that it was tapped: pressed by one finger, not dragged, and let go within a fifth of a second.</summary>
public sealed class PressRelay : Component, IPointerDown, IPointerUp, IBeginDrag
{
    const double TapWithin = 0.2;

    [NotCopied] double pressedAt = double.NegativeInfinity;

    public Signal Tapped = new();

    protected internal override void Update()
    {
        if (Loop.Pointer.Touches > 1)
            Forget();
    }

    void IPointerDown.OnPointerDown(Touch touch) => pressedAt = Clocks.Game;

    void IPointerUp.OnPointerUp(Touch touch)
    {
        var isTap = Clocks.Game - pressedAt < TapWithin && Loop.Pointer.Touches <= 1;
        Forget();
        if (isTap)
            Tapped.Raise();
    }

    void IBeginDrag.OnBeginDrag(Touch touch) => Forget();

    void Forget() => pressedAt = double.NegativeInfinity;
}
