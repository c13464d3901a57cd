using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

/// <summary>
/// Suits that come to everybody who plays on: long after a room is done, its sea-blue furniture is a present, piece by piece. The hall's dark one comes with
/// the levels of the haunted feast.
/// </summary>
static class SuitTables
{
    const int Tidewater = 1, Nocturne = 3, FirstSkin = 1001, AtLeast = 4, LevelsBetween = 3, FeastLevelsBetween = 6, FeastSuit = 101;

    /// <summary>The level with the first piece, by chapter.</summary>
    static readonly int[] firstLevels = [40, 60, 85, 115, 150, 190, 225, 255];

    public static void Write(Villa villa, TableFiles files)
    {
        List<TableCells> suits = [], conditions = [];
        foreach (var room in villa.RoomsToMend)
        {
            var isSecond = suits.Count > 0 && villa.RoomsToMend.First(other => other.Chapter == room.Chapter) != room;
            Add(room.Number, room, Tidewater, firstLevels[room.Chapter] + (isSecond ? PiecesOf(room).Length * LevelsBetween : 0), LevelsBetween);
        }

        Add(FeastSuit, villa.RoomsToMend.First(), Nocturne, FeastLevelsBetween, FeastLevelsBetween);
        files.Add<TableFurnitureSuits>(suits);
        files.Add<TableCondition>(conditions);

        Furniture[] PiecesOf(Room room) => [.. villa.Furniture.Where(piece => piece.Room == room && piece.Skin != FirstSkin)];

        void Add(int id, Room room, int theme, int firstLevel, int levelsBetween)
        {
            var (pieces, first, look) = (PiecesOf(room), conditions.Count + 1, room.Number * 1000 + theme);
            conditions.AddRange(pieces.Select((_, order) => new TableCells
            {
                { "Id", first + order }, { "ConditionType", 1 }, { "Operation", AtLeast }, { "Param", firstLevel + order * levelsBetween }, { "Param2", 0 },
            }));
            suits.Add(new TableCells
            {
                { "Id", id },
                { "Active", 1 },
                { "SuitIcon", $"suit_{look}" },
                { "SuitName", $"Suit_{look}" },
                { "Furniture", pieces.Select(piece => piece.Skin * 1000 + theme) },
                { "Complete", Enumerable.Range(first, pieces.Length) },
                { "SuitOrder", suits.Count + 1 },
                { "isOpen", true },
                { "isActivity", id == FeastSuit },
            });
        }
    }
}
