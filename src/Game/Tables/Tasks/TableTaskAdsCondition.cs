/*
 * StarDiscount reads row 1 to pace its films.
 */
namespace Petalwheel.Tables;

public sealed class TableTaskAdsCondition : TableRow<TableTaskAdsCondition, int>
{
    /// <summary>Tasks between two films.</summary>
    public int TaskSpan { get; private set; }

    /// <summary>
    /// Seconds that must have passed since the last film.
    /// </summary>
    public int TimeSpan { get; private set; }
    public int LimitCountPerDay { get; private set; }
}
