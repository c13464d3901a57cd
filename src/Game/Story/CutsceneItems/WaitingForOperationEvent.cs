namespace Petalwheel.Story;

/// <summary>The cutscene waits until the player touches something. Whoever does not find out is told after a while.</summary>
public sealed class WaitingForOperationEvent : TimelineItem
{
    [NotCopied] bool triggered;

    protected override void Trigger()
    {
        triggered = true;
        UIManager.Instance?.ShowUI(UIModuleEnum.UIGoOn);
        Timeline?.Pause();
    }

    protected override void Reverse() => Forget();

    protected override void Stop() => Forget();

    protected override void Update()
    {
        if (!triggered || !(Loop.Pointer.IsDown || Loop.Keys.AnyWentDown))
            return;

        Forget();
        Timeline?.Play(onlyWhenPaused: true);
    }

    void Forget()
    {
        if (triggered)
            UIManager.Instance?.HideUI(UIModuleEnum.UIGoOn, immediately: true);

        triggered = false;
    }
}
