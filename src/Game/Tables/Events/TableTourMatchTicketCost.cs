/*
 * Each row sets a TicketNum and two costs, ACoinCost and CoinCost, against a BoughtValue.
 */
namespace Petalwheel.Tables;

public sealed class TableTourMatchTicketCost : TableRow<TableTourMatchTicketCost, int>
{
    public int BoughtValue { get; private set; }
    public int TicketNum { get; private set; }
    public int ACoinCost { get; private set; }
    public int CoinCost { get; private set; }
}
