using System.Text.Json;

namespace Petalwheel.Wordplay;

/// <summary>Where the save keeps a level that is left half solved: the story, each event and some kinds of levels have a place of their own.</summary>
public sealed class LevelMemory(Func<string?> read, Action<string> write)
{
    public static LevelMemory OfStory { get; } = new(static () => Save.LevelProgressData, static text => Save.LevelProgressData = text);

    /// <summary>Of the event whose level is played.</summary>
    public static LevelMemory OfEvent { get; } = new(
        static () => Save.ActivityLevelProgressData[LevelManager.CurActivityId.Run],
        static text => Save.ActivityLevelProgressData[LevelManager.CurActivityId.Run] = text);

    /// <summary>Some events keep more than others, and write it themselves.</summary>
    public string Text { get => read() ?? ""; set => write(value); }

    static StorageUserInfo Save => StorageManager.User;

    public SpaciousMainCollectLevelProgress? Read() => Read<SpaciousMainCollectLevelProgress>();

    /// <summary>None when no level was begun. A text that cannot be read counts as none: the level begins anew.</summary>
    public TProgress? Read<TProgress>() where TProgress : class
    {
        try
        {
            return Text is { Length: > 0 } text ? FieldCodec.Read<TProgress>(JsonTree.Parse(text)) : null;
        }
        catch (Exception error) when (error is JsonException or FormatException)
        {
            Log.Warning("A half solved level cannot be read: " + error.Message);
            return null;
        }
    }

    /// <summary>Keeps the level that is played, with the mark of its present form.</summary>
    public void Keep(LevelProgress progress)
    {
        progress.md5 = LevelManager.CurLevelMd5;
        Text = FieldCodec.Write(progress);
    }

    public void Clear() => Text = "";
}
