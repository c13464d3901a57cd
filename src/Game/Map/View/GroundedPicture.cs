using System.Numerics;

namespace Petalwheel.Map;

/// <summary>Lets a point of the picture, told from its lower left corner, stand where the object stands.</summary>
public sealed class GroundedPicture : Component
{
    [WrittenAs("at")] public Vector2 At;

    protected override void OnCreated()
    {
        if (Object.Get<SpriteView>() is { Sprite: { } sprite } view)
            view.Pivot = At / sprite.Size;
    }
}
