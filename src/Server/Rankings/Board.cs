namespace Petalwheel.Server.Rankings;

/// <summary>One who stands on a board, and when the score was reached.</summary>
sealed record BoardRow(int Pid, string Name, int Head, int Score, long Reached);

/// <summary>Some rows of a board at one moment, and the asking player's own.</summary>
/// <param name="First">The rank of the first of them.</param>
/// <param name="Total">How many stand on the whole board.</param>
/// <param name="OwnRank">0 for who is not on it.</param>
sealed record BoardPart(BoardRow[] Rows, int First, int Total, int OwnRank, BoardRow? Own);

/// <summary>All who stand on a board, in their order: equal scores by who reached them first. A row that changes moves to its new place, the others stay.</summary>
sealed class Board
{
    static readonly Comparer<BoardRow> order = Comparer<BoardRow>.Create(static (one, other) =>
        one.Score != other.Score ? other.Score.CompareTo(one.Score)
        : one.Reached != other.Reached ? one.Reached.CompareTo(other.Reached)
        : one.Pid.CompareTo(other.Pid));

    readonly Dictionary<int, BoardRow> players;
    BoardRow[] rows;

    public Board(IEnumerable<BoardRow> standing)
    {
        rows = [.. standing];
        Array.Sort(rows, order);
        Count = rows.Length;
        players = rows.ToDictionary(static row => row.Pid);
    }

    public int Count { get; private set; }

    public IEnumerable<BoardRow> Rows => rows.Take(Count);

    /// <summary>So many rows from a rank on; fewer where the board ends.</summary>
    public BoardPart Part(int first, int length, int account)
    {
        var start = Math.Clamp(first, 1, Count + 1) - 1;
        var own = players.GetValueOrDefault(account);
        return new(rows.AsSpan(start, Math.Min(length, Count - start)).ToArray(), start + 1, Count, own is null ? 0 : PlaceOf(own) + 1, own);
    }

    /// <summary>Puts a player where the new score belongs.</summary>
    public void Put(BoardRow row)
    {
        if (!players.TryGetValue(row.Pid, out var former) && Count == rows.Length)
            Array.Resize(ref rows, 2 * Count + 16);
        else if (former == row)
            return;

        var (from, to) = (former is null ? Count : PlaceOf(former), PlaceOf(row));
        to = to < 0 ? ~to : to;
        if (to > from)
            Array.Copy(rows, from + 1, rows, from, --to - from);
        else
            Array.Copy(rows, to, rows, to + 1, from - to);

        rows[to] = players[row.Pid] = row;
        Count = players.Count;
    }

    /// <summary>Where a row stands, counted from 0; for one that is not here, the complement of where it would.</summary>
    int PlaceOf(BoardRow row) => Array.BinarySearch(rows, 0, Count, row, order);
}
