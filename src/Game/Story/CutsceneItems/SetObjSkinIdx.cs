namespace Petalwheel.Story;

/// <summary>A single thing in a room shows one of its variants.</summary>
public sealed class SetObjSkinIdx : TimelineItem
{
    const float LongestFade = 2, UsualFade = 1;

    /// <summary>Seconds in which the new one appears.</summary>
    public float fadeTime;
    public string ObjId = "";
    public int Index;

    protected override void Trigger()
    {
        fadeTime = Sensible(fadeTime);
        MapManager.TestSetObjSkin(ObjId, Index, fadeTime);
    }

    internal static float Sensible(float fadeTime) => fadeTime > LongestFade ? UsualFade : fadeTime;
}
