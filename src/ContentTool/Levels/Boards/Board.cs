namespace Petalwheel.ContentTool;

/// <summary>Where an answer stands. An alone word crosses no other: it is a little extra that pays coins.</summary>
public readonly record struct Placement(int Row, int Column, bool IsAcross, bool IsAlone, string Word)
{
    public (int Row, int Column) this[int letter] => IsAcross ? (Row, Column + letter) : (Row + letter, Column);

    public static Placement Parse(string text)
    {
        if (text.Split('|') is [var row, var column, ("H" or "V" or "HA" or "VA") and var direction, { Length: > 0 } word]
            && byte.TryParse(row, out var firstRow) && byte.TryParse(column, out var firstColumn))
            return new(firstRow, firstColumn, direction[0] == 'H', direction.Length == 2, word);

        throw new InvalidDataException($"'{text}' places no word; '0|2|H|CAT' would.");
    }

    public override string ToString() => $"{Row}|{Column}|{(IsAcross ? "H" : "V")}{(IsAlone ? "A" : "")}|{Word}";
}

/// <summary>A letter wheel and the answers it spells, crossing on a board.</summary>
public sealed record Board(string Wheel, int Rows, int Columns, IReadOnlyList<Placement> Answers)
{
    /// <summary>The letters by row and column; '\0' where there is no cell.</summary>
    public char[,] Draw()
    {
        var cells = new char[Rows, Columns];
        foreach (var answer in Answers)
        {
            for (var i = 0; i < answer.Word.Length; i++)
            {
                var (row, column) = answer[i];
                if (row < Rows && column < Columns)
                    cells[row, column] = answer.Word[i];
            }
        }

        return cells;
    }

    public string ToLines()
    {
        var cells = Draw();
        return string.Join('\n', Enumerable.Range(0, Rows).Select(row =>
            string.Concat(Enumerable.Range(0, Columns).Select(column => cells[row, column] == '\0' ? '.' : cells[row, column]))));
    }

    /// <summary>Reads a drawn board: every run of two or more letters is an answer, in reading order. Alone words cross nothing.</summary>
    public static Board FromLines(string wheel, IReadOnlyList<string> lines)
    {
        var columns = lines.Max(line => line.Length);
        char At(int row, int column) => row >= 0 && row < lines.Count && column >= 0 && column < lines[row].Length ? lines[row][column] : '.';

        var answers = new List<Placement>();
        for (var row = 0; row < lines.Count; row++)
        {
            for (var column = 0; column < columns; column++)
            {
                foreach (var isAcross in (bool[])[true, false])
                {
                    var (down, right) = isAcross ? (0, 1) : (1, 0);
                    if (At(row, column) == '.' || At(row - down, column - right) != '.' || At(row + down, column + right) == '.')
                        continue;

                    var word = string.Concat(Enumerable.Range(0, lines.Count + columns).Select(i => At(row + i * down, column + i * right)).TakeWhile(letter => letter != '.'));
                    var isAlone = Enumerable.Range(0, word.Length).All(i => At(row + i * down - right, column + i * right - down) == '.' && At(row + i * down + right, column + i * right + down) == '.');
                    answers.Add(new(row, column, isAcross, isAlone, word));
                }
            }
        }

        return new(wheel, lines.Count, columns, answers);
    }
}
