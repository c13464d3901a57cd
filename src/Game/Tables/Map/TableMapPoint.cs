/*
 * Each row places an actor at a point, with a position, a direction and an area, and lists the
 * tasks that turn it on or off.
 */
namespace Petalwheel.Tables;

public sealed class TableMapPoint : TableRow<TableMapPoint, string>
{
    public string ActorId { get; private set; } = "";
    public int[] ActiveTaskIds { get; private set; } = [];
    public int[] UnActiveTaskIds { get; private set; } = [];
    public string CutsceneId { get; private set; } = "";
    public float[] PointPos { get; private set; } = [];
    public float[] PointDirect { get; private set; } = [];
    public int AreaID { get; private set; }
}
