/*
 * Joins a locally held event to the spin rules of ISlotMachine.
 */
namespace Petalwheel.Events;

/// <summary>The reels that the game holds by itself.</summary>
public sealed class LocalSlotMachineActivityLogic(int typeId, int groupId) : BaseLocalActivityLogic(typeId, groupId), ISlotMachine
{
    public override DataAction BIAction => DataAction.SlotMachine;
    /// <summary>
    /// Without a SlotMachineTable there are no rows, and a spin then ends before anything is paid.
    /// </summary>
    public IReadOnlyList<ISlotRow> Rows => SlotTable?.GetAll() ?? [];

    SlotMachineTable? SlotTable => ActyTable as SlotMachineTable;

    protected override string AnnouncementUI => UIModuleEnum.UITipActivity_2;

    protected override void NewActyHandle() => ((ISlotMachine)this).TakeOldPoints();
}
