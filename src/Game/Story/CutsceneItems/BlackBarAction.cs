namespace Petalwheel.Story;

/// <summary>Dark bars above and below, as long as it lasts.</summary>
public sealed class BlackBarAction : TimelineSpan
{
    protected override void Trigger()
    {
        if (Object.GetAbove<Cutscene>() is not { IsSkipDialog: true })
            UIManager.Instance?.ShowUI(UIModuleEnum.UIBlackBar);
    }

    protected override void End() => UIManager.Instance?.HideUI(UIModuleEnum.UIBlackBar);

    protected override void Stop() => UIManager.Instance?.HideUI(UIModuleEnum.UIBlackBar, immediately: true);
}
