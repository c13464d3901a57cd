using static Petalwheel.Avatar.AvatarAnimation.E_AVATAR_ANIMATION_TYPE;

namespace Petalwheel.Avatar;

/// <summary>
/// Keeps a dressed figure alive: it stands in the way that suits its outfit, and now and then does something special. What is newly put on or
/// bought is shown at once.
/// </summary>
public sealed class AvatarAnimationPlayer : AnimationController
{
    /// <summary>Movements below this number are everybody's; those of outfits swing the clothes by themselves.</summary>
    const int LastCommon = 99;
    const int DefaultIdle = 1000, FirstAcquire = 3000;
    const float Fade = 0.4f;

    readonly AvatarSystem avatars;
    readonly Dictionary<int, AvatarAnimation> known = [];

    /// <summary>What this outfit may do now and then.</summary>
    readonly List<AvatarAnimation> specials = [];
    AvatarAnimation? idle, current;

    public AvatarAnimationPlayer(AvatarSystem avatarSystem, SceneObject actorRootObject, IAnimationClipParser clipParser) : base(actorRootObject, clipParser)
    {
        avatars = avatarSystem;
        idle = AcquireAvatarAnimation(DefaultIdle);
    }

    /// <summary>After a change of clothes.</summary>
    /// <param name="newAvatarPart">What was put on; none when something was taken off.</param>
    /// <param name="avatarFrom">1 for what the player has just got.</param>
    public void PlayAnimation(AvatarPartBase? newAvatarPart, int avatarFrom)
    {
        RefreshAvatarAnimation();
        if (avatarFrom == 1 && newAvatarPart is not null && OnAcquireAvatars([newAvatarPart.AvatarConfig.Id]))
            return;

        var own = specials.FindAll(special => newAvatarPart?.AvatarConfig.SpecAnimId.Contains(special.AnimationConfig.Id) == true);
        if (own.Count > 0)
            PlayAnimation(own[GameLoop.Current.Random.Next(own.Count)]);
        else if (current != idle || Current != idle?.AvatarAnimationClip)
            PlayAnimation(idle);
    }

    /// <summary>Shows with what she is pleased. False when she stands as before.</summary>
    public bool OnAcquireAvatars(IEnumerable<int> avatarIds)
    {
        var pleased = avatarIds.Select(static id => Table.Dress.Get(id)?.AvatarPartID ?? 0)
            .Where(place => avatars.AvatarDict.ContainsKey((AvatarPartID)place))
            .Select(static place => Table.AvatarAnimationConfig.Get(FirstAcquire + place))
            .OfType<TableAvatarAnimationConfig>().Where(row => !IsConflict(row)).MinBy(static row => row.AnimationOrder);
        if (pleased is null && current == idle)
            return false;

        PlayAnimation(pleased is null ? idle : AcquireAvatarAnimation(pleased.Id));
        return pleased is not null;
    }

    public override void Destroy()
    {
        base.Destroy();
        foreach (var animation in known.Values)
            animation.Destroy();

        known.Clear();
    }

    /// <summary>What the present outfit stands like and may do.</summary>
    void RefreshAvatarAnimation()
    {
        var rows = avatars.AvatarDict.Values.Select(static part => part.AvatarConfig).ToArray();

        // Of equals, what was put on later decides.
        var ownIdle = rows.Where(static dress => dress.IdleAnimID != 0).Select(static dress => Table.AvatarAnimationConfig.Get(dress.IdleAnimID))
            .OfType<TableAvatarAnimationConfig>().Reverse().MinBy(static row => row.AnimationOrder);
        idle = AcquireAvatarAnimation(ownIdle?.Id ?? DefaultIdle);

        specials.Clear();
        var common = Table.AvatarAnimationConfig.GetAll().Where(static row => Math.Abs(row.Id) <= LastCommon).Select(static row => row.Id);
        foreach (var id in rows.SelectMany(static dress => dress.SpecAnimId).Concat(common).Distinct())
        {
            if (Table.AvatarAnimationConfig.Get(id) is not { } row)
                DebugUtil.LogError("找不到动作ID:{0}", id);
            else if (!IsConflict(row))
                specials.Add(AcquireAvatarAnimation(id)!);
        }
    }

    bool IsConflict(TableAvatarAnimationConfig row) =>
        row.ConflictAvatarPartIds.Any(place => avatars.AvatarDict.ContainsKey((AvatarPartID)place)) || row.ConflictAvatarIds.Any(avatars.IsExistAvatar);

    AvatarAnimation? AcquireAvatarAnimation(int id)
    {
        if (!known.TryGetValue(id, out var animation) && Table.AvatarAnimationConfig.Get(id) is { } row)
            known.Add(id, animation = new AvatarAnimation(row, AnimationClipParser, avatars.AvatarRootObject!));

        return animation;
    }

    void PlayAnimation(AvatarAnimation? animation)
    {
        if (animation is null)
            return;

        current?.OnPlayAnimationFinish();
        current = animation;
        PlayAnimation(animation.AvatarAnimationClip, Fade, _ => PlayAnimationInternal());
        animation.OnBeginPlayAnimation();
        avatars.EnableSpringBone(animation.AvatarAnimationType != SPECIAL || animation.AnimationConfig.Id <= LastCommon);
    }

    /// <summary>Something special, then standing again.</summary>
    void PlayAnimationInternal() =>
        PlayAnimation(current?.AvatarAnimationType == IDLE && specials.Count > 0 ? specials[GameLoop.Current.Random.Next(specials.Count)] : idle);
}
