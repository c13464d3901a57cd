namespace Petalwheel.Server.Saves;

/// <summary>Why a document lies among the copies.</summary>
static class CopyReason
{
    public const string Older = "replaced by an older save", OtherDevice = "replaced by another device's save", Restored = "replaced by a restored copy";
    public const string Damaged = "refused: damaged", OtherAccount = "refused: another account's save", Late = "refused: its session had ended";
}

/// <summary>A copy as an operator sees it.</summary>
readonly record struct SaveCopy(int Number, DateTimeOffset Saved, int Version, int Size, string Reason);

/// <summary>Keeps each account's save unchanged. The last one wins, but what might be missed is put aside first.</summary>
static class SaveBook
{
    const int CopiesKept = 10;

    public static PackedText? Current(Database rows, int account) => rows.First("select document, size from save where pid = ?1",
        row => (PackedText?)new PackedText(row.GetFieldValue<byte[]>(0), row.GetInt32(1)), account);

    /// <summary>Answers whether the player has another name or portrait now.</summary>
    public static bool Store(Database rows, int account, Digest device, PackedText document, SaveFacts facts, long now)
    {
        if (ReasonToKeepFormer(rows, account, device, facts) is { } reason)
            KeepFormer(rows, account, reason);

        rows.Run("insert or replace into save (pid, version, device, saved, size, document) values (?1, ?2, ?3, ?4, ?5, ?6)",
            account, facts.Version, device.ToArray(), now, document.Size, document.Bytes);
        MailBox.Delete(rows, account, facts.ReadMails);
        rows.Run("update account set story_level = ?2 where pid = ?1 and story_level <> ?2", account, facts.Level);
        return rows.Run("update account set nick_name = ?2, head_icon = ?3 where pid = ?1 and (nick_name, head_icon) is not (?2, ?3)",
            account, facts.NickName, facts.HeadIcon) == 1;
    }

    static string? ReasonToKeepFormer(Database rows, int account, Digest device, SaveFacts facts) =>
        rows.First("select version, device from save where pid = ?1", row => (Version: row.GetInt32(0), Device: row.GetFieldValue<byte[]>(1)), account) switch
        {
            { Device: null } => null,
            var former when Digest.Of(former.Device) != device => CopyReason.OtherDevice,
            var former when former.Version > facts.Version => CopyReason.Older,
            _ => null,
        };

    static void KeepFormer(Database rows, int account, string reason)
    {
        rows.Run("""
            insert into save_copy (pid, reason, version, device, saved, size, document)
            select pid, ?2, version, device, saved, size, document from save where pid = ?1
            """, account, reason);
        DropOldest(rows, account);
    }

    /// <summary>A client sends a refused save again and again: one copy for each reason is enough.</summary>
    public static void KeepRefused(Database rows, int account, Digest device, PackedText document, int version, string reason, long now)
    {
        rows.Run("delete from save_copy where pid = ?1 and reason = ?2", account, reason);
        rows.Run("insert into save_copy (pid, reason, version, device, saved, size, document) values (?1, ?2, ?3, ?4, ?5, ?6, ?7)",
            account, reason, version, device.ToArray(), now, document.Size, document.Bytes);
        DropOldest(rows, account);
    }

    static void DropOldest(Database rows, int account) => rows.Run(
        "delete from save_copy where pid = ?1 and id not in (select id from save_copy where pid = ?1 order by id desc limit ?2)", account, CopiesKept);

    /// <summary>The newest copy first.</summary>
    public static List<SaveCopy> Copies(Database rows, int account) => rows.All(
        "select id, saved, version, size, reason from save_copy where pid = ?1 order by id desc",
        row => new SaveCopy(row.GetInt32(0), DateTimeOffset.FromUnixTimeSeconds(row.GetInt64(1)), row.GetInt32(2), row.GetInt32(3), row.GetString(4)), account);

    /// <summary>Brings a copy back; false when there is none of this number.</summary>
    public static bool Restore(Database rows, int account, int number, long now)
    {
        var copy = rows.First("select document, size from save_copy where pid = ?1 and id = ?2",
            row => new PackedText(row.GetFieldValue<byte[]>(0), row.GetInt32(1)), account, number);
        if (copy.Bytes is null)
            return false;

        using var document = copy.Unpack();
        Restore(rows, account, document.Utf8, now);
        return true;
    }

    /// <summary>
    /// Lets the player go on in this save. It tells when, for a game takes a server's save only when that is newer or was brought back;
    /// and the sessions end, so that the next request makes the game log in and take it.
    /// </summary>
    public static void Restore(Database rows, int account, ReadOnlySpan<byte> document, long now)
    {
        if (SaveFacts.Read(document) is not { } facts)
            throw new InvalidDataException("This is no whole save, so no game could read it.");

        using var former = Current(rows, account)?.Unpack();
        var restored = PackedText.Pack(SaveEditor.BringBack(document, former is null ? "{}"u8 : former.Utf8, account, now));
        KeepFormer(rows, account, CopyReason.Restored);
        rows.Run("insert or replace into save (pid, version, device, saved, size, document) values (?1, ?2, zeroblob(32), ?3, ?4, ?5)",
            account, facts.Version, now, restored.Size, restored.Bytes);
        rows.Run("delete from session where pid = ?1", account);
    }
}
