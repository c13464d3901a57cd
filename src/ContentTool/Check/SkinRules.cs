/*
 * Checks the variants of the villa's furniture and the tables built on them: handbook pages, suits
 * and the two skin shops. The MapSkin rules come first, because their Rows are used again to find
 * shared icons and suits without variants. The later tables are then held against MapSkin, MapRoom
 * or each other. Ids carry meaning here, with thousands for the skin or room and the rest for the
 * variant, so several rules recompute an id instead of following a reference.
 */
using Petalwheel.Boot;
using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

static class SkinRules
{
    const int EventsOnly = 1001;

    public static void Check(Findings findings)
    {
        // SkinId 12 with Idx 3 must have the Id 12003, and its variant 0 is row 12000. A Channel
        // other than 0 or 1001 must be below 100 and a row of Goods. The keepsake rule works both
        // ways: a SkinId from 20000 to 39999 needs the room ActivityArea, and that room needs such
        // a SkinId.
        var skins = new SheetRules<TableMapSkin, int>(Table.MapSkin, findings)
            .Must("Id", "must be SkinId × 1000 + Idx", skin => skin.Id == skin.SkinId * 1000 + skin.Idx)
            .Must("SkinId", "has no variant 0", skin => Table.MapSkin.Get(skin.SkinId * 1000) is not null)
            .Must("RoomType", "is another room than the object's", skin => skin.RoomType.Contains("Decorate") || Table.MapObj.Get(skin.ObjId)?.District == skin.RoomType)
            .Must("Channel", "must be 0, a currency or 1001", skin => skin.Channel is 0 or EventsOnly || (skin.Channel < 100 && Table.Goods.Get(skin.Channel) is not null))
            .Must("SkinId", "lies in the range of the feasts' keepsakes, or a keepsake outside of it", skin => (skin.SkinId is >= 20000 and < 40000) == (skin.RoomType == "ActivityArea"))
            .Camera("CamPosSize", skin => skin.CamPosSize)
            .Shows("Icon", skin => PathMapper.getSkinIconByName(skin.Icon))
            .Rows;
        // One finding names all the variants that share an icon.
        foreach (var same in skins.GroupBy(skin => skin.Icon).Where(group => group.Count() > 1))
            findings.Add($"MapSkin.json: {string.Join(" and ", same.Select(skin => skin.Id))} share the icon {same.Key}.");

        // AreaId is matched with the room's num, not with its Id.
        new SheetRules<TableHandbookArea, int>(Table.HandbookArea, findings)
            .Must("AreaId", "is no room's number", page => Table.MapRoom.GetAll().Exists(room => room.num == page.AreaId));

        new SheetRules<TableHandbookSuit, int>(Table.HandbookSuit, findings)
            .Must("SuitId", "has no variants", suit => skins.Any(skin => skin.SuitID == suit.SuitId));

        // Only rooms with tasks need a suit. The room with num 7 needs the SuitId 7000.
        foreach (var room in Table.MapRoom.GetAll().Where(room => room.taskId.Length > 0 && !Table.HandbookSuit.GetAll().Exists(suit => suit.SuitId == room.num * 1000)))
            findings.Add($"HandbookSuit.json: room {room.Id} has no suit {room.num * 1000}.");

        // A GoodId without a variant gives null, which equals no price, so it is reported here
        // too. A price of 0 passes only for items that are not normal.
        new SheetRules<TableSkinShop, int>(Table.SkinShop, findings)
            .Must("Price", "differs from the variant's own", item => Table.MapSkin.Get(item.GoodId)?.Price == item.Price && (item.Price > 0 || !item.IsNormal))
            .Rises("UnlockPrice", item => item.IsNormal ? item.UnlockPrice : null);

        // Two empty lists would agree in length, so at least one piece is asked for as well.
        new SheetRules<TableFurnitureSuits, int>(Table.FurnitureSuits, findings)
            .Must("Complete", "needs a condition for each piece", suit => suit.Complete.Length == suit.Furniture.Length && suit.Furniture.Length > 0);

        // IndexNum is a range that counts from 1 and includes both ends: with 20 items, 18 to 20
        // is allowed and 18 to 21 is not.
        var items = Table.SuitSkinItem.Count();
        new SheetRules<TableSuitSkinShop, int>(Table.SuitSkinShop, findings)
            .Camera("CameraPos", suit => suit.CameraPos)
            .Must("IndexNum", "leaves the file of the items", suit => suit.IndexNum.field1 >= 1 && suit.IndexNum.field2 >= suit.IndexNum.field1 && suit.IndexNum.field2 <= items);

        new SheetRules<TableSuitSkinItem, int>(Table.SuitSkinItem, findings)
            .Refers("Id", Table.MapSkin, item => item.Id)
            .Must("GoodsId", "must be coins, emeralds or clovers", item => item.GoodsId is 1 or 5 or 9);
    }
}
