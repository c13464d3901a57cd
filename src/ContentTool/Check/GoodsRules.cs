using System.Reflection;
using Petalwheel.Events;
using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

/// <summary>Whatever a table gives or takes exists: the goods, and the thing that the third number names.</summary>
static class GoodsRules
{
    /// <summary>A challenge's arguments, the ways of a story and places on a page only look like goods.</summary>
    public static bool AreIn(PropertyInfo column) =>
        (column.PropertyType == typeof(Goods) || column.PropertyType == typeof(List<Goods>))
        && column.Name is not (nameof(TableChallengeLib.Args) or nameof(TableChoice.SelectBtnData) or nameof(GMTableTimeLimitedLvl.RectPos));

    /// <summary>What is wrong with them, if anything.</summary>
    public static string? Missing(Goods goods)
    {
        var (kind, thing, ids) = (goods.Kind, goods.Item, Table.GoodsId);
        return kind <= 0 ? null
            : goods.Count == 0 ? $"does not say how many of {kind}"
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
