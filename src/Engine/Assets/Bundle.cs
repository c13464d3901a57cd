using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;

namespace Petalwheel.Engine;

/// <summary>
/// An archive with the assets of one folder, or with a single one. Its index tells their paths and which other bundles they need. Nothing in it
/// can reach outside its folder, and one that was damaged on its way is refused as a whole.
/// </summary>
public sealed class Bundle
{
    internal const string IndexName = "index.tsv";
    internal const int SealLength = 64;

    readonly AssetSource assets;
    readonly ZipArchive archive;
    readonly List<(AssetKind Kind, AssetFile File)> files = [];
    readonly Dictionary<string, string> paths = new(StringComparer.OrdinalIgnoreCase);

    Bundle(AssetSource assets, string file, byte[] content)
    {
        this.assets = assets;
        File = file;
        if (!content.AsSpan().EndsWith(Seal(content)))
            throw new InvalidDataException("it is damaged");

        archive = new ZipArchive(new MemoryStream(content, writable: false));
        ReadIndex();
    }

    public string File { get; }

    /// <summary>The path of all that it holds, in lower case.</summary>
    public string Name => Folder.ToLowerInvariant();
    public string Folder { get; private set; } = "";

    /// <summary>The bundles that must be open for all of it to show.</summary>
    public IReadOnlyList<string> Dependencies { get; private set; } = [];

    /// <summary>The asset with this short name.</summary>
    public T? Get<T>(string name) where T : class => PathOf(name) is { } path ? assets.Get<T>(path) : null;

    /// <summary>The path of an asset in the bundle, found by that path or by its short name; of several with one short name the first counts.</summary>
    public string? PathOf(string name) => paths.GetValueOrDefault(name);

    internal IReadOnlyList<(AssetKind Kind, AssetFile File)> Files => files;

    /// <summary>Reads an archive, on any thread. What is no bundle is an <see cref="InvalidDataException"/>.</summary>
    internal static Bundle Read(AssetSource assets, string file) => new(assets, file, System.IO.File.ReadAllBytes(file));

    /// <summary>What the last letters of a whole archive say about all before them.</summary>
    internal static byte[] Seal(ReadOnlySpan<byte> content) =>
        Encoding.ASCII.GetBytes(Convert.ToHexStringLower(SHA256.HashData(content[..Math.Max(0, content.Length - SealLength)])));

    void ReadIndex()
    {
        foreach (var line in new StreamReader(Open(IndexName)).ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            var cells = line.Split('\t');
            switch (cells)
            {
                case ["folder", var folder]:
                    Folder = folder;
                    break;
                case ["needs", .. var others]:
                    Dependencies = others;
                    break;
                case ["asset", var name, var notes]:
                    AddAsset(name, notes);
                    break;
                default:
                    throw new InvalidDataException($"its index has an odd line: {line}");
            }
        }

        if (!File.Replace('\\', '/').EndsWith(Name, StringComparison.Ordinal) || !IsPlain(Folder))
            throw new InvalidDataException($"it says that it holds {Folder}");
    }

    void AddAsset(string name, string notes)
    {
        var ending = Path.GetExtension(name);
        var path = name[..^ending.Length];
        if (!IsPlain(name) || (path != Folder && !path.StartsWith(Folder + "/", StringComparison.Ordinal)) || AssetIndex.KindOf(ending) is not { } kind)
            throw new InvalidDataException($"{name} is no asset of {Folder}");

        paths[path] = path;
        paths.TryAdd(AssetFile.NameOf(path), path);
        files.Add((kind, new AssetFile(path, $"{File}/{name}", () => Open(name)) { PictureNotes = kind == AssetKind.Sprite ? notes : null }));
    }

    /// <summary>Leads nowhere but down.</summary>
    static bool IsPlain(string path) => !path.Contains('\\') && !path.Split('/').Any(static part => part is "" or "." or "..");

    Stream Open(string name)
    {
        var content = new MemoryStream();
        lock (archive)
        {
            using var entry = archive.GetEntry(name)?.Open() ?? throw new InvalidDataException($"{name} is not in {File}");
            entry.CopyTo(content);
        }

        content.Position = 0;
        return content;
    }
}
