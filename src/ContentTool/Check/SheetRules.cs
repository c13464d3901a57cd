using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

/// <summary>Rules over the rows of one table. A table without rows satisfies them all.</summary>
sealed class SheetRules<TRow, TKey>(TableRow<TRow, TKey> table, Findings findings) where TRow : TableRow<TRow, TKey>, new() where TKey : notnull
{
    const int AlwaysHolds = 0, NeverHolds = -1;

    readonly string file = typeof(TRow).Name["Table".Length..];

    public IReadOnlyList<TRow> Rows { get; } = [.. table.GetAll()];

    public SheetRules<TRow, TKey> Must(string column, string rule, Func<TRow, bool> holds) => Each(row =>
    {
        if (!holds(row))
            findings.Add(file, row.Id, column, rule);
    });

    /// <summary>Every id in a column has a row in another table; 0 names none.</summary>
    public SheetRules<TRow, TKey> Refers<TOther>(string column, TableRow<TOther, int> other, Func<TRow, IEnumerable<int>> ids)
        where TOther : TableRow<TOther, int>, new() => Each(row =>
    {
        foreach (var id in ids(row))
        {
            if (id != 0 && other.Get(id) is null)
                findings.Add(file, row.Id, column, $"{typeof(TOther).Name["Table".Length..]} has no row {id}");
        }
    });

    public SheetRules<TRow, TKey> Refers<TOther>(string column, TableRow<TOther, int> other, Func<TRow, int> id)
        where TOther : TableRow<TOther, int>, new() => Refers(column, other, row => [id(row)]);

    public SheetRules<TRow, TKey> Refers<TOther>(string column, TableRow<TOther, string> other, Func<TRow, IEnumerable<string>> ids)
        where TOther : TableRow<TOther, string>, new() => Each(row =>
    {
        foreach (var id in ids(row))
        {
            if (id != "" && other.Get(id) is null)
                findings.Add(file, row.Id, column, $"{typeof(TOther).Name["Table".Length..]} has no row '{id}'");
        }
    });

    public SheetRules<TRow, TKey> Refers<TOther>(string column, TableRow<TOther, string> other, Func<TRow, string> id)
        where TOther : TableRow<TOther, string>, new() => Refers(column, other, row => [id(row)]);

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

    public SheetRules<TRow, TKey> Condition(string column, Func<TRow, int> id) => Each(row =>
    {
        if (id(row) is not (AlwaysHolds or NeverHolds) && !Conditions.Exists(id(row)))
            findings.Add(file, row.Id, column, $"there is no condition {id(row)}");
    });

    /// <summary>A number that grows from row to row.</summary>
    public SheetRules<TRow, TKey> Rises(string column, Func<TRow, int> number)
    {
        for (var i = 1; i < Rows.Count; i++)
        {
            if (number(Rows[i]) <= number(Rows[i - 1]))
                findings.Add(file, Rows[i].Id, column, $"{number(Rows[i])} does not rise above {number(Rows[i - 1])}");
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
