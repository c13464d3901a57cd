using System.Collections.Concurrent;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Petalwheel.Engine;

/// <summary>
/// Small values that outlive the game. They are kept in memory and written beside the frame, soon after a change, in one step; the copy
/// before stays, and takes over when the newest one cannot be read. Any thread may read; only the game's own writes.
/// </summary>
public sealed class Prefs
{
    const double SecondsUntilWritten = 0.5;

    /// <summary>Texts may be long and full of quotes, as a whole save is: they are written as they are.</summary>
    static readonly JsonSerializerOptions form = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    readonly ConcurrentDictionary<string, object> values = [];
    readonly Lock writing = new();
    readonly string? path;
    double changedAt = double.NaN;
    Task lastWrite = Task.CompletedTask;

    /// <summary>Without a path nothing is ever written.</summary>
    public Prefs(string? path = null)
    {
        this.path = path;
        if (path is not null && !Load(path))
            Load(FormerCopy(path));
    }

    public int GetInt(string key, int usual = 0) => values.GetValueOrDefault(key) is int number ? number : usual;
    public float GetFloat(string key, float usual = 0) => values.GetValueOrDefault(key) switch { float number => number, int number => number, _ => usual };
    public string GetText(string key, string usual = "") => values.GetValueOrDefault(key) as string ?? usual;

    public void SetInt(string key, int value) => Set(key, value);
    public void SetFloat(string key, float value) => Set(key, float.IsFinite(value) ? value : 0f);
    public void SetText(string key, string value) => Set(key, value);

    public bool Has(string key) => values.ContainsKey(key);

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

    /// <summary>Writes what has changed when it is time; called every frame with the real seconds.</summary>
    public void Keep(double now)
    {
        if (double.IsPositiveInfinity(changedAt))
            changedAt = now;

        if (now - changedAt >= SecondsUntilWritten)
            BeginWrite();
    }

    /// <summary>Writes what has changed without the usual delay, but still beside the frame.</summary>
    public void Hurry()
    {
        if (!double.IsNaN(changedAt))
            BeginWrite();
    }

    /// <summary>Writes now and waits until it is done.</summary>
    public void Flush()
    {
        Hurry();
        lastWrite.Wait();
    }

    static string FormerCopy(string path) => path + ".old";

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

        var snapshot = new Dictionary<string, object>(values);
        lastWrite = lastWrite.ContinueWith(_ => Write(snapshot), TaskScheduler.Default);
    }

    void Write(Dictionary<string, object> snapshot)
    {
        lock (writing)
        {
            try
            {
                Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path!))!);
                var draft = path + ".new";
                using (var file = File.Create(draft))
                {
                    JsonSerializer.Serialize(file, snapshot, form);
                    file.Flush(flushToDisk: true);
                }

                if (File.Exists(path))
                    File.Move(path, FormerCopy(path), overwrite: true);

                File.Move(draft, path!, overwrite: true);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Log.Error($"The settings could not be written to {path}: {error.Message}");
            }
        }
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
            var aside = $"{from}.damaged-{DateTime.UtcNow:yyyyMMddHHmmssfff}";
            File.Move(from, aside);
            Log.Warning($"{from} cannot be read and was set aside as {Path.GetFileName(aside)}: {error.Message}");
            values.Clear();
            return false;
        }
    }
}
