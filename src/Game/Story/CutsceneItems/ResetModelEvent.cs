namespace Petalwheel.Story;

/// <summary>Somebody looks again as they do at this point of the story.</summary>
public sealed class ResetModelEvent : TimelineItem
{
    public string actorId = "";

    protected override void Trigger()
    {
        if (DataTransfer.GetRunTimeRole(actorId) is { } role)
            ChangeModleTMPEvent.Change(this, actorId, role.ModelId);
        else
            Log.Error("can not find model  actor id = " + actorId);
    }
}
