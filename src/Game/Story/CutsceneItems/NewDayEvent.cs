namespace Petalwheel.Story;

/// <summary>A new day begins.</summary>
public sealed class NewDayEvent : TimelineItem
{
    protected override void Trigger() => UIManager.Instance?.ShowUI(UIModuleEnum.UINewDay);
}
