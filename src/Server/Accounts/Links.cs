namespace Petalwheel.Server.Accounts;

/// <summary>Which pass opens which account, and on which devices its owner has shown it.</summary>
static class Links
{
    /// <summary>What the game calls accounts that are tied to a pass.</summary>
    public const string Pass = "facebook";

    /// <summary>The account behind a pass; 0 when there is none, or when this device has never proved the pass.</summary>
    public static int AccountOf(Database rows, Digest device, string id) => (int)rows.Number("""
        select pid from link join proof using (type, platform_id) where type = ?1 and platform_id = ?2 and device = ?3
        """, Pass, id, device.ToArray());

    /// <summary>Whether this device has proved a pass that opens no account yet.</summary>
    public static bool IsFree(Database rows, Digest device, string id) => rows.Number("""
        select exists (select 1 from proof left join link using (type, platform_id) where type = ?1 and platform_id = ?2 and device = ?3 and pid is null)
        """, Pass, id, device.ToArray()) == 1;

    /// <summary>Notes the proof, and ties account and pass when both are free. Tells with a code how that ended.</summary>
    public static int Tie(Database rows, int account, Digest device, string id)
    {
        var owner = rows.Number("select pid from link where type = ?1 and platform_id = ?2", Pass, id);
        rows.Run("insert or ignore into proof (device, type, platform_id) values (?1, ?2, ?3)", device.ToArray(), Pass, id);
        if (owner != 0)
            return owner == account ? Code.Done : Code.PassOwnsAnother;

        if (rows.Number("select exists (select 1 from link where type = ?1 and pid = ?2)", Pass, account) == 1)
            return Code.AccountBound;

        Add(rows, account, id);
        return Code.Done;
    }

    public static void Add(Database rows, int account, string id) => rows.Run("insert into link (type, platform_id, pid) values (?1, ?2, ?3)", Pass, id, account);
}
