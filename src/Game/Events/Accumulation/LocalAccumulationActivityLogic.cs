namespace Petalwheel.Events;

/// <summary>The collection that the game holds by itself.</summary>
public sealed class LocalAccumulationActivityLogic(int typeId, int groupId) : LocalLevelCollectActivityLogic(typeId, groupId), IAccumulation
{
    const int IsFillAnim = -3;

    public override DataAction BIAction => DataAction.Accumulation;
    public IReadOnlyList<IAccumulationRow> Rows => (ActyTable as AccumulationTable)?.GetAll() ?? [];
    public int AnimFillCount { get => ActivityData?[IsFillAnim] ?? 0; set => ActivityData![IsFillAnim] = value; }

    /// <summary>The player has collected enough for everything.</summary>
    public override bool IsFinish => GetGoodsCount >= Wanted;

    protected override int Wanted => Collection.Total;
    protected override int InLevel => Collection.InLevel;

    IAccumulation Collection => this;

    protected override bool HasReward(int held) => Rows.Any(Collection.IsReady);

    void IAccumulation.Finish() => TriggerFinish();
}
