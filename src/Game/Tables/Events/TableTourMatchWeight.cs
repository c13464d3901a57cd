/*
 * Each row pairs one Conditon number with an array of weights.
 */
namespace Petalwheel.Tables;

public sealed class TableTourMatchWeight : TableRow<TableTourMatchWeight, int>
{
    public int Conditon { get; private set; }
    public int[] Weight { get; private set; } = [];
}
