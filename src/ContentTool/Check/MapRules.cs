/*
 * Checks the tables of the map: rooms, areas, things, points and the reward tracks for furniture.
 * The rows of MapRoom are kept because areas name rooms by num, while the other tables name them
 * by Id. Rooms with tasks must have rows in MapLockPackRoom and UnlockFurnitureRewards, and the
 * rows of those two must lead back to a room, so a change to one table often needs a change in the
 * others.
 */
using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

static class MapRules
{
    /// <summary>
    /// The values that SkinType may have, compared letter by letter. FurnitureIn counts only
    /// "Normal".
    /// </summary>
    static readonly string[] kinds = ["Normal", "Collection_CanSelect", "Collection", "Don'tSetSkin"];

    public static void Check(Findings findings)
    {
        // The present, the place in the package and the reward track are asked only of rooms whose
        // taskId is not empty.
        var rooms = new SheetRules<TableMapRoom, string>(Table.MapRoom, findings)
            .Camera("CameraPosSize", room => room.CameraPosSize)
            .Must("giftId", "a room with tasks has a present", room => room.taskId.Length == 0 || room.giftId != 0)
            .Must("Id", "a room with tasks has a place in the package and a reward track",
                room => room.taskId.Length == 0 || (Table.MapLockPackRoom.Get(room.Id) is not null && Table.UnlockFurnitureRewards.Get(room.Id) is not null))
            .Rows;

        // An area's Id is its place in the table, so the third row must be area 2.
        new SheetRules<TableArea, int>(Table.Area, findings)
            .Must("Id", "areas count from 0 without gaps", area => area.Id == Table.Area.GetAll().IndexOf(area))
            .Must("RoomIdList", "names a room that does not exist", area => area.RoomIdList.All(number => rooms.Any(room => room.num == number)))
            .Must("RoomIdList", "shares a room with another area",
                area => !Table.Area.GetAll().Exists(other => other != area && other.RoomIdList.Intersect(area.RoomIdList).Any()));

        // Only things with a SkinId need a text for their Id and a first variant: SkinId 12 needs
        // row 12000 in MapSkin. TaskIds are compared with their sorted copy, so equal neighbours
        // pass. A task without a row counts as a chapter of its own beside the known ones.
        new SheetRules<TableMapObj, string>(Table.MapObj, findings)
            .Text("Id", thing => thing.SkinId == 0 ? "" : thing.Id)
            .Must("TaskIds", "must rise", thing => thing.TaskIds.SequenceEqual(thing.TaskIds.Order()))
            .Must("TaskIds", "belong to more than one chapter", thing => thing.TaskIds.Select(task => Table.Task.Get(task)?.Chapter).Distinct().Count() < 2)
            .Must("SkinId", "has no variants", thing => thing.SkinId == 0 || Table.MapSkin.Get(thing.SkinId * 1000) is not null)
            .Must("SkinType", $"must be one of {string.Join(", ", kinds)}", thing => kinds.Contains(thing.SkinType));

        // The character is the part of ActorId before the first _ or /, so "12_3" and "12/3" both
        // look up "12" in Role.
        new SheetRules<TableMapPoint, string>(Table.MapPoint, findings)
            .Must("UnActiveTaskIds", "must be as long as ActiveTaskIds, and not empty",
                point => point.ActiveTaskIds.Length == point.UnActiveTaskIds.Length && point.ActiveTaskIds.Length > 0)
            .Must("ActorId", "is no character", point => Table.Role.Get(point.ActorId.Split('_', '/')[0]) is not null);

        new SheetRules<TableMapJunk, string>(Table.MapJunk, findings)
            .Refers("Id", Table.MapRoom, room => room.Id);

        new SheetRules<TableMapLockPackRoom, string>(Table.MapLockPackRoom, findings)
            .Refers("Id", Table.MapRoom, room => room.Id);

        // The highest Num may not exceed the furniture of the room: 2, 5, 9 needs at least nine
        // pieces. DefaultIfEmpty turns an empty Num into 0, where Max alone would throw.
        new SheetRules<TableUnlockFurnitureRewards, string>(Table.UnlockFurnitureRewards, findings)
            .Refers("Id", Table.MapRoom, track => track.Id)
            .Must("Awards", "must be as many as the numbers", track => track.Awards.Count == track.Num.Length)
            .Must("Num", "asks for more furniture than the room has", track => track.Num.DefaultIfEmpty().Max() <= FurnitureIn(track.Id));
    }

    /// <summary>
    /// Things that share a SkinId count as one piece of furniture.
    /// </summary>
    static int FurnitureIn(string room) =>
        Table.MapObj.GetAll().Where(thing => thing.District == room && thing.SkinType == "Normal" && thing.SkinId != 0).Select(thing => thing.SkinId).Distinct().Count();
}
