using System.Security.Cryptography;
using Microsoft.Data.Sqlite;

namespace Petalwheel.Server.Accounts;

/// <summary>Knows who asks by the token that came with the login.</summary>
sealed class Sessions(DataStore data, ServerClock clock, bool inline)
{
    const int Minute = 60, Hour = 60 * Minute, Lifetime = 30 * 24 * Hour;

    readonly Recent<Digest, Session> known = new(clock, TimeSpan.FromHours(1));
    readonly Recent<int, AccountLine> lines = new(clock, TimeSpan.FromHours(1));

    /// <summary>In which all requests of an account wait for their turn.</summary>
    public AccountLine LineOf(int account) => lines.GetOrAdd(account, _ => new AccountLine(inline));

    /// <summary>The session of a token, or null when there is none or it has run out.</summary>
    public Session? Find(string token)
    {
        var digest = Digest.Of(token);
        if (known.Find(digest) is not { } session)
        {
            if (data.Read(rows => Load(rows, digest)) is not { } loaded)
                return null;

            session = known.GetOrAdd(digest, _ => loaded);
        }

        return clock.Now - session.Used <= Lifetime ? session : null;
    }

    Session? Load(Database rows, Digest token) => rows.First(
        "select pid, device, read_only, replaced, used from session where digest = ?1",
        row => new Session
        {
            Token = token,
            Account = row.GetInt32(0),
            Device = Digest.Of(row.GetFieldValue<byte[]>(1)),
            IsReadOnly = row.GetBoolean(2),
            IsReplaced = row.GetBoolean(3),
            Used = row.GetInt64(4),
            Checked = clock.Now,
        },
        token.ToArray());

    /// <summary>Tells what the session is worth, asking the database once a minute, and notes once an hour that the player is still there.</summary>
    public async ValueTask<int> Touch(Session session)
    {
        var now = clock.Now;
        if (Math.Abs(now - session.Checked) >= Minute)
        {
            session.Checked = now;
            if (data.Read(rows => CodeOf(rows, session)) == Code.SessionUnknown)
                return Code.SessionUnknown;
        }

        if (Math.Abs(now - session.Used) >= Hour)
        {
            session.Used = now;
            await data.Write(rows =>
            {
                rows.Run("update session set used = ?2 where digest = ?1", session.Token.ToArray(), now);
                return session.IsReadOnly ? 0 : rows.Run("update account set seen = ?2 where pid = ?1", session.Account, now);
            });
        }

        return session.IsReplaced ? Code.SessionReplaced : Code.Done;
    }

    /// <summary>What the session is worth by the database: an operator may have ended it from another process.</summary>
    public static int CodeOf(Database rows, Session session) =>
        rows.First("select replaced from session where digest = ?1", row => (bool?)row.GetBoolean(0), session.Token.ToArray()) switch
        {
            null => Code.SessionUnknown,
            true => Code.SessionReplaced,
            false => Code.Done,
        };

    /// <summary>
    /// Opens an account for a device. Its other sessions are marked, so that whoever still plays in one hears the reason and does not log in again in turn:
    /// also one of the same device may be another computer's, to which the game's folder was copied. Afterwards <see cref="Forget"/> the changed ones.
    /// </summary>
    public (string Token, List<Digest> Changed) Open(Database rows, int account, Digest device, string address, bool readOnly)
    {
        List<Digest> changed = [];
        if (!readOnly)
        {
            rows.Run("delete from session where pid = ?1 and used < ?2", account, clock.Now - Lifetime);
            changed.AddRange(rows.All("delete from session where device = ?1 and (replaced = 1 or read_only = 1) returning digest", ReadToken, device.ToArray()));
            changed.AddRange(rows.All("update session set replaced = 1 where pid = ?1 and read_only = 0 returning digest", ReadToken, account));
        }
        var token = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(32));
        rows.Run("insert into session (digest, pid, device, address, used, read_only) values (?1, ?2, ?3, ?4, ?5, ?6)",
            Digest.Of(token).ToArray(), account, device.ToArray(), address, clock.Now, readOnly);
        return (token, changed);
    }

    /// <summary>Reads these sessions anew when they are used again.</summary>
    public void Forget(params ReadOnlySpan<Digest> tokens)
    {
        foreach (var token in tokens)
            known.Remove(token);
    }

    /// <summary>Ends a session: the next request with it leads to a new login.</summary>
    public async ValueTask End(Session session)
    {
        await data.Write(rows => rows.Run("delete from session where digest = ?1", session.Token.ToArray()));
        Forget(session.Token);
    }

    static Digest ReadToken(SqliteDataReader row) => Digest.Of(row.GetFieldValue<byte[]>(0));
}
