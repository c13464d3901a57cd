using System.Numerics;

namespace Petalwheel.Map;

// Who is in the villa.
public sealed partial class MapViewRoot
{
    const string Person = "MapActors/Person", Heroine = "MapActors/Heroine", ChangeEffect = "UIs/GameWord/Effect/EF_pennock_change";

    [NotCopied] readonly Dictionary<string, MapViewActor> actors = [];
    [NotCopied] SceneObject? changeEffect;

    /// <summary>The heroine, if she is in this area.</summary>
    public MapViewActor? MainActor => GetActor(UserInfo.Heroine);

    /// <summary>Those who have a place here now.</summary>
    static string[] Residents => [.. MapManager.LivingPoints.Select(static point => point.ActorId).Distinct()];

    public MapViewActor? GetActor(string actorId) => actors.GetValueOrDefault(actorId);

    /// <summary>Where somebody's words belong.</summary>
    public SceneObject? GetActorHead(string actorId) => GetActor(actorId)?.GetHead();

    /// <summary>How far a sign on the screen must rise so that it lies on nobody's face, nor on what somebody says.</summary>
    public float LiftOverFaces(Area sign)
    {
        var (lift, words) = (0f, UIBubble.Seen);
        for (var before = -1f; before != lift;)
        {
            before = lift;
            foreach (var actor in actors.Values)
            {
                if (actor.Object.Active && actor.FaceIn(camera.CurCamera) is var face && sign.Moved(new Vector2(0, lift)).Meets(face))
                    lift = MathF.Max(lift, face.Top - sign.Bottom);
            }

            if (sign.Moved(new Vector2(0, lift)).Meets(words))
                lift = MathF.Max(lift, words.Top - sign.Bottom);
        }

        return lift;
    }

    /// <summary>Everybody comes who has a place here now, and the others leave.</summary>
    public void CheckLoadActor()
    {
        var present = Residents;
        foreach (var (id, actor) in actors)
            actor.SetActorActive(present.Contains(id));

        foreach (var id in present)
            LoadActor(id);
    }

    /// <summary>All who are here stop and are not seen any more, or those who live here come back and go on.</summary>
    public void ActiveMapActors(bool isActive)
    {
        var present = isActive ? Residents : [];
        foreach (var (id, actor) in actors.ToArray())
        {
            actor.SetActorActive(present.Contains(id));
            if (actor.Object.Active)
                actor.SetLive();
        }
    }

    /// <summary>The heroine waits for the player in a room. False when she has no place there.</summary>
    public bool AwaitIn(TableMapRoom room)
    {
        const float halfRoom = 4.375f;
        if (MainActor is not { } heroine || room.CameraPosSize is not [var x, _, var z, _])
            return false;

        var places = MapManager.LivingPoints.Where(point => point.ActorId == UserInfo.Heroine && MathF.Abs(point.PointPos[0] - x) + MathF.Abs(point.PointPos[2] - z) <= halfRoom).ToList();
        if (places.Count == 0)
            return false;

        heroine.Await(places[Loop.Random.Next(places.Count)]);
        return true;
    }

    /// <summary>Looks at the heroine, or at somebody else if she is not here.</summary>
    public void ResetCameraPos()
    {
        const float near = 5;
        if ((MainActor ?? actors.Values.FirstOrDefault()) is { } actor)
            camera.LookAtSeen(actor.GetHead().Place.Position, near, 0, 0);
    }

    /// <summary>Shows somebody who wears something new, with some sparkle.</summary>
    public void PlayActorParticle(string actorId)
    {
        if (GetActor(actorId) is not { } actor)
            return;

        LookAtPos(actor.GetHead().Place.Position, 0);
        changeEffect = changeEffect.Existing() ?? Loop.Assets.Copy(ChangeEffect)!;
        changeEffect.SetParent(actor.Object, keepWorldPlace: false);
        changeEffect.GetBelow<Emitter>()!.Play();
    }

    /// <summary>Somebody looks like another figure from now on, until the next time that people come to their places.</summary>
    public void ChangeModel(string actorId, string modleId)
    {
        if (!actors.ContainsKey(actorId))
            LoadActor(actorId);

        GetActor(actorId)?.ChangeModel(modleId);
    }

    /// <summary>The same, and they leave whatever they were doing.</summary>
    public void ChangeModelAndSetReadyState(string actorId, string modleId)
    {
        if (GetActor(actorId)?.modelName == modleId)
            return;

        ChangeModel(actorId, modleId);
        GetActor(actorId)?.SetReady();
    }

    /// <summary>Somebody leaves the villa.</summary>
    public void UnLoadActor(string actorId)
    {
        if (!actors.Remove(actorId, out var actor))
            return;

        // A scene of the story goes on without them.
        if (!CutsceneManager.isInMain)
            actor.freeze();

        actor.Object.Destroy();
    }

    public void SetActorsActive(bool isActive) => Object.Child("Actors")!.Active = isActive;

    /// <summary>Brings those who take part in a main cutscene.</summary>
    public void prepareCast(Cutscene cutscene, bool isMain)
    {
        if (isMain)
            Invite(cutscene.filterMapActors);
    }

    /// <summary>These people are needed, wherever they live.</summary>
    public void Invite(IEnumerable<string> ids)
    {
        foreach (var id in ids)
        {
            LoadActor(id);
            GetActor(id)?.SetActorActive(true);
        }
    }

    /// <summary>A main cutscene has the villa for those who take part; any other only takes its own people.</summary>
    public void StartCutscene(Cutscene cutscene, bool isMain)
    {
        foreach (var (id, actor) in actors.ToArray())
        {
            if (cutscene.filterMapActors.Contains(id))
                actor.CutsceneStart(cutscene);
            else if (isMain)
                actor.SetActorActive(false);
        }
    }

    public void EndCutscene(Cutscene cutscene, bool isMain)
    {
        foreach (var actor in actors.Values)
            actor.CutsceneEnd(cutscene);

        if (isMain)
            CheckLoadActor();
    }

    void LoadActor(string actorId)
    {
        if (DataTransfer.GetRunTimeRole(actorId) is not { } role)
        {
            Log.Error("can not find tableRole , actorId : " + actorId);
            return;
        }

        if (actors.TryGetValue(actorId, out var known))
        {
            ChangeModelAndSetReadyState(actorId, role.ModelId);
            known.SetLive();
            return;
        }

        var actor = Loop.Assets.Copy(actorId == UserInfo.Heroine ? Heroine : Person, Object.Child("Actors"))!.Get<MapViewActor>()!;
        actors[actorId] = actor;
        actor.Init(role);
    }
}
