namespace Petalwheel.Engine;

/// <summary>A file of the content, wherever it lies.</summary>
/// <param name="Path">With "/" and without ending.</param>
/// <param name="Place">Where it comes from, for messages; with ending.</param>
/// <param name="Open">Gives the content anew each time, on any thread.</param>
public sealed record AssetFile(string Path, string Place, Func<Stream> Open)
{
    /// <summary>The path without folders.</summary>
    public string Name => NameOf(Path);

    /// <summary>How a picture is brought onto the stage, where no table beside the file says it.</summary>
    internal string? PictureNotes { get; init; }

    /// <inheritdoc cref="PictureFile.MeasuredBy"/>
    internal PictureFile? MeasuredBy { get; init; }

    public static string NameOf(string path) => path[(path.LastIndexOf('/') + 1)..];

    public static string FolderOf(string path) => path[..Math.Max(0, path.LastIndexOf('/'))];

    public string ReadText()
    {
        using var reader = new StreamReader(Open());
        return reader.ReadToEnd();
    }
}
