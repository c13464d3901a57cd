namespace Petalwheel.Engine;

/// <summary>
/// Keeps a folder for one copy of the program, since two would write over each other's files. Whoever comes second knocks, so that the first can
/// show itself, and goes away. The place is free as soon as the first has ended, however that happened.
/// </summary>
public sealed class OnlyCopy : IDisposable
{
    const string Name = "open";
    const int BetweenTries = 100;

    /// <summary>One knock in so many tries: the first copy may have come only just now, and not listen yet.</summary>
    const int TriesToAKnock = 10;

    readonly FileStream? place;
    readonly FileSystemWatcher? ear;

    OnlyCopy(FileStream? place = null, FileSystemWatcher? ear = null)
    {
        (this.place, this.ear) = (place, ear);
        ear?.Changed += (_, _) => Knocked?.Invoke();
    }

    /// <summary>Somebody has started the program again. Told on another thread.</summary>
    public event Action? Knocked;

    /// <summary>Somebody who knocks will be heard.</summary>
    public bool CanHear => ear is not null;

    /// <summary>None when another copy has the folder and does not end within this time. Where nothing can be written nothing can be lost either: everybody may enter.</summary>
    public static OnlyCopy? Enter(string folder, TimeSpan patience)
    {
        var path = Path.Combine(folder, Name);
        var end = DateTime.UtcNow + patience;
        for (var tries = 0; ; tries++, Thread.Sleep(BetweenTries))
        {
            try
            {
                Directory.CreateDirectory(folder);
                var place = new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
                return new OnlyCopy(place, ListenAt(folder));
            }
            catch (IOException error) when (IsTaken(error))
            {
                if (tries % TriesToAKnock == 0)
                    File.SetLastWriteTimeUtc(path, DateTime.UtcNow);

                if (DateTime.UtcNow > end)
                    return null;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                return new OnlyCopy();
            }
        }
    }

    public void Dispose()
    {
        ear?.Dispose();
        place?.Dispose();
    }

    /// <summary>Not every system has an ear to spare.</summary>
    static FileSystemWatcher? ListenAt(string folder)
    {
        try
        {
            return new FileSystemWatcher(folder, Name) { NotifyFilter = NotifyFilters.LastWrite, EnableRaisingEvents = true };
        }
        catch (IOException)
        {
            return null;
        }
    }

    static bool IsTaken(IOException error)
    {
        const int linux = 11, mac = 35, windows = unchecked((int)0x80070020);
        return error.HResult is linux or mac or windows;
    }
}
