/*
 * Answers a client with state 0 and an empty list when its number matches the current edition, and
 * with the complete sheets otherwise. Answer keeps one Edition in current and calls Make when the
 * calendar week differs. Make writes the sheets and gets their number from VersionOf, which
 * recognises them by the SHA-256 digest stored in the database.
 */
using System.Security.Cryptography;

namespace Petalwheel.Server.Events;

/// <summary>Sends the event configuration to clients that hold another version of it.</summary>
sealed class SendSheets(DataStore data, ServerContent content, ServerClock clock) : IHandler
{
    sealed record Edition(long Week, long Version, Reply Whole);

    static readonly Reply unchanged = Reply.With(json =>
    {
        json.WriteNumber("state", 0);
        json.WriteStartArray("info");
        json.WriteEndArray();
    });

    /// <summary>
    /// Replaced as a whole, so a reader without a lock sees a week, version and reply that belong
    /// together.
    /// </summary>
    volatile Edition? current;

    public string Request => "QActivitiesCheck";

    public async ValueTask<Reply> Answer(Call call)
    {
        var held = call.Number("actCreateTime");
        var week = Calendar.WeekOf(clock.Now);
        var edition = current is { } ready && ready.Week == week ? ready : current = await Make(week);
        return held == edition.Version ? unchanged : edition.Whole;
    }

    async ValueTask<Edition> Make(long week)
    {
        var payload = content.Sheets.Write(week);
        var version = await VersionOf(SHA256.HashData(payload));
        var info = ByteList.Of(payload);
        return new Edition(week, version, Reply.With(json =>
        {
            json.WriteNumber("state", version);
            json.WritePropertyName("info");
            json.WriteRawValue(info, skipInputValidation: true);
        }, info.Length + 64));
    }

    /// <summary>Content that has not changed keeps its number, also over a restart.</summary>
    ValueTask<long> VersionOf(byte[] digest) => data.Write(rows =>
    {
        var last = rows.First("select version, digest from sheet_version order by version desc limit 1",
            row => (Version: row.GetInt64(0), Digest: row.GetFieldValue<byte[]>(1)));
        // Only the newest row is compared, so sheets that return to an earlier form get a new
        // number.
        if (last.Digest is not null && last.Digest.AsSpan().SequenceEqual(digest))
            return last.Version;

        // Numbers rise even when the clock was set back: after 1000, a clock at 900 gives 1001 and
        // one at 5000 gives 5000.
        var version = Math.Max(last.Version + 1, clock.GetUtcNow().ToUnixTimeMilliseconds());
        rows.Run("insert into sheet_version (version, digest) values (?1, ?2)", version, digest);
        return version;
    });
}
