namespace Petalwheel.Engine;

/// <summary>Keeps what took long to make, so that the next start is quick. Without a folder it keeps nothing. Safe on any thread.</summary>
public sealed class DiskCache(string? folder)
{
    /// <summary>Room on the disk that is left for what matters more, such as the player's save.</summary>
    const long LeftFree = 100 << 20;
    static readonly TimeSpan keptUnused = TimeSpan.FromDays(30);

    public bool Has(string key) => folder is not null && File.Exists(PathOf(key));

    /// <summary>What was kept, as the reader makes it out; null when there is nothing, or only a damaged file.</summary>
    public T? Find<T>(string key, Func<Stream, T> read) where T : class
    {
        if (!Has(key))
            return null;

        try
        {
            using var file = File.OpenRead(PathOf(key));
            var found = read(file);
            File.SetLastAccessTimeUtc(PathOf(key), DateTime.UtcNow);
            return found;
        }
        catch (Exception error) when (error is IOException or InvalidDataException or OverflowException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    public void Keep(string key, ReadOnlySpan<byte> content)
    {
        if (folder is null)
            return;

        try
        {
            Directory.CreateDirectory(folder);
            if (new DriveInfo(folder).AvailableFreeSpace > content.Length + LeftFree)
                Files.Replace(PathOf(key), content);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException)
        {
            // A full or locked disk only makes the next start slower.
        }
    }

    /// <summary>Throws out what nobody has asked for in a month.</summary>
    public void Tidy()
    {
        if (folder is null || !Directory.Exists(folder))
            return;

        try
        {
            foreach (var file in new DirectoryInfo(folder).EnumerateFiles().Where(static file => DateTime.UtcNow - file.LastAccessTimeUtc > keptUnused))
                file.Delete();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Another copy of the game tidies up at this moment.
        }
    }

    string PathOf(string key) => Path.Combine(folder!, key);
}
