/*
 * Checks that what table cells refer to exists, using the attributes on the columns instead of
 * rules for single tables. Check goes through the sheets, file by file where a sheet is split, and
 * hands each row to CheckRow. There NamesIn takes a cell apart into single names and Missing tests
 * each against the meanings of its column. A null from Missing means that the thing was found.
 */
using System.Collections.Concurrent;
using System.Reflection;
using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

/// <summary>Whatever a cell names exists. What a column holds stands at the column itself, goods are known by its type: no table needs a line here.</summary>
static class ColumnRules
{
    /// <summary>
    /// Keeps the result of the reflection, so that a type is examined once and not again for each
    /// row.
    /// </summary>
    static readonly ConcurrentDictionary<Type, (PropertyInfo Column, Attribute[] Meanings)[]> columnsByType = new();

    public static void Check(string content, Findings findings)
    {
        foreach (var sheet in Table.All.OfType<ISheet>().Where(static sheet => ColumnsOf(sheet.GetType()).Length > 0))
        {
            var name = NameOf(sheet.GetType());
            // A sheet without a folder of its own, or with an empty one, is checked as a whole.
            if (SplitFiles(Path.Combine(content, TableTool.Folder, name)) is not { Length: > 0 } files)
            {
                Check(name, sheet, findings);
                continue;
            }

            foreach (var file in files)
            {
                // The file must be chosen before the rows are read, since the same sheet object
                // serves all its files.
                sheet.SpecifyFile(file);
                Check($"{name}/{file}", sheet, findings);
            }
        }
    }

    /// <summary>Looks through one row of any sheet.</summary>
    public static void CheckRow(string file, object id, object row, Findings findings)
    {
        foreach (var (column, meanings) in ColumnsOf(row.GetType()))
        {
            foreach (var missing in NamesIn(column.GetValue(row)).SelectMany(name => Missing(name, meanings)).OfType<string>())
                findings.Add(file, id, column.Name, missing);
        }
    }

    /// <summary>
    /// Gives file names without extension, in ordinal order, because the file system promises none
    /// and the findings should come out alike each time.
    /// </summary>
    static string[] SplitFiles(string folder) =>
        Directory.Exists(folder) ? [.. Directory.GetFiles(folder, "*.json").Select(static path => Path.GetFileNameWithoutExtension(path)).Order(StringComparer.Ordinal)] : [];

    static void Check(string file, ISheet sheet, Findings findings)
    {
        // Sheet and rows share one class, so the property found on the sheet can be read from a
        // row.
        var id = sheet.GetType().GetProperty("Id")!;
        foreach (var row in sheet.Rows)
        {
            CheckRow(file, id.GetValue(row)!, row, findings);
            if (row is TableMonopolyShop)
                PrizeRules.CheckGifts(file, id.GetValue(row)!, row, findings);
        }
    }

    /// <summary>
    /// Keeps a column if it carries an attribute from the namespace of TextAttribute, or if it
    /// holds goods, which need no attribute. Other attributes are dropped.
    /// </summary>
    static (PropertyInfo Column, Attribute[] Meanings)[] ColumnsOf(Type row) => columnsByType.GetOrAdd(row, static type =>
        [.. type.GetProperties().Select(static column => (column, column.GetCustomAttributes().Where(static note => note.GetType().Namespace == typeof(TextAttribute).Namespace).ToArray()))
            .Where(static found => found.Item2.Length > 0 || GoodsRules.AreIn(found.column))]);

    /// <summary>An empty text, 0 and what is below it name nothing.</summary>
    static IEnumerable<object> NamesIn(object? cell) => cell switch
    {
        string name => name == "" ? [] : [name],
        int number => number > 0 ? [number] : [],
        Goods goods => [goods],
        Dictionary<int, int> pairs => pairs.Keys.Concat(pairs.Values).SelectMany(static number => NamesIn(number)),
        System.Collections.IEnumerable several => several.Cast<object>().SelectMany(NamesIn),
        _ => [],
    };

    /// <summary>
    /// Goods are judged by their own rule, whatever the column says; other names are tested once
    /// for each meaning.
    /// </summary>
    static IEnumerable<string?> Missing(object name, Attribute[] meanings) => name is Goods goods ? [GoodsRules.Missing(goods)] : meanings.Select(meaning => Missing(name, meaning));

    /// <summary>
    /// A condition is cast to int, so its attribute belongs on columns of numbers only. For
    /// pictures the first missing path is reported, not all of them.
    /// </summary>
    static string? Missing(object name, Attribute meaning) => meaning switch
    {
        TextAttribute when !Texts.Exists($"{name}") => $"there is no text '{name}'",
        ConditionAttribute when !Conditions.Exists((int)name) => $"there is no condition {name}",
        RowAttribute row when !SheetOf(row.Table).Has(name) => $"{NameOf(row.Table)} has no row {(name is string ? $"'{name}'" : name)}",
        PictureAttribute picture when PathsOf(picture, name).FirstOrDefault(static path => !GameLoop.Current.Assets.Has(AssetKind.Sprite, path)) is { } path => $"there is no picture {path}",
        _ => null,
    };

    /// <summary>
    /// The name is put into each pattern: 7 in "Icons/{0}" gives "Icons/7".
    /// </summary>
    static IEnumerable<string> PathsOf(PictureAttribute picture, object name) => picture.Paths.Select(path => string.Format(path, name));

    /// <summary>
    /// Relies on Table having a public static field named like the class without its prefix:
    /// TableDress is looked up as Dress.
    /// </summary>
    static ISheet SheetOf(Type table) => (ISheet)typeof(Table).GetField(NameOf(table))!.GetValue(null)!;

    static string NameOf(Type table) => table.Name["Table".Length..];
}
