namespace Petalwheel.Tables;

public sealed class TablePreciousAdsAward : TableRow<TablePreciousAdsAward, int>
{
    public List<Triangle<int, int, int>> Award { get; private set; } = [];
    public int Probability { get; private set; }
}
