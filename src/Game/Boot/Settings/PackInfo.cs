namespace Petalwheel.Boot;

/// <summary>What goes into the bundles: groups of folders.</summary>
public sealed class PackInfo
{
    public string packName = "";
    public List<BundleGroup> groups = [];
}

public sealed class BundleGroup
{
    public string GroupName = "";

    /// <summary>Under which key the group's bundles are downloaded.</summary>
    public string GroupTag = "";
    public bool BaseGroup;

    /// <summary>The chapter from which on they are fetched in the background, and the one that cannot begin without them; -1 for none.</summary>
    public int preChapter = -1, mustChapter = -1;
    public List<MultiBundleInfo> bundleInfos = [];

    /// <summary>The entry that a file belongs to, whatever the case of its letters.</summary>
    public BundleInfo? GetBundleInfo(string filePath)
    {
        var path = filePath.LastIndexOf('.') is >= 0 and var dot ? filePath[..dot] : filePath;
        foreach (var entry in bundleInfos)
        {
            var found = entry.Multiple
                ? entry.subBundleInfos.Find(part => IsSame(FilePathTools.NormalizePath(part.Path), path))
                : IsSame(entry.Path, path) ? entry : null;
            if (found is not null)
                return found;
        }

        return null;
    }

    public bool IsBaseBundle(string path) => GetBundleInfo(path)?.BaseBundle ?? false;

    public ReleaseMode GetReleaseMode(string path) => GetBundleInfo(path)?.releaseMode ?? ReleaseMode.Common;

    public List<string> GetBundlePaths(GetBundleMethod method) =>
    [
        .. bundleInfos
            .SelectMany(entry => entry.Multiple ? entry.subBundleInfos : [entry])
            .Where(part => method == GetBundleMethod.All || part.BaseBundle)
            .Select(part => part.Path),
    ];

    static bool IsSame(string one, string other) => one.Equals(other, StringComparison.OrdinalIgnoreCase);
}

public enum GetBundleMethod { All, OnlyBase }

/// <summary>What an entry of the packing list names; otherwise its type is the file's ending.</summary>
public enum BaseFileType { Unknown, Folder }

public class BundleInfo
{
    /// <summary>Below the folder of everything that can be packed.</summary>
    public string Path = "";
    public string FileType = "", GroupTag = "";
    public bool BaseBundle;
    public ReleaseMode releaseMode = ReleaseMode.Common;

    public BundleInfo()
    {
    }

    public BundleInfo(string path, string fileType, bool baseBundle, ReleaseMode mode) =>
        (Path, FileType, BaseBundle, releaseMode) = (path, fileType, baseBundle, mode);
}

/// <summary>A folder that becomes one bundle, or one for each folder and file in it.</summary>
public sealed class MultiBundleInfo : BundleInfo
{
    const string LeftOut = "Unused";

    public bool Multiple;
    public List<BundleInfo> subBundleInfos = [];
    [NotSaved] public bool mHasInited, multipleView;

    string FullPath => FilePathTools.GetFullpathRelativeExport(Path);

    public void InitState()
    {
        if (!mHasInited)
            SyncState();

        mHasInited = true;
    }

    public void SyncState() => multipleView = Multiple;

    /// <summary>Lists the folder anew after the entry was switched between one bundle and many.</summary>
    public void UpdateIfChanged()
    {
        if (multipleView == Multiple)
            return;

        if (FileType != "" && !Enum.IsDefined(typeof(BaseFileType), FileType))
            Multiple = false; // a single file has no parts

        SyncState();
        subBundleInfos.Clear();
        ForceUpdate();
    }

    /// <summary>Lists the folder's parts, without those that the filter has already; what is listed joins the filter.</summary>
    public void ForceUpdate(List<string>? filter = null)
    {
        if (!Multiple)
            return;

        foreach (var folder in FilePathTools.GetSubFoldPaths(FullPath).Where(folder => !folder.Contains(LeftOut)))
            Add(FilePathTools.GetShortPathRelativeExport(folder), nameof(BaseFileType.Folder), filter);

        foreach (var file in FilePathTools.GetFilePaths(FullPath))
        {
            var path = FilePathTools.GetShortPathRelativeExport(file);
            var dot = path.LastIndexOf('.');
            if (dot < 0)
                Add(path, nameof(BaseFileType.Unknown), filter);
            else
                Add(path[..dot], path[(dot + 1)..], filter);
        }
    }

    public void RefreshFileType()
    {
        FileType = nameof(BaseFileType.Folder);
        if (!Multiple)
            return;

        foreach (var part in subBundleInfos.Where(part => Directory.Exists(FilePathTools.GetFullpathRelativeExport(part.Path))))
            part.FileType = nameof(BaseFileType.Folder);
    }

    void Add(string path, string fileType, List<string>? filter)
    {
        if (filter?.Contains(path) == true)
            return;

        filter?.Add(path);
        subBundleInfos.Add(new BundleInfo(path, fileType, BaseBundle, releaseMode));
    }
}
