namespace Petalwheel.Server.Requests;

/// <summary>
/// Remembers what has counted, by the number that the game gives each request which must count once: the time in seconds, and 30 bits of chance.
/// </summary>
static class Receipts
{
    /// <summary>Longer than any competition; a score that comes later is refused anyway.</summary>
    const int KeptSeconds = 8 * 24 * 3600;

    const int BitsOfChance = 30;

    /// <summary>Makes a change and notes its answer with it. A number that is known gets its first answer again, and changes nothing.</summary>
    public static Reply Once(Database rows, int account, long number, Func<Database, Reply> change)
    {
        if (rows.Run("insert or ignore into counted (number, pid) values (?1, ?2)", number, account) == 0)
            return rows.First("select reply from counted where number = ?1 and pid = ?2", row => row.IsDBNull(0) ? null : Reply.Again(row.GetFieldValue<byte[]>(0)), number, account) ?? Reply.Done;

        var reply = change(rows);
        if (reply != Reply.Done)
            rows.Run("update counted set reply = ?3 where number = ?1 and pid = ?2", number, account, reply.Body.ToArray());

        return reply;
    }

    /// <summary>Whether a number is so old that nobody knows any more if it has counted.</summary>
    public static bool IsForgotten(long number, long now) => number != 0 && number < OldestKept(now);

    public static void ForgetOld(Database rows, long now) => rows.Run("delete from counted where number < ?1", OldestKept(now));

    static long OldestKept(long now) => (now - KeptSeconds) << BitsOfChance;
}
