namespace Petalwheel.Server.Storage;

/// <summary>Brings a database up to date with the numbered scripts beside this file.</summary>
static class Schema
{
    public static int Newest { get; } = CountScripts();

    public static int VersionOf(Database database) => (int)database.Number("pragma user_version");

    public static void Upgrade(Database database)
    {
        var version = VersionOf(database);
        if (version > Newest)
            throw new NewerDatabaseException(version, Newest);

        for (var next = version + 1; next <= Newest; next++)
            database.RunScript($"begin; {Script(next)}; pragma user_version = {next}; commit;");
    }

    static int CountScripts()
    {
        var count = 0;
        while (typeof(Schema).Assembly.GetManifestResourceInfo($"{count + 1}.sql") is not null)
            count++;
        return count;
    }

    static string Script(int number)
    {
        using var script = new StreamReader(typeof(Schema).Assembly.GetManifestResourceStream($"{number}.sql")!);
        return script.ReadToEnd();
    }
}

/// <summary>The data folder was written by a newer server. It is left alone; the game goes on with the device's save.</summary>
public sealed class NewerDatabaseException(int version, int known)
    : Exception($"The server's database has version {version}, this program knows {known}. Start a newer program, or choose another folder with the setting Data.");
