/*
 * Writes a PNG sheet of boards, ten cards to a row, filled left to right and then downwards in
 * list order. Save sizes the surface from the number of boards, lets Draw paint each card at its
 * corner, then encodes the result into the file. One font serves all cards; Draw sets its size
 * twice per card, for the caption and for the tiles, so no size carries over.
 */
using SkiaSharp;

namespace Petalwheel.ContentTool;

/// <summary>Draws many boards on one sheet, to judge them by eye.</summary>
static class BoardPicture
{
    /// <summary>The letters of the game's own tiles. Without the art packages the sheet shows bare shapes.</summary>
    const string Typeface = "art/node_modules/@expo-google-fonts/fredoka/700Bold/Fredoka_700Bold.ttf";

    /// <summary>
    /// Tile is the step from one card to the next, so a card is 190 - 20 = 170 pixels wide and the
    /// canvas 10 * 190 + 20 = 1920.
    /// </summary>
    const int Across = 10, Tile = 190, Room = 150, Margin = 20, Caption = 34, LargestCell = 24;

    static readonly SKColor meadow = new(0xE9, 0xF5, 0xD8), paper = new(0xFF, 0xF7, 0xE9), rose = new(0xF3, 0x6C, 0x8D), roseLip = new(0xC9, 0x3E, 0x69),
        honey = new(0xFF, 0xBE, 0x38), honeyLip = new(0xD5, 0x82, 0x1A), plum = new(0x4A, 0x24, 0x40);

    public static void Save(IReadOnlyList<(string Name, Board Board)> boards, string file)
    {
        // Rounds up: 11 boards take 2 rows, and index 10 opens the second one at left 20, top 220.
        var rows = (boards.Count + Across - 1) / Across;
        using var surface = SKSurface.Create(new SKImageInfo(Across * Tile + Margin, rows * (Tile + 10) + Margin));
        using var letters = new SKFont(File.Exists(Typeface) ? SKTypeface.FromFile(Typeface) : SKTypeface.Default);
        surface.Canvas.Clear(meadow);
        foreach (var (index, (name, board)) in boards.Index())
            Draw(surface.Canvas, letters, name, board, Margin + index % Across * Tile, Margin + index / Across * (Tile + 10));

        using var image = surface.Snapshot();
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        using var stream = File.Create(file);
        png.SaveTo(stream);
    }

    static void Draw(SKCanvas canvas, SKFont font, string name, Board board, float left, float top)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = paper };
        canvas.DrawRoundRect(left, top, Tile - Margin, Tile - 4, 14, 14, paint);
        font.Size = 13;
        paint.Color = plum;
        canvas.DrawText($"{name}  {board.Wheel}", left + 10, top + 20, SKTextAlign.Left, font, paint);

        // The longer side shares 146 pixels: up to 6 cells keep the full 24, while 7 shrink to
        // about 20.9.
        var cell = Math.Min(LargestCell, (Room - 4) / (float)Math.Max(board.Columns, board.Rows));
        var (x, y) = (left + (Tile - Margin - board.Columns * cell) / 2, top + Caption + (Room - 8 - board.Rows * cell) / 2);
        // Collected by position, so a tile that a crossing answer shares with a lone one turns
        // honey too.
        var aloneCells = board.Answers.Where(answer => answer.IsAlone).SelectMany(answer => Enumerable.Range(0, answer.Word.Length).Select(i => answer[i])).ToHashSet();
        var cells = board.Draw();
        font.Size = cell * 0.66f;
        for (var row = 0; row < board.Rows; row++)
        {
            for (var column = 0; column < board.Columns; column++)
            {
                if (cells[row, column] == '\0')
                    continue;

                var isAlone = aloneCells.Contains((row, column));
                var (cellX, cellY, size) = (x + column * cell, y + row * cell, cell * 0.92f);
                paint.Color = isAlone ? honeyLip : roseLip;
                // The darker shape sits 6% of a cell lower and goes first; the lighter one then
                // covers all but its bottom rim.
                canvas.DrawRoundRect(cellX, cellY + cell * 0.06f, size, size, cell * 0.2f, cell * 0.2f, paint);
                paint.Color = isAlone ? honey : rose;
                canvas.DrawRoundRect(cellX, cellY, size, size, cell * 0.2f, cell * 0.2f, paint);
                paint.Color = SKColors.White;
                // The y of DrawText is the baseline, not the top of the letter.
                canvas.DrawText(cells[row, column].ToString(), cellX + size / 2, cellY + size * 0.74f, SKTextAlign.Center, font, paint);
            }
        }
    }
}
