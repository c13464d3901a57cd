namespace Petalwheel.Engine;

/// <summary>What hangs over the map takes taps only. A drag that begins there and a turn of the wheel are gestures on the map, as beside it.</summary>
public sealed class TapsOnly : Component, IBeginDrag, IScroll
{
    void IBeginDrag.OnBeginDrag(Touch touch) => Loop.Pointer.LeaveToMap(touch);

    void IScroll.OnScroll(Touch touch) => Loop.Gestures.Turn(touch.Position, touch.Wheel);
}
