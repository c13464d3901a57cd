using System.Net;

namespace Petalwheel.Server.Accounts;

/// <summary>Who plays, and on which device.</summary>
sealed class AccountBook(ServerClock clock)
{
    const int Day = 24 * 3600;
    const int NewAccountsPerHour = 20;

    readonly Allowance<IPAddress> newcomers = new(clock, NewAccountsPerHour, 3600 / NewAccountsPerHour);

    /// <summary>The device's own account, made at its first login; null when its address has made too many.</summary>
    public int? OfDevice(Database rows, Digest device, string region, IPAddress? address)
    {
        var account = (int)rows.Number("select pid from device where digest = ?1", device.ToArray());
        if (account != 0)
            return account;
        if (Make(rows, region, address) is not { } made)
            return null;

        rows.Run("insert into device (digest, pid) values (?1, ?2)", device.ToArray(), made);
        return made;
    }

    /// <summary>An account that no device opens by itself; null when the address has made too many.</summary>
    public int? Make(Database rows, string region, IPAddress? address)
    {
        if (Household.Of(address) is { } household && !newcomers.Take(household))
            return null;

        rows.Run("insert into account (created, region, seen) values (?1, ?2, ?1)", clock.Now, region);
        return (int)rows.Number("select last_insert_rowid()");
    }

    public static bool Exists(Database rows, int account) =>
        rows.Number("select exists (select 1 from account where pid = ?1)", account) == 1;

    public static bool IsBlocked(Database rows, int account) =>
        rows.Number("select blocked from account where pid = ?1", account) == 1;

    /// <summary>Notes that the player is here, and how long they were away.</summary>
    public void Welcome(Database rows, int account)
    {
        var now = clock.Now;
        rows.Run("update account set returned = ?2, days_away = (?2 - seen) / ?3 where pid = ?1 and ?2 - seen >= ?3", account, now, Day);
        rows.Run("update account set seen = ?2 where pid = ?1", account, now);
        Receipts.ForgetOld(rows, now);
    }
}
