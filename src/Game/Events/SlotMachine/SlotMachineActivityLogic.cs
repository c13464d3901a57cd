namespace Petalwheel.Events;

/// <summary>The reels that the server schedules.</summary>
public sealed class SlotMachineActivityLogic(int typeId) : BaseActivityLogic(typeId), ISlotMachine
{
    public override DataAction BIAction => DataAction.SlotMachine;
    public IReadOnlyList<ISlotRow> Rows => GMTable.SlotMachine.GetAll();

    /// <summary>Points of an earlier run are worth nothing.</summary>
    protected override void NewActyHandle() => DataManager.userInfo.ChangeGoodsCount(CurrencyType, -((ISlotMachine)this).Points, 0, Report, Source);
}
