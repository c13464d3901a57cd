namespace Petalwheel.Story;

/// <summary>Somebody in the villa says something, in a bubble, or a thing of the villa does. Outside of the story they only do when the player can read it.</summary>
public sealed class BubbleEvent : TimelineItem, ISerializeObjectField
{
    /// <summary>The key of the text, or several of which one is chosen each time.</summary>
    public string Context = "";
    public string[] ContextRange = [];

    public string ActorId = "";

    /// <summary>The thing that speaks when nobody is named.</summary>
    public new SceneObject? Actor;

    string[] ISerializeObjectField.ScenePaths { get; set; } = [];
    SceneObject? ISerializeObjectField.Target { get => Actor; set => Actor = value; }

    protected override void Trigger()
    {
        var context = ContextRange.Length > 0 ? ContextRange[Loop.Random.Next(ContextRange.Length)] : Context;
        if (ActorId == "")
            UIBubble.ShowBubble(context, Actor);
        else if (CutsceneManager.isInMain || MapManager.viewRoot?.GetActorHead(ActorId) is not { } head || UIBubble.HasRoomOver(head))
            MapManager.ShowActorBubble(ActorId, context);
    }
}
