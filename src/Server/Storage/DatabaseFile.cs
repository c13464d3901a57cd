using Microsoft.Data.Sqlite;

namespace Petalwheel.Server.Storage;

/// <summary>Opens the database file, whatever state it was left in.</summary>
static class DatabaseFile
{
    const int ReadOnly = 8, DiskError = 10, Corrupt = 11, Full = 13, CannotOpen = 14, NotADatabase = 26;
    const long QuicklyChecked = 64 << 20;

    public static string Source(string path) =>
        new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString();

    /// <summary>A damaged file is set aside, never deleted, and a new one begun; or the server does not start.</summary>
    public static Database Open(string path, Action<string> warn, bool mayBeginAnew)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        try
        {
            return OpenSound(path);
        }
        catch (SqliteException fault) when (!mayBeginAnew)
        {
            throw new IOException($"{path} cannot be opened ({fault.Message}).{Advice(fault)}", fault);
        }
        catch (SqliteException fault) when (IsDamage(fault))
        {
            warn($"{path} is damaged ({fault.Message}). It is kept as {SetAside(path)}; a new one begins.");
            return OpenSound(path);
        }
    }

    /// <summary>What an operator can do about it, as a sentence after the message; empty where only a developer can help.</summary>
    public static string Advice(SqliteException fault) => fault.SqliteErrorCode switch
    {
        Corrupt or NotADatabase => " Bring back a backup, or save what can still be read; docs/server.md tells how.",
        ReadOnly or CannotOpen => " Let the user who runs this program write to it and its folder.",
        DiskError or Full => " Make room on the disk.",
        _ => "",
    };

    static bool IsDamage(SqliteException fault) => fault.SqliteErrorCode is Corrupt or NotADatabase;

    /// <summary>For an operator's commands, beside a server that may be running: nothing is checked, set aside or upgraded.</summary>
    public static Database OpenAsItIs(string path)
    {
        var database = new Database(Source(path));
        if (Schema.VersionOf(database) is var version && version == Schema.Newest)
            return database;

        database.Dispose();
        throw new IOException($"{path} has version {version}, this program knows {Schema.Newest}. Use the program of the server that runs on it, or start this one's server first.");
    }

    static Database OpenSound(string path)
    {
        // To SQLite that is a good one in which nobody is yet.
        if (new FileInfo(path) is { Exists: true, Length: 0 })
            throw new SqliteException("it is empty; delete it to begin with nobody", NotADatabase);

        var database = new Database(Source(path));
        try
        {
            database.RunScript("pragma journal_mode = wal; pragma synchronous = full;");
            if (new FileInfo(path).Length < QuicklyChecked && database.First("pragma quick_check(1)", row => row.GetString(0)) is var verdict and not "ok")
                throw new SqliteException(verdict, Corrupt);
            KeepCopy(database, path);
            Schema.Upgrade(database);
            return database;
        }
        catch
        {
            database.Dispose();
            throw;
        }
    }

    static void KeepCopy(Database database, string path)
    {
        var version = Schema.VersionOf(database);
        if (version == 0 || version >= Schema.Newest)
            return;
        database.RunScript("pragma wal_checkpoint(truncate)");
        File.Copy(path, $"{path}.before-{Schema.Newest}", overwrite: true);
    }

    static string SetAside(string path)
    {
        var kept = $"{path}.damaged-{DateTime.UtcNow:yyyyMMdd-HHmmss}";
        foreach (var part in (string[])["", "-wal", "-shm"])
            if (File.Exists(path + part))
                File.Move(path + part, kept + part, overwrite: true);
        return kept;
    }
}
