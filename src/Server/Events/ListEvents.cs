/*
 * Answers with the server's time and the event runs that Calendar.Listed gives for it. The runs
 * are first written as a JSON array into a buffer of their own, which then goes into the reply as
 * a string, so the reader has to parse that string once more.
 */
using System.Buffers;
using System.Text.Json;

namespace Petalwheel.Server.Events;

/// <summary>Tells which events run now and in the coming days.</summary>
sealed class ListEvents(ServerContent content, ServerClock clock) : IHandler
{
    public string Request => "QActivities";

    public ValueTask<Reply> Answer(Call call)
    {
        // One reading serves the choice of runs, their states and the time in the reply, so these
        // agree.
        var now = clock.Now;
        var list = new ArrayBufferWriter<byte>(8192);
        // Leaving this block flushes the writer; until then WrittenSpan may lack the end of the
        // array.
        using (var json = new Utf8JsonWriter(list))
        {
            json.WriteStartArray();
            foreach (var run in Calendar.Listed(content.Events, now))
                Write(json, run, now);
            json.WriteEndArray();
        }
        return new(Reply.With(json =>
        {
            json.WriteNumber("time", now);
            json.WriteString("activities", list.WrittenSpan);
        }, 16384));
    }

    static void Write(Utf8JsonWriter json, EventRun run, long now)
    {
        json.WriteStartObject();
        json.WriteString("activity_id", $"{run.Id}");
        json.WriteNumber("activity_type", run.Plan.Type);
        json.WriteNumber("activity_show_start", run.Start);
        json.WriteNumber("activity_start", run.Start);
        json.WriteNumber("activity_end", run.End);
        json.WriteNumber("activity_show_end", run.ShowEnd);
        json.WriteNumber("activity_state", (int)run.StateAt(now));
        json.WriteEndObject();
    }
}
