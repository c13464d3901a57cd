/*
 * Lets a tester paint a grid of coloured cells and writes it out as JSON, with a second page for
 * the tables. Init builds the grid from rows and columns, and the loops over the cells take their
 * bounds from those two fields, so a change of size has to be followed by Init. Keys and colour
 * buttons set curColorId, which Paint puts into a touched cell while the sheet is being drawn.
 * Saving calls Export, which gathers like neighbours into lines.
 */
namespace Petalwheel.DevTools;

/// <summary>Paints pictures for palette levels, and shows all those of the exported tables with what is wrong in them.</summary>
public sealed partial class LevelColorEditor : ToolPanel
{
    const int Colors = 7, Largest = 12;
    const string File = "a.txt";

    static readonly string[] pages = ["Paint", "Tables"];

    int page, rows = 5, columns = 5;
    ColorCell[,] cells = new ColorCell[0, 0];

    /// <summary>None is the eraser.</summary>
    string curColorId = "1";

    protected override string Title => "Palette levels";

    protected override void OnCreated() => Init();

    protected override void Update()
    {
        // The lowest number key that is down wins, and the return then skips Backspace: with 2 and
        // 5 both held, curColorId becomes "2".
        for (var color = 0; color < Colors; color++)
        {
            if (!Loop.Keys.IsDown(Key.Zero + color))
                continue;

            curColorId = $"{color}";
            return;
        }

        if (Loop.Keys.IsDown(Key.Backspace))
            curColorId = "";
    }

    protected override void DrawTool(PanelGui gui)
    {
        page = gui.Choice(page, pages, pages.Length);
        if (page == 0)
            DrawPainting(gui);
        else
            DrawTables(gui);
    }

    /// <summary>A white sheet of the chosen size.</summary>
    void Init()
    {
        cells = new ColorCell[rows, columns];
        for (var row = 0; row < rows; row++)
        {
            for (var column = 0; column < columns; column++)
                cells[row, column] = new ColorCell();
        }
    }

    void DrawPainting(PanelGui gui)
    {
        gui.Label("Draw with the mouse. Keys 0 to 6 choose a colour, Backspace wipes; with the left Ctrl key held, the colours under the mouse are hidden from the player.");
        using (gui.Row())
        {
            var size = (gui.Stepper(rows, 1, 130), gui.Stepper(columns, 1, 130));
            if (size != (rows, columns))
            {
                (rows, columns) = (Math.Clamp(size.Item1, 1, Largest), Math.Clamp(size.Item2, 1, Largest));
                // The new size has to be in the fields first, because Init sizes the array from
                // them. The picture painted so far is lost.
                Init();
            }

            if (gui.Button("New", 90))
                Init();

            if (gui.Button("Save", 90))
                Save(File, Export());
        }

        DrawColors(gui);
        // The smaller fit keeps the cells square and the sheet within both limits: a room 600 wide
        // and a window 780 high give 5 by 5 cells a side of min(120, 100) = 100.
        var side = Math.Min(gui.RoomWidth / columns, (gui.WindowHeight - 280) / rows);
        var sheet = gui.Space(side * columns, side * rows);
        for (var row = 0; row < rows; row++)
        {
            for (var column = 0; column < columns; column++)
            {
                var place = new PanelRect(sheet.X + column * side, sheet.Y + row * side, side * 9 / 10, side * 9 / 10);
                // Painting comes before drawing, so a new colour shows in the same pass. A touch
                // in the bare tenth between two cells paints nothing.
                Paint(cells[row, column], gui.IsTouched(place));
                gui.Paint(place, cells[row, column].Color);
                gui.Caption(place, $"({row}, {column})");
            }
        }
    }

    /// <summary>A button for each colour, with the number of its cells.</summary>
    void DrawColors(PanelGui gui)
    {
        // Seven buttons and six gaps fill the room: 760 with a spacing of 10 gives (760 - 60) / 7
        // = 100. The usual colour is kept because the loop changes it on the gui that later
        // controls use too.
        var (usual, width) = (gui.ButtonColor, (gui.RoomWidth - (Colors - 1) * gui.Spacing) / Colors);
        using (gui.Row())
        {
            for (var color = 0; color < Colors; color++)
            {
                var id = $"{color}";
                gui.ButtonColor = CommonUtil.GetColor(id);
                if (gui.Button($"{(id == curColorId ? "> " : "")}{id}: {Count(id)}", width, 44))
                    curColorId = id;
            }
        }

        gui.ButtonColor = usual;
    }

    int Count(string colorId) => cells.Cast<ColorCell>().Count(cell => cell.ColorId == colorId);

    void Paint(ColorCell cell, bool isTouched)
    {
        if (!isTouched)
            return;

        if (Loop.Keys.IsDown(Key.LeftControl))
            cell.FillHideColor();
        else
            cell.FillColor(curColorId);
    }

    /// <summary>The picture as places for words: cells of one kind in a line, downwards before to the right. The content tool reads it with <c>levels mosaic</c>.</summary>
    string Export()
    {
        List<string> answers = [];
        var isUsed = new bool[rows, columns];
        for (var row = 0; row < rows; row++)
        {
            for (var column = 0; column < columns; column++)
            {
                var cell = cells[row, column];
                if (isUsed[row, column] || cell.ColorId == "")
                    continue;

                // Down is tried first, and right is taken if the cell below is not free. A 2 by 2
                // block of like cells at the top left thus gives two lines downwards, from (0, 0)
                // and from (0, 1), each of length 2.
                var isDown = IsFree(row + 1, column, cell);
                var (down, right, length) = (isDown ? 1 : 0, isDown ? 0 : 1, 0);
                if (IsFree(row + down, column + right, cell))
                {
                    // Counting starts at 0, so the first cell is marked as well. Marked cells are
                    // skipped when the scan comes to them, which keeps a cell out of two lines.
                    for (; IsFree(row + length * down, column + length * right, cell); length++)
                        isUsed[row + length * down, column + length * right] = true;
                }

                answers.Add($"{row}|{column}|{(isDown ? "V" : "H")}|{length}|{(cell.State == CellState.Show ? cell.ColorId : ColorCell.AnyColor)}|{cell.ColorId}");
            }
        }

        return JsonBody.Write(new { level = 1, letter = "", row = rows, col = columns, answers });

        // The bounds are tested first, so the arrays are not read outside. Both numbers only grow
        // from a valid cell, hence no test against zero.
        bool IsFree(int row, int column, ColorCell like) => row < rows && column < columns && !isUsed[row, column] && cells[row, column].IsLike(like);
    }
}
