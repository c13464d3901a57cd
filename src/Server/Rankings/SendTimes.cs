/*
 * Builds the ranking lists of a run's timed levels, at most three rows a level. Answer finds the
 * run, joins the stored times from PlayersOf with the invented ones from TimedLevel.RivalsAt, and
 * lets Write sort and number them. The lists go as one JSON array into a buffer of their own,
 * which the reply then takes in as raw text.
 */
using System.Buffers;
using System.Text.Json;

namespace Petalwheel.Server.Rankings;

/// <summary>Tells who was fastest in each of the timed levels of a run, or in the one that is asked for.</summary>
sealed class SendTimes(string request, int type, DataStore data, ServerContent content, ServerClock clock) : IHandler
{
    const int Shown = 3;

    public string Request => request;

    public ValueTask<Reply> Answer(Call call)
    {
        if (EventRun.Find(content.Events, type, call.Text("activity_id")) is not { } run)
            return new(Reply.Refused(Code.EventClosed));

        var wanted = call.Number("level");
        // From run.End on the time stands still, so no further rival joins: with an end at 1000
        // and the clock at 1500, one due at 1200 stays out.
        var (now, text) = (Math.Min(clock.Now, run.End), new ArrayBufferWriter<byte>(8192));
        // Has to be disposed before text is read below, since that flushes the last bytes into it.
        using (var json = new Utf8JsonWriter(text))
        {
            json.WriteStartArray();
            foreach (var level in TimedLevel.AllOf(run, content).Where(level => wanted == 0 || level.Id == wanted))
                Write(json, level.Id, PlayersOf(run, level).Concat(level.RivalsAt(now, run, content.Rivals)));

            json.WriteEndArray();
        }

        return new(Reply.With(reply =>
        {
            reply.WritePropertyName("rank_lists");
            reply.WriteRawValue(ByteList.Of(text.WrittenSpan), skipInputValidation: true);
        }, 8192));
    }

    /// <summary>Of equal times the older one counts more.</summary>
    static void Write(Utf8JsonWriter json, int level, IEnumerable<BoardRow> rows)
    {
        json.WriteStartObject();
        json.WriteNumber("level", level);
        json.WriteStartArray("rank_list");
        foreach (var (index, row) in rows.OrderBy(static row => row.Score).ThenBy(static row => row.Reached).ThenBy(static row => row.Pid).Take(Shown).Index())
            BoardText.WriteRow(json, row, index + 1);

        json.WriteEndArray();
        json.WriteEndObject();
    }

    /// <summary>
    /// Three players are enough, as rivals can only push them down; the limit must not fall below
    /// Shown.
    /// </summary>
    List<BoardRow> PlayersOf(EventRun run, TimedLevel level) => data.Read(rows => rows.All(
        """
        select level_time.pid, nick_name, head_icon, time, reached from level_time join account on account.pid = level_time.pid
        where activity = ?1 and level = ?2 order by time, reached limit 3
        """,
        static row => new BoardRow(row.GetInt32(0), PlayerName.ForOthers(row.GetInt32(0), row.GetString(1)), row.GetInt32(2), row.GetInt32(3), row.GetInt64(4)),
        run.Id, level.Id));
}
