/*
 * Leads from one int key to a list of new ids.
 */
namespace Petalwheel.Tables;

public sealed class TableAvatarDataAdapter : TableRow<TableAvatarDataAdapter, int>
{
    public int[] NewIDs { get; private set; } = [];
}
