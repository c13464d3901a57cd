namespace Petalwheel.ContentTool;

/// <summary>What the tool makes, as text by path below the content folder.</summary>
static class MadeFiles
{
    /// <summary>Those that say something else on the disk, or are not there yet.</summary>
    public static IEnumerable<string> Stale(string content, IReadOnlyDictionary<string, string> files) =>
        files.Where(file => !File.Exists(Path.Combine(content, file.Key)) || File.ReadAllText(Path.Combine(content, file.Key)) != file.Value)
            .Select(static file => file.Key).Order(StringComparer.Ordinal);

    /// <summary>Writes every file whose text has changed, names it, and answers how many there were.</summary>
    public static int Write(string content, IReadOnlyDictionary<string, string> files)
    {
        var written = 0;
        foreach (var path in Stale(content, files))
        {
            Files.Replace(Path.Combine(content, path), files[path]);
            Console.WriteLine(path);
            written++;
        }

        return written;
    }
}
