/*
 * Holds story characters with their texts, Spine and model names, head and tasks. The key is a
 * string, which is why RoleID in TableStoryBook and RoleId in TableDialog are strings too.
 */
namespace Petalwheel.Tables;

public sealed class TableRole : TableRow<TableRole, string>
{
    /// <summary>
    /// Points back into this same table, so following it leads to another role row or to the same
    /// one.
    /// </summary>
    [Row(typeof(TableRole))] public string RoldId { get; private set; } = "";
    [Text] public string Name { get; private set; } = "";
    public int Sex { get; private set; }
    [Text] public string Relation { get; private set; } = "";
    [Row(typeof(TableHead))] public int HeadID { get; private set; }
    public string BgSpineName { get; private set; } = "";
    public string HalfSpineName { get; private set; } = "";
    public string HeadSpineName { get; private set; } = "";
    public string ModelId { get; private set; } = "";
    [Text] public string Introduct { get; private set; } = "";
    [Row(typeof(TableTask))] public int TaskID { get; private set; }
    public int SortNum { get; private set; }
    [Row(typeof(TableTask))] public Dictionary<int, int> RoleTask { get; private set; } = [];
    public float ModelScale { get; private set; }
}
