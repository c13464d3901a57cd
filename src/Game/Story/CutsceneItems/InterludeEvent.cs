namespace Petalwheel.Story;

/// <summary>A few words on a screen of their own: "Three days later".</summary>
public sealed class InterludeEvent : TimelineSpan
{
    /// <summary>A key of the language table.</summary>
    public string content = "";

    protected override void Trigger() => UIInterlude.Open(content);

    protected override void End() => UIManager.Instance?.HideUI(UIModuleEnum.UIInterlude);

    protected override void Stop() => End();
}
