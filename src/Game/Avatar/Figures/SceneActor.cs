/*
 * Keeps the avatar on its object in the outfit that AvatarSystem.HeroinesOutfit holds. It compares
 * on enabling and at each OnRoleAvatarChanged heard while enabled, and dresses the whole body anew
 * only when the text differs from the last one put on.
 */
namespace Petalwheel.Avatar;

/// <summary>The heroine in the villa: she wears what she last chose in the dressing room.</summary>
public sealed class SceneActor : Component
{
    [NotCopied] readonly AvatarSystem avatars = new(UserInfo.Heroine, EAvatarPolyType.E_AVATAR_TYPE_LOW);

    [NotCopied] string? outfit;

    public void SyncSceneActor()
    {
        var chosen = AvatarSystem.HeroinesOutfit;
        if (outfit == chosen)
            return;

        outfit = chosen;
        avatars.ChangeAvatarBatch(chosen, isWholeBody: true);
    }

    protected override void OnCreated() => avatars.SetAvatarBaseObject(Object);

    protected override void OnEnabled()
    {
        // A change made while disabled is not heard, so the call after subscribing catches up with
        // it.
        EventDispatcher.AddEventListener(EventKey.OnRoleAvatarChanged, SyncSceneActor);
        SyncSceneActor();
    }

    protected override void OnDisabled() => EventDispatcher.RemoveEventListener(EventKey.OnRoleAvatarChanged, SyncSceneActor);

    protected override void OnDestroyed() => avatars.DestroyAvatarSystem();
}
