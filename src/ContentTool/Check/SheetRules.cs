using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

/// <summary>Rules over the rows of one table. A table without rows satisfies them all.</summary>
sealed class SheetRules<TRow, TKey>(TableRow<TRow, TKey> table, Findings findings) where TRow : TableRow<TRow, TKey>, new() where TKey : notnull
{
    readonly string file = typeof(TRow).Name["Table".Length..];

    public IReadOnlyList<TRow> Rows { get; } = [.. table.GetAll()];

    public SheetRules<TRow, TKey> Must(string column, string rule, Func<TRow, bool> holds) => Each(row =>
    {
        if (!holds(row))
            findings.Add(file, row.Id, column, rule);
    });

    /// <summary>Each row belongs to one of another table, or to none. What single columns name stands at these columns.</summary>
    public SheetRules<TRow, TKey> Refers<TOther, TOtherKey>(string column, TableRow<TOther, TOtherKey> other, Func<TRow, TOtherKey> id)
        where TOther : TableRow<TOther, TOtherKey>, new() where TOtherKey : notnull => Must(column, $"has no row in {typeof(TOther).Name["Table".Length..]}", row => $"{id(row)}" is "" || other.Get(id(row)) is not null);

    /// <summary>Pictures whose paths the game puts together. Where the cell alone decides, they stand at the column.</summary>
    public SheetRules<TRow, TKey> Shows(string column, Func<TRow, string> path) => Each(row =>
    {
        if (path(row) is { Length: > 0 } picture && !GameLoop.Current.Assets.Has(AssetKind.Sprite, picture))
            findings.Add(file, row.Id, column, $"there is no picture {picture}");
    });

    /// <summary>Rows are found by their place: the first is 1, without gaps.</summary>
    public SheetRules<TRow, TKey> Counts(string column, Func<TRow, int> number)
    {
        for (var i = 0; i < Rows.Count; i++)
        {
            if (number(Rows[i]) != i + 1)
                findings.Add(file, Rows[i].Id, column, $"must be {i + 1}, the place of the row");
        }

        return this;
    }

    /// <summary>Rows that the game asks for by their number.</summary>
    public SheetRules<TRow, TKey> Holds(params ReadOnlySpan<TKey> ids)
    {
        foreach (var id in ids)
        {
            if (Rows.Count > 0 && table.Get(id) is null)
                findings.Add($"{file}.json: row {id} is missing.");
        }

        return this;
    }

    public SheetRules<TRow, TKey> Text(string column, Func<TRow, string> key) => Each(row =>
    {
        if (key(row) != "" && !Texts.Exists(key(row)))
            findings.Add(file, row.Id, column, $"there is no text '{key(row)}'");
    });

    /// <summary>A number that grows from row to row, among those rows that have it.</summary>
    public SheetRules<TRow, TKey> Rises(string column, Func<TRow, int?> number)
    {
        var counted = Rows.Where(row => number(row) is not null).ToList();
        foreach (var (row, next) in counted.Zip(counted.Skip(1)))
        {
            if (number(next) <= number(row))
                findings.Add(file, next.Id, column, $"{number(next)} does not rise above {number(row)}");
        }

        return this;
    }

    /// <summary>Four numbers: the point to look at and the camera's size.</summary>
    public SheetRules<TRow, TKey> Camera(string column, Func<TRow, float[]> values) => Must(column, "must hold four numbers", row => values(row).Length == 4);

    SheetRules<TRow, TKey> Each(Action<TRow> look)
    {
        foreach (var row in Rows)
            look(row);

        return this;
    }
}
