using System.Numerics;

namespace Petalwheel.Story;

/// <summary>The actor stays with another thing, also while the cutscene is held.</summary>
public sealed class PositionFollow : TimelineSpan, IActorItem, ISerializeObjectField
{
    public SceneObject? LookAtTarget;

    /// <summary>Seconds in which it comes closer; without them it is there at once.</summary>
    public float fadeIn = -1;

    [NotCopied] bool isFollowing;

    string[] ISerializeObjectField.ScenePaths { get; set; } = [];
    SceneObject? ISerializeObjectField.Target { get => LookAtTarget; set => LookAtTarget = value; }

    protected override void Trigger()
    {
        isFollowing = true;
        if (fadeIn <= 0)
            Follow(0);
    }

    protected override void End()
    {
        isFollowing = false;
        Follow(length);
    }

    protected override void Reverse() => isFollowing = false;

    protected override void Stop() => isFollowing = false;

    protected override void UpdateLate()
    {
        if (isFollowing)
            Follow((Timeline?.RunningTime ?? 0) - at);
    }

    void Follow(float elapsed)
    {
        if (!LookAtTarget.Exists() || !Group.actor.Exists())
            return;

        var goal = LookAtTarget.Place.Position;
        Actor.Place.Position = elapsed < fadeIn ? Vector3.Lerp(Actor.Place.Position, goal, elapsed / fadeIn) : goal;
    }
}
