/*
 * Converts the JSON layout saved by a palette editor into rows of letters on the console: Run
 * reads the file, and Draw gives the first bar the letter A, the second B and so on, on a ground
 * of dots.
 */
namespace Petalwheel.ContentTool;

/// <summary>Turns a picture of the palette editor into bars of letters. The levels give them colours of their own.</summary>
static class PaintedMosaic
{
    public static int Run(string file)
    {
        if (!File.Exists(file))
            throw new InvalidDataException($"There is no file {file}. The palette editor tells where it saves.");

        foreach (var line in Draw(File.ReadAllText(file)))
            Console.WriteLine(line);

        return 0;
    }

    /// <summary>
    /// Parsing and checks run as soon as Draw is called, since only its last step is lazy; a bad
    /// bar therefore throws before Run prints a line.
    /// </summary>
    public static IEnumerable<string> Draw(string painting)
    {
        var layout = JsonTree.Parse(painting);
        var cells = Enumerable.Range(0, layout["row"].Int).Select(_ => Enumerable.Repeat('.', layout["col"].Int).ToArray()).ToArray();
        foreach (var (bar, answer) in layout["answers"].Index())
        {
            if (answer.Text.Split('|') is not [var rowText, var columnText, var direction, var lengthText, _, _])
                throw new InvalidDataException($"'{answer.Text}' is no bar.");

            var (row, column, length) = (int.Parse(rowText), int.Parse(columnText), int.Parse(lengthText));
            if (length < PaletteMaker.LetterMinimum)
                throw new InvalidDataException($"The bar that begins in row {row}, column {column} is too short: it needs {PaletteMaker.LetterMinimum} cells of one colour in a line.");

            // As the first entry, "1|2|V|3|4|4" puts A into column 2, rows 1 to 3. A direction
            // other than V runs across.
            for (var i = 0; i < length; i++)
                cells[direction == "V" ? row + i : row][direction == "V" ? column : column + i] = (char)('A' + bar);
        }

        return cells.Select(static line => new string(line));
    }
}
