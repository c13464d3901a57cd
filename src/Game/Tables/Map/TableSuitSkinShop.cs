/*
 * Each row offers several goods as a suit at a single Price, with its texts and a camera position.
 */
namespace Petalwheel.Tables;

public sealed class TableSuitSkinShop : TableRow<TableSuitSkinShop, int>
{
    public int[] GoodId { get; private set; } = [];
    public int Price { get; private set; }
    public float[] CameraPos { get; private set; } = [];
    [Text] public string SuitName { get; private set; } = "";
    [Text] public string UnlockDesc { get; private set; } = "";
    /// <summary>
    /// A cell with rose names the picture Texture/Base/SkinShopSuit/rose.
    /// </summary>
    [Picture("Texture/Base/SkinShopSuit/{0}")] public string UnlockIcon { get; private set; } = "";
    [Text] public string ProcessDesc { get; private set; } = "";
    /// <summary>
    /// A number of 0 or less names no TableSuitRoom row.
    /// </summary>
    [Row(typeof(TableSuitRoom))] public int SuitRoomID { get; private set; }
    public Int2 IndexNum { get; private set; } = new(0, 0);
}
