using System.Numerics;

namespace Petalwheel.Map;

/// <summary>A picture around all that the camera sees, however wide or tall the window is. Its borders keep their shape.</summary>
public sealed class ViewFrame : Visual
{
    public Sprite? Sprite { get; set; }

    protected override void Paint(DrawList list, in Brush brush)
    {
        if (Sprite is not null && brush.Camera is { } camera)
            list.Sliced(brush with { Place = Matrix3x2.Identity, Rests = true }, Sprite, camera.SeenArea);
    }
}
