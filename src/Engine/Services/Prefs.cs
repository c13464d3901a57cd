using System.Collections.Concurrent;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Petalwheel.Engine;

/// <summary>
/// Small values that outlive the game. They are kept in memory and written beside the frame, soon after a change, in one step; the copy
/// before stays, and takes over when the newest one cannot be read. What cannot be written is tried again until it can. Any thread may read;
/// only the game's own writes.
/// </summary>
public sealed class Prefs
{
    const double SecondsUntilWritten = 0.5, SecondsBetweenTries = 5;
    const string Aside = " > ";

    /// <summary>Texts may be long and full of quotes, as a whole save is: they are written as they are.</summary>
    static readonly JsonSerializerOptions form = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    readonly ConcurrentDictionary<string, object> values = [];
    readonly Lock writing = new();
    readonly string? path;
    double changedAt = double.NaN;
    Task lastWrite = Task.CompletedTask;
    volatile WriteProblem problem;

    /// <summary>Without a path nothing is ever written.</summary>
    public Prefs(string? path = null)
    {
        this.path = path;
        if (path is null || Load(path) || (File.Exists(FormerCopy(path)) && (Load(Draft(path)) || Load(FormerCopy(path)))))
            LostFile = null;
    }

    /// <summary>Why the newest values are not on the disk. Who sets one plays a full disk until the next try.</summary>
    public WriteProblem Problem { get => problem; set => problem = value; }

    /// <summary>The file that they are written to; none when they are not.</summary>
    public string? Location => path;

    /// <summary>Where a file was kept that could not be read and had no good copy, so that everything begins anew.</summary>
    public string? LostFile { get; private set; }

    public int GetInt(string key, int usual = 0) => values.GetValueOrDefault(key) is int number ? number : usual;
    public float GetFloat(string key, float usual = 0) => values.GetValueOrDefault(key) switch { float number => number, int number => number, _ => usual };
    public string GetText(string key, string usual = "") => values.GetValueOrDefault(key) switch { string text => text, Lazy<string> later => later.Value, _ => usual };

    public void SetInt(string key, int value) => Set(key, value);
    public void SetFloat(string key, float value) => Set(key, float.IsFinite(value) ? value : 0f);
    public void SetText(string key, string value) => Set(key, value);

    /// <summary>For a long text that changes often: it is made when it is written to the disk, or asked for.</summary>
    public void SetText(string key, Lazy<string> value) => Set(key, value);

    public bool Has(string key) => values.ContainsKey(key);

    /// <summary>Nobody has set another value since.</summary>
    public bool IsStill(string key, object? value) => value is not null && ReferenceEquals(values.GetValueOrDefault(key), value);

    public void Delete(string key)
    {
        if (values.TryRemove(key, out _))
            MarkChanged();
    }

    public void DeleteAll()
    {
        values.Clear();
        MarkChanged();
    }

    /// <summary>All values go where nobody finds them, until they are taken back by this name.</summary>
    public void PutAside(string name)
    {
        foreach (var (key, value) in values)
        {
            if (!key.Contains(Aside) && values.TryRemove(key, out _))
                values[name + Aside + key] = value;
        }

        MarkChanged();
    }

    /// <summary>What has been written anew since then counts.</summary>
    public void TakeBack(string name)
    {
        var place = name + Aside;
        foreach (var (key, value) in values)
        {
            if (key.StartsWith(place, StringComparison.Ordinal) && values.TryRemove(key, out _))
                values.TryAdd(key[place.Length..], value);
        }

        MarkChanged();
    }

    /// <summary>Writes what has changed when it is time; called every frame with the real seconds.</summary>
    public void Keep(double now)
    {
        if (double.IsPositiveInfinity(changedAt) || (double.IsNaN(changedAt) && problem != WriteProblem.None && lastWrite.IsCompleted))
            changedAt = now;

        if (now - changedAt >= (problem == WriteProblem.None ? SecondsUntilWritten : SecondsBetweenTries))
            BeginWrite();
    }

    /// <summary>Writes what has changed without the usual delay, but still beside the frame.</summary>
    public void Hurry()
    {
        if (!double.IsNaN(changedAt) || problem != WriteProblem.None)
            BeginWrite();
    }

    /// <summary>Writes now and waits until it is done.</summary>
    public void Flush()
    {
        Hurry();
        lastWrite.Wait();
    }

    static string FormerCopy(string path) => path + ".old";

    /// <summary>Where the newest values are written first. They are still there when the program ends just before it puts them in their place.</summary>
    static string Draft(string path) => path + ".new";

    void Set(string key, object value)
    {
        if (values.TryGetValue(key, out var old) && old.Equals(value))
            return;

        values[key] = value;
        MarkChanged();
    }

    void MarkChanged()
    {
        if (double.IsNaN(changedAt))
            changedAt = double.PositiveInfinity;
    }

    void BeginWrite()
    {
        changedAt = double.NaN;
        if (path is null)
            return;

        var snapshot = values.ToDictionary(static pair => pair.Key, static pair => pair.Value is Lazy<string> later ? later.Value : pair.Value);
        lastWrite = lastWrite.ContinueWith(_ => Write(snapshot), TaskScheduler.Default);
    }

    void Write(Dictionary<string, object> snapshot)
    {
        lock (writing)
        {
            try
            {
                Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path!))!);
                var draft = Draft(path!);
                using (var file = File.Create(draft))
                {
                    JsonSerializer.Serialize(file, snapshot, form);
                    file.Flush(flushToDisk: true);
                }

                if (File.Exists(path))
                    File.Move(path, FormerCopy(path), overwrite: true);

                File.Move(draft, path!, overwrite: true);
                problem = WriteProblem.None;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                if (problem == WriteProblem.None)
                    Log.Error($"The settings could not be written to {path}: {error.Message}");

                problem = IsDiskFull(error) ? WriteProblem.DiskFull : WriteProblem.Refused;
            }
        }
    }

    static bool IsDiskFull(Exception error)
    {
        const int unix = 28, windows = unchecked((int)0x80070070);
        return error is IOException { HResult: unix or windows };
    }

    /// <summary>False when there is nothing that can be read; a damaged file is set aside, never overwritten.</summary>
    bool Load(string from)
    {
        if (!File.Exists(from))
            return false;

        try
        {
            foreach (var (key, value) in JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(File.ReadAllText(from)) ?? [])
            {
                values[key] = value.ValueKind switch
                {
                    JsonValueKind.String => value.GetString()!,
                    JsonValueKind.Number when value.TryGetInt32(out var whole) && !value.GetRawText().Contains('.') => whole,
                    _ => value.GetSingle(),
                };
            }

            return true;
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or FormatException or IOException or UnauthorizedAccessException)
        {
            var kept = SetAside(from);
            LostFile ??= kept;
            Log.Warning($"{from} cannot be read and is kept as {Path.GetFileName(kept)}: {error.Message}");
            values.Clear();
            return false;
        }
    }

    /// <summary>Where nothing can be written the file stays as it is.</summary>
    static string SetAside(string file)
    {
        var aside = $"{file}.damaged-{DateTime.UtcNow:yyyyMMddHHmmssfff}";
        try
        {
            File.Move(file, aside);
            return aside;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return file;
        }
    }
}

/// <summary>What keeps a file from being written.</summary>
public enum WriteProblem { None, DiskFull, Refused }
