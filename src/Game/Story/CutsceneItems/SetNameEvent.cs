namespace Petalwheel.Story;

/// <summary>The player tells her name.</summary>
public sealed class SetNameEvent : ScreenHold
{
    protected override BaseUI? Open() => UIManager.Instance.ShowUI(UIModuleEnum.UISetName);
}
