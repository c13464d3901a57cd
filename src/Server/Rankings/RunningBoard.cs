namespace Petalwheel.Server.Rankings;

/// <summary>The board of a run that is not over. Between two looks only those players are read again whose score has changed.</summary>
sealed class RunningBoard(DataStore data, BoardSource source)
{
    readonly Lock turn = new();
    readonly HashSet<int> changed = [];
    Board? board;
    long renewed;

    public void Change(int account)
    {
        lock (changed)
            changed.Add(account);
    }

    public BoardPart Look(long now, int first, int length, int account)
    {
        lock (turn)
        {
            Renew(now);
            return board!.Part(first, length, account);
        }
    }

    /// <summary>Where it fails, the next one makes the whole board anew.</summary>
    void Renew(long now)
    {
        int[] players;
        lock (changed)
        {
            players = [.. changed];
            changed.Clear();
        }

        var current = board;
        board = null;
        if (current is null || players.Length > current.Count / 10 || now < renewed || (now >= renewed + source.SecondsKept && source.AllGrow))
        {
            board = data.Read(rows => new Board(source.All(rows, now)));
            renewed = now;
            return;
        }

        if (players.Length > 0)
            data.Read(rows => players.Select(player => source.One(rows, player, now)).OfType<BoardRow>().ToList()).ForEach(current.Put);

        if (now >= renewed + source.SecondsKept)
        {
            foreach (var rival in source.Rivals(now))
                current.Put(rival);
            renewed = now;
        }

        board = current;
    }
}
