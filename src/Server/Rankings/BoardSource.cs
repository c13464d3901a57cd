namespace Petalwheel.Server.Rankings;

/// <summary>Tells who stands on the board of a run, invented and real players together.</summary>
sealed class BoardSource(ServerContent content, EventRun run, Competition rules)
{
    const string Scores = "select score.pid, nick_name, head_icon, score, reached from score join account on account.pid = score.pid where activity = ?1";

    /// <summary>In the contest of outfits everyone's likes grow with the time; elsewhere only the invented players go on by themselves.</summary>
    public bool AllGrow { get; } = run.Plan.Type == ContestBook.Type;

    /// <summary>How old a score may be that grows by itself.</summary>
    public int SecondsKept => AllGrow ? 60 : 10;

    public IEnumerable<BoardRow> All(Database rows, long now)
    {
        if (!AllGrow)
            return rows.All(Scores, Read, run.Id).Concat(Rivals(now));

        var likes = ContestEntries.Likes(rows, run.Id);
        return ContestEntries.Players(rows, content.Contest, run, now).Concat(Rivals(now)).Select(row => row with { Score = row.Score + likes.GetValueOrDefault(row.Pid) });
    }

    /// <summary>Null for who is not on the board.</summary>
    public BoardRow? One(Database rows, int player, long now)
    {
        if (!AllGrow)
            return rows.First(Scores + " and score.pid = ?2", Read, run.Id, player);

        var row = RivalBook.IsRival(player) ? Rivals(now).FirstOrDefault(rival => rival.Pid == player) : ContestEntries.Player(rows, content.Contest, run, player, now);
        return row is null ? null : row with { Score = row.Score + ContestEntries.LikesOf(rows, run.Id, player) };
    }

    public IEnumerable<BoardRow> Rivals(long now) =>
        Enumerable.Range(0, RivalBook.Rivals).Select(rival => content.Rivals.RowOf(run, rules, rival, now)).Where(static rival => rival.Score > 0);

    static BoardRow Read(Microsoft.Data.Sqlite.SqliteDataReader row) =>
        new(row.GetInt32(0), PlayerName.ForOthers(row.GetInt32(0), row.GetString(1)), row.GetInt32(2), row.GetInt32(3), row.GetInt64(4));
}
