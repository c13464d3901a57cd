/*
 * Joins the scheduled event to the default trading rules of ITrade, with rows from GMTable.Trade.
 */
namespace Petalwheel.Events;

/// <summary>The trade that the server schedules.</summary>
public sealed class TradeActivityLogic(int typeId) : BaseActivityLogic(typeId), ITrade
{
    public LevelCollectActivityLogic Collect => field ??= new(this, this);
    public override DataAction BIAction => DataAction.Dinner;
    protected override int LivesOnStory => 35;
    public IReadOnlyList<ITradeRow> Rows => GMTable.Trade.GetAll();
    public override (int Done, int All) Way => ((ITrade)this).ToNext;
    /// <summary>
    /// Enough held is enough: with rows of 10 and 20 left, holding 30 finishes it before either is
    /// traded.
    /// </summary>
    public override bool IsFinish => !((ITrade)this).IsCollect;

    public override void Init() => Collect.Init();

    protected override void NewActyHandle() => Collect.Clear();
}
