using Petalwheel.Avatar;

namespace Petalwheel.Events;

/// <summary>Shows the outfits of the contest, one after the other.</summary>
public sealed class AvatarLeaderboardActor() : Actor(Res.LoadResource<SceneObject>(DressLogic.DODERA_BODY_PATH)!)
{
    AvatarLeaderboardData? m_actorData;

    public void LoadPlayerAvatar(AvatarLeaderboardData actorData)
    {
        if (m_actorData?.PlayerAvatarInfo != actorData.PlayerAvatarInfo || actorData.PlayerAvatarInfo != ActorAvatarSystem.GetSerializeAvatarData())
            ActorAvatarSystem.ChangeAvatarBatch(actorData.PlayerAvatarInfo, isWholeBody: true);

        m_actorData = actorData;
        PlayAvatarSystemAnimation();
    }
}
