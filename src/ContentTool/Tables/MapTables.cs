/*
 * Turns the villa's areas, its rooms and the furniture, decorations and junk in them into rows of
 * the map tables, and hands their names in both languages to the text collection. Write goes from
 * large to small: areas, rooms, objects, and then the tables for rooms that have to be mended.
 * RoomRow, ObjectRow and RewardTrack make one row each and keep nothing, so the results all leave
 * through the files and texts that the caller passes in. Rows refer to texts and to each other by
 * keys that are put together in several places, so the form of a key must change everywhere at
 * once.
 */
using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

/// <summary>Areas, rooms and the objects in them.</summary>
static class MapTables
{
    public static void Write(Villa villa, TableFiles files, TextCollection texts)
    {
        files.Add<TableArea>(villa.Areas.Select(area => new TableCells
        {
            { "Id", area.Int("id") },
            { "IsOpen", true },
            { "MapRootName", area["root"] },
            { "RoomIdList", villa.Rooms.Where(room => room.Area == area.Int("id")).Select(room => room.Number) },
            { "ConditionID", Villa.ConditionOfTask(area.Int("opensAfter")) },
        }));
        // The suit shop in SkinTables builds the same Area_ key from a room's area number, so the
        // two forms have to stay alike.
        foreach (var area in villa.Areas)
            texts.Add($"Area_{area["id"]}", area["EN"], area["CHA"]);

        files.Add<TableMapRoom>(villa.Rooms.Select(room => RoomRow(room, villa)));
        foreach (var room in villa.Rooms)
            texts.Add($"Room_{room.Number}", room.English, room.Chinese);

        // The three sources go into one table. A decoration has a single task, which is wrapped in
        // an array to fit ObjectRow; junk has skin 0, no tasks and no shake.
        files.Add<TableMapObj>(
            villa.Furniture.Select(piece => ObjectRow(piece.Object, piece.Skin, piece.Room, piece.Tasks, "Normal", piece.Shake))
            .Concat(villa.Decorations.Select(piece => ObjectRow(piece.Object, piece.Skin, piece.Room, [piece.Task], piece.Kind, Furniture.TapShake)))
            .Concat(villa.RoomsToMend.Select(room => ObjectRow(JunkOf(room), 0, room, [], "Don'tSetSkin", 0))));
        foreach (var piece in villa.Furniture)
            texts.Add(piece.Object, piece.English, piece.Chinese);

        foreach (var piece in villa.Decorations)
            texts.Add(piece.Object, piece.English, piece.Chinese);

        files.Add<TableMapJunk>(villa.RoomsToMend.Select(room => new TableCells { { "Id", room.Id }, { "junklist", JunkOf(room) } }));
        files.Add<TableMapLockPackRoom>(villa.RoomsToMend.Select(room => new TableCells
        {
            { "Id", room.Id }, { "num", room.Number }, { "Name", $"Room_{room.Number}" },
        }));
        // Select counts from 0 but RoomOrder from 1, so the first room to mend gets 1.
        files.Add<TableUnlockFurnitureRewards>(villa.RoomsToMend.Select((room, order) => RewardTrack(room, order + 1, villa)));
        texts.Add("RoomTrack_Title", "Room rewards", "房间奖励");
        texts.Add("RoomTrack_Next", "{0} more to build", "还差{0}件");
        texts.Add("RoomTrack_Done", "All presents are yours", "礼物都收下啦");
    }

    /// <summary>
    /// The object table and the junk table both take the name from here, which ties a room's junk
    /// row to its object.
    /// </summary>
    static string JunkOf(Room room) => room.Id + "Junk";

    static TableCells RoomRow(Room room, Villa villa)
    {
        // 0 means that there is no task to wait for; OpenTaskID then stays empty and IsLock is
        // false.
        var opensAfter = room.HasTasks ? villa.MainTaskBefore(room.FirstTask) : 0;
        // Both ends of the task range count: tasks 5 to 8 give 8 - 5 + 1 = 4 numbers. A room
        // without tasks is written as not open, with an empty taskId and gift 0.
        return new TableCells
        {
            { "Id", room.Id },
            { "IsOpen", room.HasTasks },
            { "taskId", room.HasTasks ? Enumerable.Range(room.FirstTask, room.LastTask - room.FirstTask + 1) : "" },
            { "giftId", room.HasTasks ? room.Number : 0 },
            { "OpenTaskID", opensAfter > 0 ? $"{opensAfter}" : "" },
            { "CameraPosSize", room.Camera },
            { "IsAllowStaticSkin", true },
            { "IsLock", opensAfter > 0 },
            { "num", room.Number },
        };
    }

    static TableCells ObjectRow(string id, int skin, Room room, int[] tasks, string kind, double shake) => new()
    {
        { "Id", id },
        { "SkinId", skin },
        { "District", room.Id },
        { "ClickPoint", "" },
        { "ShakeStrength", shake },
        { "ValidIds", "" },
        { "TaskIds", tasks },
        { "SkinType", kind },
    };

    /// <summary>Three presents on the way to a furnished room: a third, two thirds and all of it.</summary>
    static TableCells RewardTrack(Room room, int order, Villa villa)
    {
        // Adding 2 before the whole-number division rounds each third up: 7 pieces give 9 / 3 = 3,
        // 16 / 3 = 5 and 7. A single piece gives 1, 1 and 1.
        var pieces = villa.Furniture.Count(piece => piece.Room == room);
        return new TableCells
        {
            { "Id", room.Id },
            { "Num", new[] { (pieces + 2) / 3, (pieces * 2 + 2) / 3, pieces } },
            { "Awards", new[] { "1:40:0", "9:5:0", "102:1:0" } },
            { "TipsTittle", "RoomTrack_Title" },
            { "TipMessage", "RoomTrack_Next" },
            { "RoomOrder", order },
        };
    }
}
