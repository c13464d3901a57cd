/*
 * Fills the tables of goods, constants, unlock levels and sounds, and adds the names of goods in
 * two languages. Goods are a table of many rows; the others are single records, whose cells are
 * named by a key from a sheet or by a property of the record's own type.
 */
using System.Globalization;
using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

/// <summary>Goods, constants, unlock levels and sounds.</summary>
static class ConstantTables
{
    public static void Write(string content, TableFiles files, TextCollection texts)
    {
        var goods = SourceSheet.Read(content, "goods").Rows;
        files.Add<TableGoods>(goods.Select(row => new TableCells
        {
            { "Id", row.Int("id") }, { "Name", $"Goods_{row["id"]}" }, { "Icon", row["icon"] }, { "Type", row.Int("type") },
        }));
        foreach (var row in goods)
            texts.Add($"Goods_{row["id"]}", row["EN"], row["CHA"]);

        var ids = new TableCells();
        // Only goods with a key can be named in code; the rest are known by number alone.
        foreach (var row in goods.Where(row => row["keys"] != ""))
            ids.Add(row["keys"], row.Int("id"));

        files.AddRecord<TableGoodsId>(ids);
        files.AddRecord<TableGameConst>(Values(content, "constants"));
        files.AddRecord<TableUnlockConfig>(Values(content, "unlocks"));

        var sounds = new TableCells();
        // The sounds need no sheet: each property's value is its own name, so a new property of
        // TableSound is enough.
        foreach (var sound in typeof(TableSound).GetProperties())
            sounds.Add(sound.Name, sound.Name);

        files.AddRecord<TableSound>(sounds);
    }

    static TableCells Values(string content, string sheet)
    {
        var values = new TableCells();
        foreach (var row in SourceSheet.Read(content, sheet).Rows)
        {
            var text = row["value"];
            // "-2.5" becomes a number wherever the tool runs, thanks to the invariant culture.
            // Spaces, thousands separators and exponents are not allowed, so "1,000" or "1:10:0"
            // stays text.
            var isNumber = double.TryParse(text, NumberStyles.AllowDecimalPoint | NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number);
            values.Add(row["key"], isNumber ? number : text);
        }

        return values;
    }
}
