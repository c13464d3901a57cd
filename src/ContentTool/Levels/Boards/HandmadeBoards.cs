/*
 * Parses the hand-drawn boards into a dictionary by level. An empty line ends a drawing, and any
 * malformed entry throws with its line number, so no partial result is returned.
 */
namespace Petalwheel.ContentTool;

/// <summary>Boards that somebody drew: a line with the level and its wheel, then the letters with dots between them.</summary>
public static class HandmadeBoards
{
    public const string File = "Words/handmade.txt";

    public static Dictionary<int, Board> Read(string content)
    {
        var boards = new Dictionary<int, Board>();
        // Written in full because the constant File hides the class of that name.
        var lines = System.IO.File.ReadAllLines(Path.Combine(content, File));
        for (var i = 0; i < lines.Length; i++)
        {
            if (lines[i] == "" || lines[i][0] == '#')
                continue;

            if (lines[i].Split(' ') is not [var number, var wheel] || !int.TryParse(number, out var level))
                throw new InvalidDataException($"{File}:{i + 1}: '{lines[i]}' must be a level and its wheel, such as '4 LAMP'.");

            var drawn = lines.Skip(i + 1).TakeWhile(line => line != "").ToArray();
            // Lines starting with # are skipped just between boards; inside a drawing they are
            // checked as letters.
            var odd = Array.FindIndex(drawn, line => line.Any(cell => cell != '.' && !wheel.Contains(cell)));
            if (odd >= 0)
                throw new InvalidDataException($"{File}:{i + odd + 2}: '{drawn[odd]}' holds a letter that the wheel {wheel} lacks.");
            // TryAdd refuses a second board for a level instead of replacing the first.
            if (drawn.Length == 0 || !boards.TryAdd(level, Board.FromLines(wheel, drawn)))
                throw new InvalidDataException($"{File}:{i + 1}: level {level} {(drawn.Length == 0 ? "has no board" : "is drawn twice")}.");

            // Moves to the last drawn line; the loop's own step then lands on the empty line after
            // it.
            i += drawn.Length;
        }

        return boards;
    }
}
