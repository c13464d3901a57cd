using System.Collections.Concurrent;

namespace Petalwheel.Server.Storage;

/// <summary>
/// The server's database: many readers that never wait, one writer. With <c>inline</c> everything happens in the calling
/// thread, so that a test has its answer at once.
/// </summary>
sealed class DataStore : IDisposable
{
    readonly string? readingSource;
    readonly Database database;
    readonly Writer? writer;
    readonly ConcurrentBag<Database> readers = [];
    readonly Lock turn = new();
    readonly FileStream? place;

    /// <summary>Does everything in the calling thread.</summary>
    public DataStore(Database database) => this.database = database;

    /// <param name="folder">Where the file stands; null keeps everything in memory.</param>
    /// <param name="mayBeginAnew">Whether a new file may take the place of a damaged one.</param>
    public DataStore(string? folder, bool inline, Action<string>? warn = null, bool mayBeginAnew = true)
    {
        if (folder is null)
        {
            database = new Database("Data Source=:memory:");
            Schema.Upgrade(database);
            return;
        }
        place = Occupy(folder);
        try
        {
            database = DatabaseFile.Open(Path.Combine(folder, "server.db"), warn ?? (_ => { }), mayBeginAnew);
        }
        catch
        {
            place.Dispose();
            throw;
        }

        if (inline)
            return;
        readingSource = DatabaseFile.Source(Path.Combine(folder, "server.db"));
        writer = new Writer(database);
    }

    /// <summary>Two servers would each remember other scores and sessions. The place is free as soon as the first has ended, however that happened.</summary>
    static FileStream Occupy(string folder)
    {
        Directory.CreateDirectory(folder);
        var path = Path.Combine(folder, "server.open");
        try
        {
            return new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException fault) when (File.Exists(path))
        {
            throw new IOException($"Another server runs with the data in {folder}. Stop that one first, or choose another folder with --Data.", fault);
        }
    }

    /// <summary>Looks something up in a state that all answered changes are part of.</summary>
    public T Read<T>(Func<Database, T> look)
    {
        if (writer is null)
            lock (turn)
                return look(database);

        if (!readers.TryTake(out var reader))
            reader = new Database(readingSource!);
        try
        {
            return look(reader);
        }
        finally
        {
            readers.Add(reader);
        }
    }

    /// <summary>Changes something as a whole or not at all. When the task ends, the change is on the disk.</summary>
    public ValueTask<T> Write<T>(Func<Database, T> change) =>
        writer is null ? new ValueTask<T>(WriteHere(change)) : new ValueTask<T>(writer.Run(change));

    T WriteHere<T>(Func<Database, T> change)
    {
        lock (turn)
        {
            database.Run("begin immediate");
            try
            {
                var result = change(database);
                database.Run("commit");
                return result;
            }
            catch
            {
                database.Run("rollback");
                throw;
            }
        }
    }

    public void Dispose()
    {
        while (readers.TryTake(out var reader))
            reader.Dispose();
        database.Dispose();
        place?.Dispose();
    }
}
