namespace Petalwheel.Story;

/// <summary>Somebody takes the actor, a small thing of the cutscene: until its end it hangs from their hand, or another part of them, and keeps its place as seen from there.</summary>
public sealed class ChangeModelSetParent : TimelineItem, IActorItem
{
    public int ActorID;
    public string BoneName = "Hand";

    protected override void Trigger()
    {
        if (MapManager.viewRoot?.GetActor($"{ActorID}")?.Object.FindBelow(BoneName) is { } bone)
            WakeActor().SetParent(bone, keepWorldPlace: false);
    }

    protected override void Stop()
    {
        if (Object.GetAbove<Cutscene>() is { } cutscene)
            Actor.SetParent(cutscene.Object, keepWorldPlace: false);
    }
}
