/*
 * StarDiscount takes the first row whose two ranges hold the task's number and price.
 */
namespace Petalwheel.Tables;

public sealed class TableTaskAds : TableRow<TableTaskAds, int>
{
    public int[] TaskRange { get; private set; } = [];
    public int[] CosumeRange { get; private set; } = [];
    /// <summary>
    /// -1 takes off the whole price.
    /// </summary>
    public int DeductCount { get; private set; }
}
