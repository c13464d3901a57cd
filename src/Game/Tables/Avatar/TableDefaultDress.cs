/*
 * Links a role to its default outfit, given as keys of TableDress.
 */
namespace Petalwheel.Tables;

public sealed class TableDefaultDress : TableRow<TableDefaultDress, int>
{
    public string RoleId { get; private set; } = "";
    [Row(typeof(TableDress))] public int[] DefaultAvatarIds { get; private set; } = [];
}
