namespace Petalwheel.Avatar;

/// <summary>What an effect does besides its particles, each time it is shown.</summary>
public abstract class AvatarEffectBase : Component
{
    public abstract void Replay();
}

/// <summary>Something appears beside the figure, stays a while and fades.</summary>
public sealed class AvatarEffectLove : AvatarEffectBase
{
    const string Entry = "Base Layer.Entry";

    public float InitialAlpha { get; set; } = 0.7f;
    public float DelayTime { get; set; } = 2;
    public float FadeTime { get; set; } = 1;

    public MotionPlayer? mAC { get; set; }
    public Visual? mMesh { get; set; }

    public override void Replay()
    {
        mAC?.Play(Entry);
        if (mMesh is null)
            return;

        mMesh.Alpha = InitialAlpha;
        mMesh.FadeTo(0, FadeTime).After(DelayTime).Replacing();
    }
}
