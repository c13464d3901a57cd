namespace Petalwheel.Events;

/// <summary>The limited sale that the game holds by itself.</summary>
public sealed class LocalTraffickingSellLogic(int typeId, int groupId) : BaseLocalActivityLogic(typeId, groupId), ISale
{
    public override DataAction BIAction => DataAction.ActTraffickingSell;
    public IReadOnlyList<IBundle> Bundles => (ActyTable as TraffickingSellTable)?.GetAll() ?? [];
}
