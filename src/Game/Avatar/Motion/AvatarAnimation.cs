/*
 * Ties one row of the animation table to its clip and, where the row names one, to an effect on
 * the body. AvatarAnimationPlayer keeps one for each id, calls OnPlayAnimationFinish on the old
 * one before OnBeginPlayAnimation on the new, and calls Destroy when the figure goes.
 */
namespace Petalwheel.Avatar;

/// <summary>A movement that an outfit brings, with its effect.</summary>
public sealed class AvatarAnimation
{
    readonly AvatarFX? effect;

    public AvatarAnimation(TableAvatarAnimationConfig config, IAnimationClipParser clips, SceneObject body)
    {
        AnimationConfig = config;
        AvatarAnimationClip = clips.GetAnimationClip(config.AvatarAnimationName);
        if (config.AnimationFx != "")
            effect = AvatarFX.LoadAvatarFX(config.AnimationFx, config.AvatarFXParentName, body);
    }

    public enum E_AVATAR_ANIMATION_TYPE
    {
        IDLE = 1,
        SPECIAL,

        /// <summary>When the player has just got something.</summary>
        ACQUIRE,
    }

    public TableAvatarAnimationConfig AnimationConfig { get; }
    public Clip? AvatarAnimationClip { get; }

    /// <summary>
    /// Only 1 and 3 keep their own meaning. Any other number in the row, say 7, counts as SPECIAL.
    /// </summary>
    public E_AVATAR_ANIMATION_TYPE AvatarAnimationType =>
        (E_AVATAR_ANIMATION_TYPE)AnimationConfig.AvatarAnimationType is E_AVATAR_ANIMATION_TYPE.IDLE or E_AVATAR_ANIMATION_TYPE.ACQUIRE
            ? (E_AVATAR_ANIMATION_TYPE)AnimationConfig.AvatarAnimationType
            : E_AVATAR_ANIMATION_TYPE.SPECIAL;

    public void OnBeginPlayAnimation() => effect?.PlayFx();

    public void OnPlayAnimationFinish() => effect?.DeactiveFx();

    public void Destroy() => effect?.DestroyFx();
}
