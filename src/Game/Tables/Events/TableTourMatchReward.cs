namespace Petalwheel.Tables;

public sealed class TableTourMatchReward : TableRow<TableTourMatchReward, int>
{
    public int ThresholdValue { get; private set; }
    public List<Triangle<int, int, int>> Award { get; private set; } = [];
}
