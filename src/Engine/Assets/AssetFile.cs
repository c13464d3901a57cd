namespace Petalwheel.Engine;

/// <summary>A file of the content, wherever it lies.</summary>
/// <param name="Path">With "/" and without ending.</param>
/// <param name="Place">Where it comes from, for messages.</param>
/// <param name="Open">Gives the content anew each time, on any thread.</param>
public sealed record AssetFile(string Path, string Ending, string Place, Func<Stream> Open)
{
    /// <summary>The path without folders.</summary>
    public string Name => Path[(Path.LastIndexOf('/') + 1)..];

    public string ReadText()
    {
        using var reader = new StreamReader(Open());
        return reader.ReadToEnd();
    }
}
