namespace Petalwheel.Story;

/// <summary>The cutscene waits until the player touches something.</summary>
public sealed class WaitingForOperationEvent : TimelineItem
{
    [NotCopied] bool triggered;

    protected override void Trigger()
    {
        triggered = true;
        Timeline?.Pause();
    }

    protected override void Reverse() => triggered = false;

    protected override void Stop() => triggered = false;

    protected override void Update()
    {
        if (!triggered || !(Loop.Pointer.IsDown || Loop.Keys.AnyWentDown))
            return;

        triggered = false;
        Timeline?.Play(onlyWhenPaused: true);
    }
}
