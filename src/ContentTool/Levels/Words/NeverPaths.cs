namespace Petalwheel.ContentTool;

/// <summary>Looks for words that nobody wrote on purpose: letters of a board that lie side by side, read around corners.</summary>
static class NeverPaths
{
    /// <summary>Shorter ones hide in every second board, and nobody sees them around a corner.</summary>
    const int ShortestSeen = 4;

    static readonly (int Row, int Column)[] steps = [(0, 1), (1, 0), (0, -1), (-1, 0)];

    public static bool Exist(Board board, NeverWords never) => Find(board, never) is not null;

    public static string? Find(Board board, NeverWords never)
    {
        var cells = board.Draw();
        for (var row = 0; row < board.Rows; row++)
        {
            for (var column = 0; column < board.Columns; column++)
            {
                if (cells[row, column] != '\0' && Follow(cells, never, row, column, "", -1, turns: 0) is { } found)
                    return found;
            }
        }

        return null;
    }

    /// <summary>A straight line is part of an answer, and those are clean: only a path that turns counts.</summary>
    static string? Follow(char[,] cells, NeverWords never, int row, int column, string read, int direction, int turns)
    {
        var letter = cells[row, column];
        read += letter;
        if (!never.Begins(read))
            return null;
        if (turns > 0 && read.Length >= ShortestSeen && never.Contains(read))
            return read;

        cells[row, column] = '\0';
        string? found = null;
        for (var next = 0; next < steps.Length && found is null; next++)
        {
            var (nextRow, nextColumn) = (row + steps[next].Row, column + steps[next].Column);
            if (nextRow >= 0 && nextRow < cells.GetLength(0) && nextColumn >= 0 && nextColumn < cells.GetLength(1) && cells[nextRow, nextColumn] != '\0')
                found = Follow(cells, never, nextRow, nextColumn, read, next, direction >= 0 && next != direction ? turns + 1 : turns);
        }

        cells[row, column] = letter;
        return found;
    }
}
