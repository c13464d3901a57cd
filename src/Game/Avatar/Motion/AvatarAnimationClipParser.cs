/*
 * Finds clips by name in one MotionSet, and logs a name that it cannot find.
 */
namespace Petalwheel.Avatar;

/// <summary>Knows the clips of figures that can be dressed.</summary>
public sealed class AvatarAnimationClipParser : IAnimationClipParser
{
    const string ANIMATION_CLIP_ROOT_PATH = "Avatar/Dodera/AnimationClips";

    /// <summary>
    /// With null the controller starts no clip when it is made, and PlayDefault does nothing.
    /// </summary>
    public Clip? LoadDefaultAnimationClip() => null;

    public Clip? GetAnimationClip(string clipName)
    {
        if (GameLoop.Current.Assets.Get<MotionSet>(ANIMATION_CLIP_ROOT_PATH)?.Find(clipName) is { } motion)
            return new Clip(motion.Name, motion.Length, motion.Loops);

        DebugUtil.LogError($"找不到动画:{ANIMATION_CLIP_ROOT_PATH}/{clipName}");
        return null;
    }
}
