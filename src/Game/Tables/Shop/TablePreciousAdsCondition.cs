/*
 * Holds ad limits as plain data: the class compares nothing, so matching channel, country or pay
 * layer and counting views against LimitCountPerDay falls to whoever reads the row.
 */
namespace Petalwheel.Tables;

public sealed class TablePreciousAdsCondition : TableRow<TablePreciousAdsCondition, int>
{
    public string[] AdChannel { get; private set; } = [];
    public string[] PlatChanel { get; private set; } = [];
    public int[] payLayer { get; private set; } = [];
    public float PreciousValue { get; private set; }
    public int LimitCountPerDay { get; private set; }
    public int WatchDeltaAfterRefresh { get; private set; }
    public int WatchDeltaAfterWatch { get; private set; }
    public string[] Zqdid { get; private set; } = [];
    public string[] Country { get; private set; } = [];
}
