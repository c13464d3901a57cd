namespace Petalwheel.Story;

/// <summary>The dark closes in, stays a while and opens again.</summary>
public sealed class BlackScreenEvent : TimelineItem
{
    public float fadeTime = 1;
    public float wait = 0.3f;

    protected override void Trigger() => UICommonLogic.Instance?.ShowBlackScreen(fadeTime, wait);
}
