/*
 * Joins one body with the system that dresses it and the player that animates it. The constructor
 * ties both to the same scene object, and the remaining methods pass their work on to one or the
 * other.
 */
namespace Petalwheel.Avatar;

/// <summary>A figure that can be dressed and moves by itself.</summary>
public class Actor
{
    const float Fade = 0.2f;

    /// <param name="actorRootObject">A copy of the bare body.</param>
    public Actor(SceneObject actorRootObject)
    {
        ActorObject = actorRootObject;
        ActorAvatarSystem = new AvatarSystem(UserInfo.Heroine, EAvatarPolyType.E_AVATAR_TYPE_HIGH);
        // The body must be set before anything is put on: without it, ChangeAvatarInternal returns
        // null.
        ActorAvatarSystem.SetAvatarBaseObject(actorRootObject);
        ActorAnimationController = new AvatarAnimationPlayer(ActorAvatarSystem, actorRootObject, new AvatarAnimationClipParser());
    }

    public SceneObject ActorObject { get; }
    public AvatarSystem ActorAvatarSystem { get; }
    public AvatarAnimationPlayer ActorAnimationController { get; }

    public void PlayAnimation(string animationName, Action? callback = null) => ActorAnimationController.PlayAnimation(animationName, Fade, _ => callback?.Invoke());

    /// <inheritdoc cref="AvatarAnimationPlayer.PlayAnimation(AvatarPartBase?, int)"/>
    public void PlayAvatarSystemAnimation(AvatarPartBase? newAvatarPart = null, int avatarFrom = 0) => ActorAnimationController.PlayAnimation(newAvatarPart, avatarFrom);

    /// <summary>The same for a thing by its number, if it is worn.</summary>
    public void PlayAvatarSystemAnimation(int avatarID, int avatarFrom = 0)
    {
        // A number without a row is logged. A known thing that is not worn, or whose place holds
        // something else, is passed over silently.
        if (Table.Dress.Get(avatarID) is not { } dress)
            DebugUtil.LogError("AvatarID错误：{0}", avatarID);
        else if (ActorAvatarSystem.AvatarDict.TryGetValue((AvatarPartID)dress.AvatarPartID, out var part) && part.AvatarConfig == dress)
            PlayAvatarSystemAnimation(part, avatarFrom);
    }

    public void Destroy()
    {
        // The clothes, worn and pooled, go first, then the animation player. DestroyAvatarSystem
        // does not destroy ActorObject itself.
        ActorAvatarSystem.DestroyAvatarSystem();
        ActorAnimationController.Destroy();
    }
}
