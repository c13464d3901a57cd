using System.Numerics;

namespace Petalwheel.Map;

// Who is in the villa, and what they do when something asks them to.
public static partial class MapManager
{
    /// <summary>The places of the present area where people can be now.</summary>
    public static IEnumerable<TableMapPoint> LivingPoints => AreaManager.Instance.currentMapPoints.Where(IsLivingPoint);

    /// <summary>Its time has come and is not over: a task has at least begun, and the one that belongs to it is not done. One such pair is enough.</summary>
    public static bool IsLivingPoint(TableMapPoint point)
    {
        if (point.ActiveTaskIds.Length != point.UnActiveTaskIds.Length)
        {
            DebugUtil.LogError($"点 {point.Id} 的任务不成对");
            return false;
        }

        var tasks = DataManager.taskInfo;
        return point.ActiveTaskIds.Zip(point.UnActiveTaskIds).Any(pair =>
            (pair.First == 0 || tasks.TaskIsFinshed(pair.First) || tasks.TaskIsBuilding(pair.First)) && (pair.Second == 0 || !tasks.TaskIsFinshed(pair.Second)));
    }

    /// <summary>Somewhere for a character to go next, if possible not where they are, nor where they and somebody else would hide each other.</summary>
    public static TableMapPoint? GetRandomPoint(string actorId, string? lastPoint)
    {
        var points = LivingPoints.Where(point => point.ActorId == actorId).ToList();
        if (points.Count > 1)
            points.RemoveAll(point => point.Id == lastPoint);

        if (viewRoot is { } villa && points.FindAll(point => villa.IsClearOfOthers(MapViewActor.PlaceOf(point), actorId)) is { Count: > 0 } clear)
            points = clear;

        return points.Count == 0 ? null : points[GameLoop.Current.Random.Next(points.Count)];
    }

    /// <summary>People can be in the way of what the player looks at. What they were saying is not heard any more.</summary>
    public static void SetActorsActive(bool isActive)
    {
        viewRoot?.SetActorsActive(isActive);
        if (!isActive)
            UIBubble.DestoryAllBubble();
    }

    /// <inheritdoc cref="MapViewRoot.ActiveMapActors"/>
    public static void ShowAllActors(bool pShow)
    {
        viewRoot?.ActiveMapActors(pShow);
        if (!pShow)
            UIBubble.DestoryAllBubble();
    }

    /// <inheritdoc cref="MapViewRoot.ChangeModel"/>
    public static void ChangeModel(string actorId, string modleId) => viewRoot?.ChangeModel(actorId, modleId);

    /// <inheritdoc cref="MapViewRoot.ChangeModelAndSetReadyState"/>
    public static void ChangeModelAndSetReadyState(string actorId, string modleId) => viewRoot?.ChangeModelAndSetReadyState(actorId, modleId);

    /// <inheritdoc cref="MapViewRoot.UnLoadActor"/>
    public static void UnloadActor(string actorId) => viewRoot?.UnLoadActor(actorId);

    /// <inheritdoc cref="MapViewRoot.PlayActorParticle"/>
    public static void PlayActorParticle(string roleId) => viewRoot?.PlayActorParticle(roleId);

    /// <summary>Where somebody is; the middle of the world when they are not here.</summary>
    public static Vector3 GetActorPos(string roleId) => viewRoot?.GetActor(roleId)?.Place.Position ?? default;

    /// <summary>Somebody in the villa plays a clip, if they are there and know it.</summary>
    public static void PlayActorAnim(string actorId, string animation) => viewRoot?.GetActor(actorId)?.Play(animation);

    /// <summary>Somebody in the villa says something, unless another has the word.</summary>
    /// <param name="context">The key of the text.</param>
    public static void ShowActorBubble(string actorId, string context)
    {
        if (viewRoot?.GetActorHead(actorId) is { } head)
            UIBubble.ShowBubble(context, head);
        else
            DebugUtil.LogError($"UIBubble 找不到 actor:{actorId}   bubble:{context}");
    }

    /// <summary>Somebody is at a place at once, looks into this direction and says something. They stay until <see cref="makeActorWander"/>.</summary>
    public static void makeActorSpeakAtPos(string actorId, Vector3 pos, Vector3 direction, string context)
    {
        viewRoot?.Invite([actorId]);
        viewRoot?.GetActor(actorId)?.speakAtPos(pos, direction);
        ShowActorBubble(actorId, context);
    }

    /// <summary>Lets somebody go on who was told to stay.</summary>
    public static void makeActorWander(string actorId) => viewRoot?.GetActor(actorId)?.SetLive();
}
