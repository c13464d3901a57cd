using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

/// <summary>Suits that come to everybody who plays on: long after a room is done, its sea-blue furniture is a present, piece by piece.</summary>
static class SuitTables
{
    const int Tidewater = 1, FirstSkin = 1001, AtLeast = 4, LevelsBetween = 3;

    /// <summary>The level with the first piece, by chapter.</summary>
    static readonly int[] firstLevels = [40, 60, 85, 115, 150, 190, 225, 255];

    public static void Write(Villa villa, TableFiles files)
    {
        List<TableCells> suits = [], conditions = [];
        foreach (var room in villa.RoomsToMend)
        {
            var pieces = villa.Furniture.Where(piece => piece.Room == room && piece.Skin != FirstSkin).ToArray();
            var level = firstLevels[room.Chapter] + (suits.Count > 0 && villa.RoomsToMend.First(other => other.Chapter == room.Chapter) != room ? pieces.Length * LevelsBetween : 0);
            var first = conditions.Count + 1;
            conditions.AddRange(pieces.Select((_, order) => new TableCells
            {
                { "Id", first + order }, { "ConditionType", 1 }, { "Operation", AtLeast }, { "Param", level + order * LevelsBetween }, { "Param2", 0 },
            }));
            suits.Add(new TableCells
            {
                { "Id", room.Number },
                { "Active", 1 },
                { "SuitIcon", $"suit_{room.Number * 1000 + Tidewater}" },
                { "SuitName", $"Suit_{room.Number * 1000 + Tidewater}" },
                { "Furniture", pieces.Select(static piece => piece.Skin * 1000 + Tidewater) },
                { "Complete", Enumerable.Range(first, pieces.Length) },
                { "SuitOrder", suits.Count + 1 },
                { "isOpen", true },
                { "isActivity", false },
            });
        }

        files.Add<TableFurnitureSuits>(suits);
        files.Add<TableCondition>(conditions);
    }
}
