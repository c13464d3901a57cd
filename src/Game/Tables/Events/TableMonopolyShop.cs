namespace Petalwheel.Tables;

public sealed class TableMonopolyShop : TableRow<TableMonopolyShop, int>
{
    public Triangle<int, int, int> Reward { get; private set; } = new();
    public Triangle<int, int, int> Price { get; private set; } = new();
    public int ExchangeCount { get; private set; }

    /// <summary>Makes the shop of one run of the event current.</summary>
    public void SpecifyFileByActivityId(int activityId) => SpecifyFile(activityId.ToString());
}
