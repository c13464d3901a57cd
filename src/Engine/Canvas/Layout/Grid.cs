using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>Children in cells of one size, row by row from the upper left on.</summary>
public sealed class Grid : Container
{
    public Vector2 Cell { get; set => Change(ref field, value); } = new(100);

    /// <summary>Between two neighbours, across and upright.</summary>
    public Vector2 Gap { get; set => Change(ref field, value); }

    /// <summary>0 takes as many as there is room for.</summary>
    public int Columns { get; set => Change(ref field, value); }

    /// <summary>How many stand in each row, middle under middle, where the rows differ. Empty where all are equal.</summary>
    public int[] RowCounts { get; set => Change(ref field, value); } = [];

    public override float MeasureWidth()
    {
        var count = CountChildren();
        return Padding.Left + Padding.Right + Length(RowCounts.Length > 0 ? RowCounts.Max() : Columns > 0 ? Math.Min(Columns, count) : count, Cell.X, Gap.X);
    }

    public override float MeasureHeight(float width)
    {
        return Padding.Top + Padding.Bottom + Length(RowsOf(CountChildren(), ColumnsIn(width)), Cell.Y, Gap.Y);
    }

    internal override void Arrange()
    {
        var (count, columns) = (CountChildren(), ColumnsIn(Box.Size.X));
        var top = Padding.Top + (InnerHeight - Length(RowsOf(count, columns), Cell.Y, Gap.Y)) * (1 - Align.Y);
        var (row, column) = (0, 0);
        for (var i = 0; Next(ref i) is { } child; column++)
        {
            if (column == InRow())
                (row, column) = (row + 1, 0);

            var left = Padding.Left + (RowCounts.Length > 0 ? (InnerWidth - Length(InRow(), Cell.X, Gap.X)) / 2 : (InnerWidth - Length(Math.Min(columns, count), Cell.X, Gap.X)) * Align.X);
            child.Fit(Cell);
            child.PutAt(left + column * (Cell.X + Gap.X), top + row * (Cell.Y + Gap.Y));
        }

        int InRow() => row < RowCounts.Length ? RowCounts[row] : columns;
    }

    int RowsOf(int count, int columns) => RowCounts.Length > 0 ? RowCounts.Length : (count + columns - 1) / columns;

    int ColumnsIn(float width) => Columns > 0 ? Columns : Math.Max(1, (int)((width - Padding.Left - Padding.Right + Gap.X + 0.01f) / MathF.Max(1, Cell.X + Gap.X)));

    int CountChildren()
    {
        var count = 0;
        for (var i = 0; Next(ref i) is not null;)
            count++;

        return count;
    }

    static float Length(int cells, float size, float gap) => cells > 0 ? cells * (size + gap) - gap : 0;
}
