namespace Petalwheel.Tables;

public sealed class TableMapObj : TableRow<TableMapObj, string>
{
    public int SkinId { get; private set; }
    public string District { get; private set; } = "";
    public string[] ClickPoint { get; private set; } = [];
    public float ShakeStrength { get; private set; }
    public int[] ValidIds { get; private set; } = [];
    public int[] TaskIds { get; private set; } = [];
    public string SkinType { get; private set; } = "";
}
