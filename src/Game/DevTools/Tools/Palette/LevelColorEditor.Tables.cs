/*
 * Shows the levels of one palette table, or of all of them, as painted maps with a summary for
 * each colour. DrawTables lists the tables once, reads their rows into colorMaps when the choice
 * changes or All is pressed, and otherwise draws the maps it already has through the two Draw
 * methods. Red marks what does not fit: an ID out of order, a map that is not filled, a colour or
 * an answer that fails its check.
 */
namespace Petalwheel.DevTools;

// The levels of a table, one below the other.
public sealed partial class LevelColorEditor
{
    const int None = -1, NamesPerRow = 12, MapSize = 150, MarkSize = 18;

    static readonly Color wrong = new(0.85f, 0.1f, 0.1f), right = new(0.2f, 0.65f, 0.25f);

    List<string>? sheets;
    List<LevelColorMap> colorMaps = [];
    int chosen = None, offset;

    static string Folder => Path.Combine(LevelTables.Folder, "EN", "Palette");

    void DrawTables(PanelGui gui)
    {
        sheets ??= LevelTables.List(Folder);
        if (sheets.Count == 0)
        {
            gui.Label(LevelTables.Missing);
            return;
        }

        var choice = gui.Choice(chosen, sheets, NamesPerRow);
        if (choice != chosen)
            (chosen, offset, colorMaps) = (choice, 0, [.. Read(sheets[choice])]);

        if (gui.Button("All", 90))
            (chosen, offset, colorMaps) = (None, 0, [.. sheets.SelectMany(Read)]);

        using var view = gui.Scroll(ref offset, 0, gui.WindowHeight - 140 - (sheets.Count / NamesPerRow + 2) * 42);
        // IDs have to rise by one within a table: if the first is 101, the map with number 2 must
        // be 103. With all tables together this is not checked.
        foreach (var (number, map) in colorMaps.Index())
            Draw(gui, map, isInOrder: chosen == None || map.ID == colorMaps[0].ID + number);
    }

    static IEnumerable<LevelColorMap> Read(string sheet) => LevelTables.Read(Folder, sheet).Select(row => new LevelColorMap(sheet, row));

    static void Draw(PanelGui gui, LevelColorMap map, bool isInOrder)
    {
        var ink = gui.TextColor;
        gui.TextColor = isInOrder ? ink : wrong;
        gui.Label(map.Title);
        gui.TextColor = ink;
        using var row = gui.Row();
        var place = gui.Space(MapSize, MapSize);
        gui.Paint(place, (map.IsFilled ? Color.White : wrong) * new Color(1, 1, 1, 0.3f));
        // The longer side decides, so that cells stay square: 7 by 5 gives 150 / 7 = 21, painted
        // 18 wide with a gap of 3. The grid needs at least one row or column to divide by.
        var side = MapSize / Math.Max(map.Cells.GetLength(0), map.Cells.GetLength(1));
        for (var line = 0; line < map.Cells.GetLength(0); line++)
        {
            for (var column = 0; column < map.Cells.GetLength(1); column++)
                gui.Paint(new PanelRect(place.X + column * side, place.Y + line * side, side * 9 / 10, side * 9 / 10), map.Cells[line, column].Color);
        }

        using var summaries = gui.Column(gui.RoomWidth);
        foreach (var color in map.Colors)
            Draw(gui, color);
    }

    static void Draw(PanelGui gui, ColorTargetData color)
    {
        var ink = gui.TextColor;
        using var row = gui.Row();
        gui.Paint(gui.Space(MarkSize, MarkSize), CommonUtil.GetColor(color.ColorId));
        gui.Paint(gui.Space(MarkSize, MarkSize), color.IsOk ? right : wrong);
        gui.Label($"{color.Target}  {color.Letters}", 90);
        using var lengths = gui.Column(gui.RoomWidth);
        foreach (var (words, isEnough) in color.Answers)
        {
            gui.TextColor = isEnough ? ink : wrong;
            gui.Label(words);
        }

        // The colour stays set on the gui, so whatever is drawn next would take on the red of the
        // last answer.
        gui.TextColor = ink;
    }
}
