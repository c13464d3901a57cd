namespace Petalwheel.Events;

/// <summary>The trade that the game holds by itself.</summary>
public sealed class LocalTradeActivityLogic(int typeId, int groupId) : LocalLevelCollectActivityLogic(typeId, groupId), ITrade
{
    public override DataAction BIAction => DataAction.Dinner;
    public IReadOnlyList<ITradeRow> Rows => (ActyTable as TradeTable)?.GetAll() ?? [];

    /// <summary>What the player holds pays for all that is left.</summary>
    public override bool IsFinish => GetGoodsCount >= Trade.Left;

    protected override int Wanted => Rows.Sum(static row => row.RewardCondition);
    protected override int InLevel => Trade.InLevel;

    ITrade Trade => this;

    protected override bool HasReward(int held) => Rows.Any(row => row.RewardCondition < held && !Has(row.Id));

    void ITrade.AfterTrade()
    {
        if (Rows.All(row => Has(row.Id)))
            TriggerFinish();
    }
}
