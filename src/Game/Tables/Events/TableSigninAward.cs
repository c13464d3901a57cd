namespace Petalwheel.Tables;

public sealed class TableSigninAward : TableRow<TableSigninAward, int>
{
    public int days { get; private set; }
    public List<Triangle<int, int, int>> Award { get; private set; } = [];
    public bool OpenAd { get; private set; }
    public List<Triangle<int, int, int>> extraReward { get; private set; } = [];
}
