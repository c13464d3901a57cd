using System.Collections.Concurrent;
using System.Text.Json;

namespace Petalwheel.Server.Rankings;

/// <summary>One who stands on a board, and when the score was reached.</summary>
sealed record BoardRow(int Pid, string Name, int Head, int Score, long Reached);

/// <summary>All who stand on a board, in their order.</summary>
sealed class Board(List<BoardRow> rows)
{
    public List<BoardRow> Rows => rows;

    /// <summary>Answers that are the same for all who ask, by the request's name.</summary>
    public ConcurrentDictionary<string, Reply> Replies { get; } = [];

    /// <summary>0 for who is not on it.</summary>
    public int RankOf(int account) => rows.FindIndex(row => row.Pid == account) + 1;
}

/// <summary>Ranks invented and real players together. A run that is over keeps its board for ever.</summary>
sealed class Boards(DataStore data, ServerContent content, ServerClock clock)
{
    /// <summary>Scores that are still on their way count so long after the end, in seconds.</summary>
    public const int Grace = 60;

    const int LongestName = 20, SecondsKept = 10;

    readonly ConcurrentDictionary<int, (long Made, int Change, Board Board)> ready = [];

    /// <summary>How often the scores of a run have changed.</summary>
    readonly ConcurrentDictionary<int, int> changes = [];

    /// <summary>Equal scores are ordered by who reached them first.</summary>
    public async ValueTask<Board> Of(EventRun run, Competition rules)
    {
        var (now, change) = (clock.Now, changes.GetValueOrDefault(run.Id));
        if (ready.TryGetValue(run.Id, out var last) && last.Change == change && now >= last.Made && now < last.Made + SecondsKept)
            return last.Board;

        var board = new Board(now > run.End + Grace ? await Final(run, rules) : data.Read(data => Make(data, run, rules, now)));
        ready[run.Id] = (now, change, board);
        return board;
    }

    /// <summary>A score has changed: the next board is made anew.</summary>
    public void Change(int run) => changes.AddOrUpdate(run, 1, static (_, count) => count + 1);

    /// <summary>Whoever asks first after the end fixes the board, whatever changes later.</summary>
    ValueTask<List<BoardRow>> Final(EventRun run, Competition rules)
    {
        var known = data.Read(data => Known(data, run.Id));
        return known is not null ? new(known) : data.Write(data =>
        {
            if (Known(data, run.Id) is { } meanwhile)
                return meanwhile;

            var rows = Make(data, run, rules, run.End);
            data.Run("insert into board (activity, rows) values (?1, ?2)", run.Id, JsonSerializer.Serialize(rows));
            return rows;
        });
    }

    static List<BoardRow>? Known(Database rows, int run) =>
        rows.First("select rows from board where activity = ?1", row => JsonSerializer.Deserialize<List<BoardRow>>(row.GetString(0)), run);

    List<BoardRow> Make(Database data, EventRun run, Competition rules, long now)
    {
        var isContest = run.Plan.Type == ContestBook.Type;
        var players = isContest ? ContestEntries.Players(data, content.Contest, run, now) : Scores(data, run.Id);
        var likes = isContest ? ContestEntries.Likes(data, run.Id) : [];
        var rivals = Enumerable.Range(0, RivalBook.Rivals).Select(rival => content.Rivals.RowOf(run, rules, rival, now)).Where(rival => rival.Score > 0);
        return [.. players.Concat(rivals).Select(row => row with { Score = row.Score + likes.GetValueOrDefault(row.Pid) })
            .OrderByDescending(row => row.Score).ThenBy(row => row.Reached).ThenBy(row => row.Pid)];
    }

    static List<BoardRow> Scores(Database data, int run) => data.All(
        "select score.pid, nick_name, head_icon, score, reached from score join account on account.pid = score.pid where activity = ?1",
        row => new BoardRow(row.GetInt32(0), NameOf(row.GetInt32(0), row.GetString(1)), row.GetInt32(2), row.GetInt32(3), row.GetInt64(4)), run);

    /// <summary>Others see no more than a name's first letters, and none that steer a text.</summary>
    internal static string NameOf(int pid, string name)
    {
        var letters = new string([.. name.Where(letter => !char.IsControl(letter))]);
        if (letters.Length > LongestName)
            letters = letters[..(char.IsHighSurrogate(letters[LongestName - 1]) ? LongestName - 1 : LongestName)];

        return letters.Trim() == "" ? $"guest_{pid}" : letters;
    }
}
