namespace Petalwheel.Story;

/// <summary>A piece of furniture shows one of its variants.</summary>
public sealed class SetSkinBySkinID : TimelineItem
{
    /// <summary>Seconds in which the new one appears.</summary>
    public float fadeTime;
    public int SkinId;
    public int Index;

    protected override void Trigger()
    {
        fadeTime = SetObjSkinIdx.Sensible(fadeTime);
        if (fadeTime > 0)
            MapManager.SetSkin2Fade(SkinId, Index, fadeTime);
        else
            MapManager.SetSkin(SkinId, Index);
    }
}
