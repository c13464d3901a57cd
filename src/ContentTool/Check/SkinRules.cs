using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

static class SkinRules
{
    const int EventsOnly = 1001;

    public static void Check(Findings findings)
    {
        var skins = new SheetRules<TableMapSkin, int>(Table.MapSkin, findings)
            .Must("Id", "must be SkinId × 1000 + Idx", skin => skin.Id == skin.SkinId * 1000 + skin.Idx)
            .Must("SkinId", "has no variant 0", skin => Table.MapSkin.Get(skin.SkinId * 1000) is not null)
            .Refers("ObjId", Table.MapObj, skin => skin.ObjId)
            .Must("RoomType", "is another room than the object's", skin => skin.RoomType.Contains("Decorate") || Table.MapObj.Get(skin.ObjId)?.District == skin.RoomType)
            .Must("Channel", "must be 0, a currency or 1001", skin => skin.Channel is 0 or EventsOnly || (skin.Channel < 100 && Table.Goods.Get(skin.Channel) is not null))
            .Must("SkinId", "lies in the range of the feasts' keepsakes, or a keepsake outside of it", skin => (skin.SkinId is >= 20000 and < 40000) == (skin.RoomType == "ActivityArea"))
            .Camera("CamPosSize", skin => skin.CamPosSize)
            .Text("Name", skin => skin.Name)
            .Refers("BindSkins", Table.MapSkin, skin => skin.BindSkins)
            .Rows;
        foreach (var same in skins.GroupBy(skin => skin.Icon).Where(group => group.Count() > 1))
            findings.Add($"MapSkin.json: {string.Join(" and ", same.Select(skin => skin.Id))} share the icon {same.Key}.");

        new SheetRules<TableHandbookArea, int>(Table.HandbookArea, findings)
            .Must("AreaId", "is no room's number", page => Table.MapRoom.GetAll().Exists(room => room.num == page.AreaId))
            .Refers("OpenCondition", Table.Task, page => page.OpenCondition)
            .Refers("FurnitureSuit", Table.HandbookSuit, page => page.FurnitureSuit)
            .Text("LockKey", page => page.LockKey).Text("TitleKey", page => page.TitleKey).Text("TipsKey", page => page.TipsKey);

        new SheetRules<TableHandbookSuit, int>(Table.HandbookSuit, findings)
            .Must("SuitId", "has no variants", suit => skins.Any(skin => skin.SuitID == suit.SuitId))
            .Text("NameKey", suit => suit.NameKey);

        foreach (var room in Table.MapRoom.GetAll().Where(room => room.taskId.Length > 0 && !Table.HandbookSuit.GetAll().Exists(suit => suit.SuitId == room.num * 1000)))
            findings.Add($"HandbookSuit.json: room {room.Id} has no suit {room.num * 1000}.");

        new SheetRules<TableSkinShop, int>(Table.SkinShop, findings)
            .Refers("GoodId", Table.MapSkin, item => item.GoodId)
            .Must("Price", "differs from the variant's own", item => Table.MapSkin.Get(item.GoodId)?.Price == item.Price && item.Price > 0)
            .Rises("UnlockPrice", item => item.UnlockPrice)
            .Text("UnlocKey", item => item.UnlocKey);

        new SheetRules<TableSuitRoom, int>(Table.SuitRoom, findings)
            .Condition("UnlockConditionID", room => room.UnlockConditionID)
            .Text("AreaName", room => room.AreaName).Text("UnlockTips", room => room.UnlockTips).Text("RoomName", room => room.RoomName);

        new SheetRules<TableFurnitureSuits, int>(Table.FurnitureSuits, findings)
            .Refers("Furniture", Table.MapSkin, suit => suit.Furniture)
            .Refers("Complete", Table.Condition, suit => suit.Complete)
            .Must("Complete", "needs a condition for each piece", suit => suit.Complete.Length == suit.Furniture.Length && suit.Furniture.Length > 0)
            .Text("SuitName", suit => suit.SuitName);

        var items = Table.SuitSkinItem.Count();
        new SheetRules<TableSuitSkinShop, int>(Table.SuitSkinShop, findings)
            .Refers("SuitRoomID", Table.SuitRoom, suit => suit.SuitRoomID)
            .Camera("CameraPos", suit => suit.CameraPos)
            .Text("SuitName", suit => suit.SuitName).Text("UnlockDesc", suit => suit.UnlockDesc).Text("ProcessDesc", suit => suit.ProcessDesc)
            .Must("IndexNum", "leaves the file of the items", suit => suit.IndexNum.field1 >= 1 && suit.IndexNum.field2 >= suit.IndexNum.field1 && suit.IndexNum.field2 <= items);

        new SheetRules<TableSuitSkinItem, int>(Table.SuitSkinItem, findings)
            .Refers("Id", Table.MapSkin, item => item.Id)
            .Must("GoodsId", "must be coins, emeralds or clovers", item => item.GoodsId is 1 or 5 or 9);
    }
}
