namespace Petalwheel.Events;

/// <summary>Leads to the limited sale while there is one.</summary>
public sealed class SideButtonSale : EventSideButton
{
    [Bind("Icon")] Picture icon = null!;

    protected override ActivityLogic Event =>
        ActivityManager.Instance.TraffickingSellActivity is { IsOpen: true } servers ? servers : LocalActivityManager.Instance.LocalTraffickingSellLogic;

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        icon.Sprite = Event.EnterEnterIcon;
    }
}
