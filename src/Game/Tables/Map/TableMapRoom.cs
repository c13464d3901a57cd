/*
 * Each row is a map room with its flags, its camera numbers and its tasks.
 */
namespace Petalwheel.Tables;

public sealed class TableMapRoom : TableRow<TableMapRoom, string>
{
    public bool IsOpen { get; private set; }
    [Row(typeof(TableTask))] public int[] taskId { get; private set; } = [];
    public int giftId { get; private set; }
    /// <summary>
    /// Names TableTask rows just as taskId does, but in a list of its own, so a change to one
    /// leaves the other alone.
    /// </summary>
    [Row(typeof(TableTask))] public int[] OpenTaskID { get; private set; } = [];
    public float[] CameraPosSize { get; private set; } = [];
    public bool IsAllowStaticSkin { get; private set; }
    public bool IsLock { get; private set; }
    public int num { get; private set; }
}
