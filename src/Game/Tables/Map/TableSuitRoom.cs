/*
 * Each row is a room with its texts and its unlock condition, to which TableSuitSkinShop points
 * through SuitRoomID.
 */
namespace Petalwheel.Tables;

public sealed class TableSuitRoom : TableRow<TableSuitRoom, int>
{
    public string MapRoomID { get; private set; } = "";
    [Condition] public int UnlockConditionID { get; private set; }
    /// <summary>
    /// One cell names two pictures: hall stands for both RoomIcon_Purple/hall and
    /// RoomIcon_White/hall.
    /// </summary>
    [Picture("Texture/Base/RoomIcon_Purple/{0}", "Texture/Base/RoomIcon_White/{0}")] public string RoomIcon { get; private set; } = "";
    [Text] public string AreaName { get; private set; } = "";
    [Text] public string UnlockTips { get; private set; } = "";
    [Text] public string RoomName { get; private set; } = "";
}
