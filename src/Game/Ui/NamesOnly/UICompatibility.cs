namespace Petalwheel.Ui;

/// <summary>Lets a scene say whether gestures on the map keep away from the screens that lie over it.</summary>
public sealed class UICompatibility : Component
{
    public void SetCompatibility(bool flag) => Loop.Gestures.LeavesCanvasAlone = flag;
}
