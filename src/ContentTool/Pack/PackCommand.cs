/*
 * Packs the content folder into bundles and fills two folders below the target: assets gets every
 * bundle under its version, content gets what lies beside the program. Pack does the work:
 * PackList says which folder an asset's bundle is made of, BundlePacker writes the bundles, and
 * each one is entered under its group in the version info. The early files, the changed settings
 * and the version file follow in that order. Run only calls Pack and prints a summary from the
 * version info it gets back.
 */
using Petalwheel.Boot;
using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

/// <summary>Makes the content as players get it: bundles with their version file, and the few files that the game reads before it has any.</summary>
public static class PackCommand
{
    /// <param name="target">Gets a folder "content" for beside the program, and one "assets" with this version for the content server.</param>
    public static int Run(string content, string target)
    {
        var version = Pack(content, target);
        var bundles = version.assetBundleGroups.Values.SelectMany(group => group.AssetBundles.Values).ToArray();
        Console.WriteLine($"Packed version {version.Version}: {bundles.Length} bundles, {bundles.Sum(bundle => bundle.Size)} KB, into {target}");
        return 0;
    }

    public static AssetBundleVersionInfo Pack(string content, string target)
    {
        using var loop = new GameLoop();
        loop.Assets.Classes.Add(typeof(Table).Assembly);
        loop.Assets.AddFolder(content);
        var settings = AssetBundleConfig.Instance;
        var groups = settings.Packs.SelectMany(pack => pack.groups).ToArray();
        var list = new PackList(groups);
        var published = Path.Combine(target, "assets", settings.AssetVersion);
        var packaged = Path.Combine(target, "content");
        var versionFile = Path.Combine(published, AssetBundleManager.versionFileName);
        // Read before the folder is deleted below, because the comparison at the end needs the old
        // text. It is null when no version file lies there.
        var former = File.Exists(versionFile) ? File.ReadAllText(versionFile) : null;
        // Emptied first, so that bundles of folders that have left the content do not stay behind.
        // Only this AssetVersion's folder goes; its neighbours in assets remain.
        Files.DeleteFolder(published);
        Files.DeleteFolder(packaged);

        // The conditions are copied into new lists: those of the groups are added to them further
        // down, and must not slip into the settings, which are written out as well.
        var version = new AssetBundleVersionInfo
        {
            Version = settings.AssetVersion,
            preloadBundleConditions = [.. settings.preloadBundleConditions],
            mustloadBundleConditions = [.. settings.mustloadBundleConditions],
        };
        // Groups come before bundles, since the loop below gets each group from the version info
        // and adds to it.
        foreach (var group in groups)
            version.Add(group.GroupName, new AssetBundleGroupInfo(group.GroupName, group.BaseGroup));

        foreach (var bundle in new BundlePacker(loop.Assets, list.FolderOf).Pack(published))
        {
            var (entry, group) = list.Find(bundle.Name);
            version.GetGroup(group!.GroupName)!.Add(bundle.Name, new AssetBundleInfo
            {
                releaseMode = entry!.releaseMode,
                AssetBundleName = bundle.Name,
                FileType = nameof(BaseFileType.Folder),
                AssetTag = entry.GroupTag == "" ? group.GroupTag : entry.GroupTag,
                DependenciesBundleNames = [.. bundle.Dependencies],
                HashString = bundle.Md5,
                Size = bundle.Kilobytes,
                BaseBundle = entry.BaseBundle,
            });
            if (settings.CompleteAsset || group.BaseGroup)
                FileUtil.CopyFile(Path.Combine(published, bundle.Name), Path.Combine(packaged, GameConfig.TargetPlatformName, bundle.Name));
        }

        // A chapter below 0 means no condition, while 0 already makes one. This waits for the loop
        // above, as the names come from the bundles entered there.
        foreach (var group in groups)
        {
            var names = version.GetAssetBundlesByGroupName(group.GroupName);
            if (group.preChapter >= 0)
                version.preloadBundleConditions.Add(new DownloadConditionItem { chapterCondition = group.preChapter, bundles = names });

            if (group.mustChapter >= 0)
                version.mustloadBundleConditions.Add(new DownloadConditionItem { chapterCondition = group.mustChapter, bundles = names });
        }

        foreach (var file in Files.ListBelow(content))
        {
            // IsEarly takes a path without '/' for a file at the top, which is early. With
            // backslashes left in, 'Art\x.png' would be copied too.
            var path = Path.GetRelativePath(content, file).Replace('\\', '/');
            if (PackList.IsEarly(path))
                FileUtil.CopyFile(file, Path.Combine(packaged, path));
        }

        (settings.UseAssetBundle, settings.Packs) = (true, []);
        // The settings are changed only now, after their packs have been used. Written after the
        // early files, they replace a copy that lies at the same path.
        Files.Replace(Path.Combine(packaged, AssetBundleConfig.CONFIG_PATH, nameof(AssetBundleConfig) + ".json"), FieldCodec.Write(settings));

        // Last, since a version counts as published once this file is there.
        var text = version + "\n";
        Files.Replace(Path.Combine(packaged, GameConfig.TargetPlatformName, AssetBundleManager.versionFileName), text);
        Files.Replace(versionFile, text);
        // This only warns: the new files are already in place, and the result stays the same.
        if (former is not null && former != text)
            Console.WriteLine($"Version {version.Version} held something else before. Players who have it keep that, so raise AssetVersion if it was published.");

        return version;
    }
}
