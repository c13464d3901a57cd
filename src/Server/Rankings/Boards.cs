using System.Text.Json;

namespace Petalwheel.Server.Rankings;

/// <summary>The boards of all runs. One that is over keeps its board for ever.</summary>
sealed class Boards(DataStore data, ServerContent content, ServerClock clock)
{
    /// <summary>Scores that are still on their way count so long after the end, in seconds.</summary>
    public const int Grace = 60;

    readonly Recent<int, RunningBoard> running = new(clock, TimeSpan.FromMinutes(10));
    readonly Recent<int, Board> final = new(clock, TimeSpan.FromMinutes(10));
    readonly SemaphoreSlim turn = new(1);

    /// <summary>The run of this id and its rules; null when it has not begun.</summary>
    public (EventRun Run, Competition Rules)? Find(int type, string id) =>
        content.Rivals.Find(content.Events, type, id) is { } found && found.Run.Start <= clock.Now ? found : null;

    /// <summary>So many rows from a rank on, and the asking player's own.</summary>
    public async ValueTask<BoardPart> Look(EventRun run, Competition rules, int first, int length, int account)
    {
        var now = clock.Now;
        return now > run.End + Grace
            ? (await Final(run, rules)).Part(first, length, account)
            : running.GetOrAdd(run.Id, _ => new RunningBoard(data, new BoardSource(content, run, rules))).Look(now, first, length, account);
    }

    /// <summary>Belongs to each change that counts, which proves that the run goes on. When its board is fixed all the same, the clock was ahead for a while.</summary>
    public void Reopen(Database rows, int run)
    {
        if (rows.Run("delete from board where activity = ?1", run) > 0)
            final.Remove(run);
    }

    /// <summary>A player's score in a run has changed.</summary>
    public void Change(int run, int account)
    {
        if (running.Find(run) is { } board)
            board.Change(account);
    }

    /// <summary>A player has another name or portrait.</summary>
    public void Rename(int account)
    {
        foreach (var board in running.Values)
            board.Change(account);
    }

    /// <summary>Whoever asks first after the end fixes the board, whatever changes later.</summary>
    async ValueTask<Board> Final(EventRun run, Competition rules)
    {
        if (final.Find(run.Id) is { } ready)
            return ready;

        await turn.WaitAsync();
        try
        {
            if (final.Find(run.Id) is { } meanwhile)
                return meanwhile;

            if (data.Read(rows => Known(rows, run.Id)) is not { } board)
            {
                board = data.Read(rows => new Board(new BoardSource(content, run, rules).All(rows, run.End)));
                var text = JsonSerializer.Serialize(board.Rows);
                await data.Write(rows => rows.Run("insert into board (activity, rows) values (?1, ?2)", run.Id, text));
            }

            return final.GetOrAdd(run.Id, _ => board);
        }
        finally
        {
            turn.Release();
        }
    }

    static Board? Known(Database rows, int run) =>
        rows.First("select rows from board where activity = ?1", row => new Board(JsonSerializer.Deserialize<List<BoardRow>>(row.GetString(0))!), run);
}
