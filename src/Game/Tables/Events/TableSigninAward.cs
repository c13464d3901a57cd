/*
 * Each row ties days to two separate lists of goods, with OpenAd as a flag.
 */
namespace Petalwheel.Tables;

public sealed class TableSigninAward : TableRow<TableSigninAward, int>
{
    public int days { get; private set; }
    public List<Goods> Award { get; private set; } = [];
    public bool OpenAd { get; private set; }
    public List<Goods> extraReward { get; private set; } = [];
}
