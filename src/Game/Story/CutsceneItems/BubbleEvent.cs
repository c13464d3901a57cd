namespace Petalwheel.Story;

/// <summary>Somebody in the villa says something, in a bubble. Outside of the story they only do when the player can read it.</summary>
public sealed class BubbleEvent : TimelineItem
{
    /// <summary>The key of the text, or several of which one is chosen each time.</summary>
    public string Context = "";
    public string[] ContextRange = [];

    public string ActorId = "";

    protected override void Trigger()
    {
        var context = ContextRange.Length > 0 ? ContextRange[Loop.Random.Next(ContextRange.Length)] : Context;
        if (CutsceneManager.isInMain || MapManager.viewRoot?.GetActor(ActorId) is not { } actor || UIBubble.HasRoomOver(actor.GetHead()))
            MapManager.ShowActorBubble(ActorId, context);
    }
}
