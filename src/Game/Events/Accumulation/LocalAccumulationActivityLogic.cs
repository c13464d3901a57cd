/*
 * Runs the game's own collection on the default members of IAccumulation, but replaces IsExist, so
 * that an owned reward counts as taken, and Finish, so that the run can end.
 */
namespace Petalwheel.Events;

/// <summary>The collection that the game holds by itself.</summary>
public sealed class LocalAccumulationActivityLogic(int typeId, int groupId) : BaseLocalActivityLogic(typeId, groupId), IAccumulation
{
    public LevelCollectActivityLogic Collect => field ??= new(this, this);
    public override DataAction BIAction => DataAction.Accumulation;
    public IReadOnlyList<IAccumulationRow> Rows => (ActyTable as AccumulationTable)?.GetAll() ?? [];
    public override (int Done, int All) Way => ((IAccumulation)this).ToNext;
    public override bool CallsPlayer => ((IAccumulation)this).Ready.Any();
    public override bool IsFinish => ((IAccumulation)this).IsFull;

    public override void Init() => Collect.Init();

    /// <summary>It comes again, also to who has the piece already.</summary>
    bool IAccumulation.IsExist(IAccumulationRow row) => row.Reward.IsOwned || Has(row.Id);

    /// <summary>
    /// AddAwardNode calls this after giving, once IsExist holds for all rows; TakeReached marks
    /// rows without calling it.
    /// </summary>
    void IAccumulation.Finish() => TriggerFinish();

    protected override void NewActyHandle() => Collect.Clear();

    /// <summary>
    /// Ready goes through the IsExist above, so a reward that the player owns is not mailed.
    /// </summary>
    protected override List<Goods> TakeLeftovers() => ((IAccumulation)this).TakeReached();
}
