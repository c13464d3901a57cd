namespace Petalwheel.Story;

/// <summary>A piece of furniture plays one of its movements, by name.</summary>
public sealed class PlaySkinAnimEvent : TimelineItem
{
    public int SkinId;
    public string AnimName = "";

    protected override void Trigger() => MapManager.PlaySkinAnim(SkinId, AnimName);
}
