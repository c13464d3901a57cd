using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using Petalwheel.Events;
using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

/// <summary>Whatever a table gives or takes exists: the goods, and the thing that the third number names. It looks at every column of every table.</summary>
static class GoodsRules
{
    static readonly ConcurrentDictionary<Type, PropertyInfo[]> columnsByType = new();

    public static void Check(Findings findings)
    {
        foreach (var table in Table.All)
        {
            if (table.GetType().GetMethod("GetAll") is not { } rows)
                continue;

            foreach (var row in (IEnumerable)rows.Invoke(table, null)!)
                CheckRow(table.GetType().Name["Table".Length..], row.GetType().GetProperty("Id")!.GetValue(row)!, row, findings);
        }
    }

    /// <summary>Looks through one row of any sheet.</summary>
    public static void CheckRow(string file, object id, object row, Findings findings)
    {
        foreach (var column in columnsByType.GetOrAdd(row.GetType(), static type => [.. type.GetProperties().Where(HoldsGoods)]))
        {
            foreach (var missing in GoodsIn(column.GetValue(row)).Select(Missing).OfType<string>())
                findings.Add(file, id, column.Name, missing);
        }
    }

    /// <summary>A challenge's arguments, the ways of a story and places on a page only look like goods.</summary>
    static bool HoldsGoods(PropertyInfo column) =>
        (column.PropertyType == typeof(Goods) || column.PropertyType == typeof(List<Goods>))
        && column.Name is not (nameof(TableChallengeLib.Args) or nameof(TableChoice.SelectBtnData) or nameof(GMTableTimeLimitedLvl.RectPos));

    static IEnumerable<Goods> GoodsIn(object? cell) =>
        cell as List<Goods> ?? (cell is Goods one ? [one] : []);

    static string? Missing(Goods goods)
    {
        var (kind, thing, ids) = (goods.Kind, goods.Item, Table.GoodsId);
        return kind <= 0 ? null
            : Table.Goods.Get(kind) is null ? $"Goods has no row {kind}"
            : kind == ids.Skin ? In(Table.MapSkin, thing)
            : kind == ids.Gift ? In(Table.Gift, thing)
            : kind == ids.Profile ? In(Table.Head, thing)
            : kind == ids.PaidCutScene ? In(Table.PaidCutSceneConfig, thing)
            : kind == ids.Avatar ? Player.UserInfo.IsWallpaper(thing) ? In(Table.DressWallpaper, thing) : In(Table.Dress, thing)
            : null;
    }

    /// <summary>A table that has no rows yet misses none.</summary>
    static string? In<TRow>(TableRow<TRow, int> table, int id) where TRow : TableRow<TRow, int>, new() =>
        table.Count() == 0 || table.Get(id) is not null ? null : $"{typeof(TRow).Name["Table".Length..]} has no row {id}";
}
