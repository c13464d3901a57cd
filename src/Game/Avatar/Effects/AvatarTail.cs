using System.Numerics;

namespace Petalwheel.Avatar;

/// <summary>Some outfits leave something behind on the way through the villa: petals, sparks, wet footprints.</summary>
public sealed class AvatarTail : Component
{
    const string Tails = "Avatar/Tails/";

    /// <summary>Units a second; slower is standing.</summary>
    const float LeastSpeed = 0.1f;

    [NotCopied] Emitter? trail;
    [NotCopied] string name = "";
    [NotCopied] float rate;
    [NotCopied] Vector3 last;

    protected override void Update()
    {
        if (ActivityManager.Instance.DressLogic.CurrentAvatarTail != name)
            Change(ActivityManager.Instance.DressLogic.CurrentAvatarTail);

        var isWalking = (Place.Position - last).Length() > LeastSpeed * Clocks.GameStep;
        last = Place.Position;
        trail?.Rate = isWalking ? rate : 0;
    }

    void Change(string tail)
    {
        trail?.Object.Destroy();
        name = tail;
        trail = tail == "" ? null : Loop.Assets.Copy(Tails + tail, Object)?.GetBelow<Emitter>();
        rate = trail?.Rate ?? 0;
    }
}
