namespace Petalwheel.Tables;

public sealed class TableSuitSkinShop : TableRow<TableSuitSkinShop, int>
{
    public int[] GoodId { get; private set; } = [];
    public int Price { get; private set; }
    public float[] CameraPos { get; private set; } = [];
    public string SuitName { get; private set; } = "";
    public string UnlockDesc { get; private set; } = "";
    public string UnlockIcon { get; private set; } = "";
    public string ProcessDesc { get; private set; } = "";
    public int SuitRoomID { get; private set; }
    public Int2 IndexNum { get; private set; } = new(0, 0);
}
