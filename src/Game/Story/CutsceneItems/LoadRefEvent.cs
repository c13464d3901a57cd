namespace Petalwheel.Story;

/// <summary>Finds those things of the scene that were not there before.</summary>
public sealed class LoadRefEvent : TimelineItem
{
    protected override void Trigger() => Object.GetAbove<Cutscene>()?.LoadReference(clear: false);
}
