/*
 * Runs the server's collection on the default members of IAccumulation, with rows from GMTable and
 * the finds in levels left to Collect.
 */
namespace Petalwheel.Events;

/// <summary>The collection that the server schedules.</summary>
public sealed class AccumulationActivityLogic(int typeId) : BaseActivityLogic(typeId), IAccumulation
{
    public LevelCollectActivityLogic Collect => field ??= new(this, this);
    public override DataAction BIAction => DataAction.Accumulation;
    protected override int LivesOnStory => 25;
    public IReadOnlyList<IAccumulationRow> Rows => GMTable.Accumulation.GetAll();
    public override (int Done, int All) Way => ((IAccumulation)this).ToNext;
    public override bool CallsPlayer => ((IAccumulation)this).Ready.Any();
    public override bool IsFinish => ((IAccumulation)this).IsFull;

    public override void Init() => Collect.Init();

    protected override void NewActyHandle() => Collect.Clear();

    /// <summary>
    /// Marks the reached rows as it lists them, so a second call finds none of them ready and
    /// SendLeftovers has nothing to mail twice.
    /// </summary>
    protected override List<Goods> TakeLeftovers() => ((IAccumulation)this).TakeReached();
}
