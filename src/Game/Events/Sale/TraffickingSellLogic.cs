namespace Petalwheel.Events;

/// <summary>The limited sale that the server schedules.</summary>
public sealed class TraffickingSellLogic(int typeId) : BaseActivityLogic(typeId), ISale
{
    public override DataAction BIAction => DataAction.ActTraffickingSell;
    public IReadOnlyList<IBundle> Bundles => GMTable.TraffickingSell.GetAll();
}
