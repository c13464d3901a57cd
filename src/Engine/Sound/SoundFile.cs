namespace Petalwheel.Engine;

/// <summary>A sound as it is written: the text of an effect (ending .synth) or of a piece of music (.score).</summary>
/// <param name="Place">Where it comes from, for messages.</param>
public sealed record SoundFile(string Name, string Place, string Text)
{
    public bool IsScore { get; init; } = Place.EndsWith(".score", StringComparison.OrdinalIgnoreCase);

    /// <summary>Finds loose files below a folder by their path without ending.</summary>
    public static Func<string, SoundFile?> Below(string folder) => path =>
        At(Path.Combine(folder, path + ".synth")) ?? At(Path.Combine(folder, path + ".score"));

    static SoundFile? At(string file) => File.Exists(file) ? new(Path.GetFileNameWithoutExtension(file), file, File.ReadAllText(file)) : null;
}
