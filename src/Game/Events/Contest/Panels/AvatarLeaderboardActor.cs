namespace Petalwheel.Events;

/// <summary>Shows the outfits of the contest, one after the other.</summary>
public sealed class AvatarLeaderboardActor() : Actor(Res.LoadResource<SceneObject>(DressLogic.DODERA_BODY_PATH)!)
{
    public void LoadPlayerAvatar(AvatarLeaderboardData actorData)
    {
        ActorAvatarSystem.ChangeAvatarBatch(actorData.PlayerAvatarInfo, isWholeBody: true);
        PlayAvatarSystemAnimation();
    }
}
