/*
 * Joins a scheduled event to the spin rules of ISlotMachine.
 */
namespace Petalwheel.Events;

/// <summary>The reels that the server schedules.</summary>
public sealed class SlotMachineActivityLogic(int typeId) : BaseActivityLogic(typeId), ISlotMachine
{
    public override DataAction BIAction => DataAction.SlotMachine;
    public IReadOnlyList<ISlotRow> Rows => GMTable.SlotMachine.GetAll();

    protected override string AnnouncementUI => UIModuleEnum.UITipActivity_2;

    /// <summary>
    /// The cast is needed, as the class itself does not expose the interface's default methods.
    /// </summary>
    protected override void NewActyHandle() => ((ISlotMachine)this).TakeOldPoints();
}
