namespace Petalwheel.Tables;

public sealed class TableMonopolyShop : TableRow<TableMonopolyShop, int>
{
    public Goods Reward { get; private set; } = new();
    public Goods Price { get; private set; } = new();
    public int ExchangeCount { get; private set; }

    /// <summary>Makes the shop of one run of the event current.</summary>
    public void SpecifyFileByActivityId(int activityId) => SpecifyFile(activityId.ToString());
}
