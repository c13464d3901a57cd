namespace Petalwheel.Story;

/// <summary>A single thing in a room looks again as the player has chosen it.</summary>
public sealed class ResetSkinEvent : TimelineItem
{
    public string ObjId = "";

    protected override void Trigger() => MapManager.SetObjSkin(ObjId, MapManager.GetObjIndex(ObjId));
}
