/*
 * Passes ActorId to MapManager; nothing here undoes it on Reverse.
 */
namespace Petalwheel.Story;

/// <summary>Somebody leaves the villa.</summary>
public sealed class UnloadActorEvent : TimelineItem
{
    public string ActorId = "";

    protected override void Trigger() => MapManager.UnloadActor(ActorId);
}
