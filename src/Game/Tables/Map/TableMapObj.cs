/*
 * Describes a map object under a string key, with its room in District, its skin and its tasks;
 * TableMapSkin and TableMapJunk refer back to it.
 */
namespace Petalwheel.Tables;

public sealed class TableMapObj : TableRow<TableMapObj, string>
{
    public int SkinId { get; private set; }
    [Row(typeof(TableMapRoom))] public string District { get; private set; } = "";
    public string[] ClickPoint { get; private set; } = [];
    public float ShakeStrength { get; private set; }
    public int[] ValidIds { get; private set; } = [];
    [Row(typeof(TableTask))] public int[] TaskIds { get; private set; } = [];
    public string SkinType { get; private set; } = "";
}
