namespace Petalwheel.Server.Requests;

/// <summary>Answers to committed changes whose client had hung up before they left.</summary>
static class UnheardReplies
{
    const int KeptSeconds = 7 * 24 * 3600;

    public static int Remember(Database rows, Call call, Reply reply, long now)
    {
        rows.Run("delete from unheard where answered < ?1", now - KeptSeconds);
        return rows.Run("insert into unheard (pid, request, reply, answered) values (?1, ?2, ?3, ?4)",
            call.Account, call.Fingerprint(), reply.Body.ToArray(), now);
    }

    /// <summary>The answer that this request has already had, which is then forgotten: equal requests may be honest.</summary>
    public static Reply? Take(Database rows, Call call)
    {
        if (rows.Number("select exists (select 1 from unheard where pid = ?1)", call.Account) == 0)
            return null;

        var found = rows.First("select id, reply from unheard where pid = ?1 and request = ?2 limit 1",
            row => (Id: row.GetInt64(0), Reply: row.GetFieldValue<byte[]>(1)), call.Account, call.Fingerprint());
        if (found.Reply is null)
            return null;

        rows.Run("delete from unheard where id = ?1", found.Id);
        return Reply.Again(found.Reply);
    }
}
