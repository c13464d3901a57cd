namespace Petalwheel.Story;

/// <summary>Somebody looks different for this scene: <see cref="ResetModelEvent"/> takes it back.</summary>
public sealed class ChangeModleTMPEvent : TimelineItem
{
    public string actorId = "";

    /// <summary>A figure of "Roles/Cast".</summary>
    public string modleId = "";

    /// <summary>With the figure its parts are exchanged, so that the cutscene has to find them anew.</summary>
    internal static void Change(TimelineItem item, string actorId, string modleId)
    {
        MapManager.ChangeModel(actorId, modleId);
        item.Object.GetAbove<Cutscene>()?.LoadReference(clear: true);
    }

    protected override void Trigger() => Change(this, actorId, modleId);
}
