/*
 * Prepares the reading of table rows, so that reflection is needed only once for each column. Of
 * collects the properties of a row class, Make chooses a reader by the property's type, and
 * Reading joins that reader to the setter. Fill then looks up the JSON member and runs the result
 * for one row. A new property type needs a branch in Make.
 */
using System.Reflection;

namespace Petalwheel.Tables;

/// <summary>Fills one property of a row from the JSON member of the same name, by the property's type.</summary>
sealed class Column<TRow>(string name, Action<TRow, JsonTree> fill)
{
    public string Name => name;

    public void Fill(TRow row, JsonTree member) => fill(row, member[name]);

    /// <summary>The columns of a row class in the order of their declaration, the key first.</summary>
    public static Column<TRow>[] Of(Type family)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly;
        // The key is looked up on the given family, because DeclaredOnly leaves inherited
        // properties out of the row class's own list. A family that declares no Id gives no key
        // column.
        var key = family.GetProperty("Id", own);
        // SetMethod also finds private setters, which the row classes use; properties without a
        // setter are left out. Reflection promises no order, so the metadata token restores that
        // of the declaration.
        var others = typeof(TRow).GetProperties(own).Where(property => property.SetMethod is not null).OrderBy(property => property.MetadataToken);
        return [.. (key is null ? others : others.Prepend(key)).Select(Make)];
    }

    /// <summary>
    /// Types are compared exactly, so an enum or a long ends in the exception. That happens while
    /// the columns are being built, before any row is read. Arrays, dictionaries and Goods come
    /// from the cell's text through the parsers of Table.
    /// </summary>
    static Column<TRow> Make(PropertyInfo property) => new(property.Name, property.PropertyType switch
    {
        var type when type == typeof(int) => Reading(property, cell => cell.Int),
        var type when type == typeof(bool) => Reading(property, cell => cell.Bool),
        var type when type == typeof(float) => Reading(property, cell => cell.Float),
        var type when type == typeof(string) => Reading(property, cell => cell.Text),
        var type when type == typeof(int[]) => Reading(property, cell => Table.string2ArrayInt(cell.Text)),
        var type when type == typeof(string[]) => Reading(property, cell => Table.string2ArrayString(cell.Text)),
        var type when type == typeof(float[]) => Reading(property, cell => Table.string2ArrayFloat(cell.Text)),
        var type when type == typeof(Int2) => Reading(property, cell => Table.string2Int2(cell.Text)),
        var type when type == typeof(Dictionary<int, int>) => Reading(property, cell => Table.string2Dic_int_int(cell.Text)),
        var type when type == typeof(Dictionary<string, string>) => Reading(property, cell => Table.string2Dic_string_string(cell.Text)),
        var type when type == typeof(Goods) => Reading(property, cell => Table.string2Triangle_int_int_int(cell.Text)),
        var type when type == typeof(List<Goods>) => Reading(property, cell => Table.string2List_Triangle_int_int_int(cell.Text)),
        var type => throw new NotSupportedException($"{typeof(TRow).Name}.{property.Name}: no cell can be read as {type}."),
    });

    static Action<TRow, JsonTree> Reading<T>(PropertyInfo property, Func<JsonTree, T> read)
    {
        // The delegate is bound once and then called directly for each row. T must be the
        // property's own type, or binding throws.
        var set = property.SetMethod!.CreateDelegate<Action<TRow, T>>();
        return (row, cell) => set(row, read(cell));
    }
}
