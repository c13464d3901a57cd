/*
 * Holds a trade whose rows come from ActyTable, while the buying rules are the default methods of
 * ITrade, reached here by casting to it.
 */
namespace Petalwheel.Events;

/// <summary>The trade that the game holds by itself.</summary>
public sealed class LocalTradeActivityLogic(int typeId, int groupId) : BaseLocalActivityLogic(typeId, groupId), ITrade
{
    public LevelCollectActivityLogic Collect => field ??= new(this, this);
    public override DataAction BIAction => DataAction.Dinner;
    public IReadOnlyList<ITradeRow> Rows => (ActyTable as TradeTable)?.GetAll() ?? [];
    public override (int Done, int All) Way => ((ITrade)this).ToNext;
    public override bool IsFinish => !((ITrade)this).IsCollect;

    bool IsAllFinish => Rows.All(((ITrade)this).IsExist);

    public override void Init() => Collect.Init();

    void ITrade.AfterTrade()
    {
        // AddAwardNode calls this after recording the row, so the trade just made already counts
        // and the last one ends the event.
        if (IsAllFinish)
            TriggerFinish();
    }

    protected override void NewActyHandle() => Collect.Clear();
}
