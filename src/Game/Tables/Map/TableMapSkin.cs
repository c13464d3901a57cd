/*
 * Describes a skin per row: its name, icons, price, camera and suit. ObjId leads to the map
 * object, and BindSkins to rows of this same table.
 */
namespace Petalwheel.Tables;

public sealed class TableMapSkin : TableRow<TableMapSkin, int>
{
    /// <summary>
    /// Isn't the key of the row: TableSkinShop and TableFurnitureSuits refer to the row's ID.
    /// </summary>
    public int SkinId { get; private set; }
    public int Idx { get; private set; }
    public int SortIndex { get; private set; }
    [Text] public string Name { get; private set; } = "";
    public string Icon { get; private set; } = "";
    public string RoomType { get; private set; } = "";
    public int AreaID { get; private set; }
    [Picture("Texture/Base/SkinEditorIcon/{0}")] public string EditorIcon { get; private set; } = "";
    public int Channel { get; private set; }
    public int Price { get; private set; }
    public Goods RepeatedReward { get; private set; } = new();
    public float[] CamPosSize { get; private set; } = [];
    public int SuitID { get; private set; }
    [Row(typeof(TableMapObj))] public string ObjId { get; private set; } = "";
    /// <summary>
    /// Nothing here keeps these links from running in a circle, so code that follows them has to
    /// stop by itself.
    /// </summary>
    [Row(typeof(TableMapSkin))] public int[] BindSkins { get; private set; } = [];
}
