namespace Petalwheel.Server.Requests;

/// <summary>Remembers what has counted, by the random number that the game gives each request which must count once.</summary>
static class Receipts
{
    /// <summary>Longer than any competition; a score that comes later is refused anyway.</summary>
    const int KeptSeconds = 8 * 24 * 3600;

    /// <summary>Makes a change and notes its answer with it. A number that is known gets its first answer again, and changes nothing.</summary>
    public static Reply Once(Database rows, int account, long number, long now, Func<Database, Reply> change)
    {
        if (rows.Run("insert or ignore into counted (pid, number, answered) values (?1, ?2, ?3)", account, number, now) == 0)
            return rows.First("select reply from counted where pid = ?1 and number = ?2", row => row.IsDBNull(0) ? null : Reply.Again(row.GetFieldValue<byte[]>(0)), account, number) ?? Reply.Done;

        var reply = change(rows);
        if (reply != Reply.Done)
            rows.Run("update counted set reply = ?3 where pid = ?1 and number = ?2", account, number, reply.Body.ToArray());

        return reply;
    }

    public static void ForgetOld(Database rows, int account, long now) =>
        rows.Run("delete from counted where pid = ?1 and answered < ?2", account, now - KeptSeconds);
}
