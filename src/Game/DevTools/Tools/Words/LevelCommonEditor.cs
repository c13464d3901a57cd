/*
 * Draws a browser for level tables: a language gives a folder, the folder its sheets, and a sheet
 * its rows. Each choice resets what hangs on it, so the fields must change together. Show turns up
 * to 50 rows into LevelMap objects, and Draw paints these three to a row with their words below.
 * Draws in between reuse the lists already read.
 */
namespace Petalwheel.DevTools;

/// <summary>Turns the pages of a table of levels, so that one sees which boards are wrong.</summary>
public sealed class LevelCommonEditor : ToolPanel
{
    const int Max = 50, PerRow = 3, NamesPerRow = 5;

    static readonly Color ink = new(0.2f, 0.12f, 0.2f), wrong = new(0.9f, 0.25f, 0.25f), extra = new(0.5f, 0.4f, 0.5f);
    static readonly string[] languages = Enum.GetNames<LangType>();

    int language = Array.IndexOf(languages, nameof(LangType.EN)), sheet = -1, first, offset;
    List<string>? sheets;
    List<string[]> line = [];
    List<LevelMap> maps = [];

    protected override string Title => "Word levels";

    string Folder => Path.Combine(LevelTables.Folder, languages[language]);

    protected override void DrawTool(PanelGui gui)
    {
        var chosen = gui.Choice(language, languages, languages.Length);
        // Another language drops all that was read for the old one: null makes the sheets be
        // listed again below, and -1 means that no sheet is chosen, so the first index picked
        // counts as a change.
        if (chosen != language)
            (language, sheets, sheet, line, maps) = (chosen, null, -1, [], []);

        sheets ??= LevelTables.List(Folder);
        if (sheets.Count == 0)
        {
            gui.Label(LevelTables.Missing);
            return;
        }

        var name = gui.Choice(sheet, sheets, NamesPerRow);
        if (name != sheet)
        {
            (sheet, line) = (name, LevelTables.Read(Folder, sheets[name]));
            Show(0);
        }

        DrawPageButtons(gui);
        // The sheet buttons take room from the view: 7 sheets at 5 to a row give 7 / 5 + 1 = 2
        // rows, so 76 goes off besides the 150.
        using var view = gui.Scroll(ref offset, 0, gui.WindowHeight - 150 - (sheets.Count / NamesPerRow + 1) * 38);
        var width = (gui.RoomWidth - (PerRow - 1) * gui.Spacing) / PerRow;
        foreach (var row in maps.Chunk(PerRow))
        {
            using var group = gui.Row();
            foreach (var map in row)
                Draw(gui, map, width);
        }
    }

    void DrawPageButtons(PanelGui gui)
    {
        using var row = gui.Row();
        // After a typed start of 20 this asks for -30, which Show raises to 0.
        if (gui.Button("Pre", 90) && first > 0)
            Show(first - Max);

        if (gui.Button("Next", 90) && first + Max < line.Count)
            Show(first + Max);

        // Whoever types a row begins the page there.
        var typed = gui.Field(first.ToString(), 90);
        // The field is filled with first on each draw, so only a different number turns the page.
        // One at or past the end of the table is ignored.
        if (LevelTables.NumberIn(typed) is var start && start != first && start < line.Count)
            Show(start);

        gui.Label($"to {first + maps.Count} of {line.Count}");
    }

    void Show(int start)
    {
        (first, offset) = (Math.Max(0, start), 0);
        // The list is built here and not while drawing, because each LevelMap parses its row and
        // may log errors; that happens once for a page.
        maps = [.. line.Skip(first).Take(Max).Select(static row => new LevelMap(row))];
    }

    static void Draw(PanelGui gui, LevelMap map, int width)
    {
        using var column = gui.Column(width);
        gui.TextColor = ink;
        gui.Label($"{map.Index} {map.Letters}");
        var board = gui.Space(width, width);
        // The longer side decides: a width of 312 and a board of 5 by 6 give 300 / 6 = 50 for a
        // cell, of which 45 is painted. The inner Max keeps a board without size from dividing by
        // zero.
        var side = (width - 12) / Math.Max(1, Math.Max(map.Size.field1, map.Size.field2));
        foreach (var (at, cell) in map.Cells)
        {
            // Cells are keyed by row, then column, so field2 runs across and field1 down.
            var place = new PanelRect(board.X + at.field2 * side, board.Y + at.field1 * side, side * 9 / 10, side * 9 / 10);
            gui.Paint(place, (cell.IsWrong ? wrong : Color.White) * new Color(1, 1, 1, cell.IsCrossing ? 0.5f : 1));
            gui.Caption(place, cell.Letter.ToString());
        }

        foreach (var (word, isWrong) in map.Words)
        {
            gui.TextColor = isWrong ? wrong : ink;
            gui.Label(word);
        }

        gui.TextColor = extra;
        foreach (var word in map.Unplaced)
            gui.Label($"{word} (only in the table)");
    }
}
