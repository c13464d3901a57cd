namespace Petalwheel.Events;

/// <summary>Leads to the limited sale while there is one.</summary>
public sealed class SideButtonSale : EventSideButton
{
    protected override ActivityLogic Event =>
        ActivityManager.Instance.TraffickingSellActivity is { IsOpen: true } servers ? servers : LocalActivityManager.Instance.LocalTraffickingSellLogic;
}
