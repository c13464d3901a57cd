namespace Petalwheel.Events;

/// <summary>Leads to the reels, the game's own or the server's.</summary>
public sealed class SideButtonRoomTurntable : EventSideButton
{
    protected override ActivityLogic Event =>
        LocalActivityManager.Instance.LocalSlotMachineActivityLogic is { IsEnter: true } own ? own : ActivityManager.Instance.SlotMachineActivityLogic;

    public override bool IsEnable() => Event.IsEnter && Event.IsOpen;
}
