namespace Petalwheel.Tables;

public sealed class TableTaskAdsCondition : TableRow<TableTaskAdsCondition, int>
{
    public int TaskSpan { get; private set; }
    public int TimeSpan { get; private set; }
    public int LimitCountPerDay { get; private set; }
}
