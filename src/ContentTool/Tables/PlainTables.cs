/*
 * Copies every sheet in Sources/Tables into the game table whose class has the same name. Write
 * finds the class by reflection and checks the head line against its properties, then the two Read
 * methods turn each cell into the type of its property. A new plain table therefore needs only a
 * class and a sheet, and no code here.
 */
using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

/// <summary>Tables that people write as the game reads them: a sheet for each, named like the table, its head line the table's columns.</summary>
static class PlainTables
{
    public static void Write(string content, TableFiles files)
    {
        var folder = Path.Combine(content, "Sources", "Tables");
        // Ordinal order keeps the sequence of tables the same whatever the culture or file system.
        foreach (var file in Directory.GetFiles(folder, "*.tsv").Order(StringComparer.Ordinal))
        {
            var name = Path.GetFileNameWithoutExtension(file);
            var table = typeof(Table).Assembly.GetType($"{typeof(Table).Namespace}.Table{name}") ?? throw new InvalidDataException($"{file}: there is no class Table{name}.");
            var sheet = SourceSheet.Read(content, Path.Combine("Tables", name));
            var columns = table.GetProperties().Select(static column => column.Name).ToArray();
            // Checked before the rows are read, so a misspelt column is reported with the right
            // names at hand.
            if (sheet.Heads.FirstOrDefault(head => !columns.Contains(head)) is { } unknown)
                throw sheet.NoColumn(unknown, columns);

            files.Add(table, sheet.Rows.Select(row => Read(table, sheet, row)));
        }
    }

    static TableCells Read(Type table, SourceSheet sheet, SourceRow row)
    {
        var cells = new TableCells();
        foreach (var head in sheet.Heads)
            cells.Add(head, Read(table.GetProperty(head)?.PropertyType, row, head));

        return cells;
    }

    /// <summary>
    /// An empty cell becomes 0 or false by way of SourceRow, and 3.5 in an int column throws. Types
    /// other than these three stay text.
    /// </summary>
    static object Read(Type? type, SourceRow row, string head) =>
        type == typeof(int) ? row.Int(head)
        : type == typeof(float) ? row.Number(head)
        : type == typeof(bool) ? row.Bool(head)
        : row[head];
}
