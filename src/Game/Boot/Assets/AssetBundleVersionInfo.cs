using System.Globalization;
using System.Text.Json;

namespace Petalwheel.Boot;

/// <summary>What "Version.txt" says: every bundle of one version of the assets. Where two entries fit, the earlier one counts.</summary>
public sealed class AssetBundleVersionInfo
{
    const int IndexOfUnnumbered = 100;

    public string Version = "";
    public Dictionary<string, AssetBundleGroupInfo> assetBundleGroups = [];
    public List<DownloadConditionItem>? preloadBundleConditions, mustloadBundleConditions;

    /// <summary>None for an empty text, and for one that is no version file as a whole.</summary>
    public static AssetBundleVersionInfo? Parse(string? text)
    {
        if (string.IsNullOrWhiteSpace(text))
            return null;

        try
        {
            var version = new AssetBundleVersionInfo();
            FieldCodec.Fill(version, JsonTree.Parse(text));
            if (version.FindFault() is not { } fault)
                return version;

            Log.Error("The version file is damaged: " + fault);
        }
        catch (Exception error) when (error is JsonException or FormatException)
        {
            Log.Error("The version file is damaged: " + error.Message);
        }

        return null;
    }

    public override string ToString() => FieldCodec.Write(this);

    public List<string> GetAllBundles() => [.. assetBundleGroups.Values.SelectMany(group => group.AssetBundles.Keys)];

    public AssetBundleInfo GetAssetBundleInfo(string bundleName)
    {
        foreach (var group in assetBundleGroups.Values)
        {
            if (group.AssetBundles.TryGetValue(bundleName, out var bundle))
                return bundle;
        }

        return AssetBundleInfo.Empty;
    }

    /// <summary>The bundle that holds an asset: it is named like the asset's folder, or one above it, or like the asset itself.</summary>
    public AssetBundleInfo GuessBundleByAssetName(ReadOnlySpan<char> assetPath)
    {
        foreach (var group in assetBundleGroups.Values)
        {
            if (FindFirst(group.AssetBundles, assetPath) is { } name)
                return group.AssetBundles[name];
        }

        return AssetBundleInfo.Empty;
    }

    public bool ContainGroup(string name) => assetBundleGroups.GetValueOrDefault(name) is not null;

    public AssetBundleGroupInfo? GetGroup(string name) => assetBundleGroups.GetValueOrDefault(name);

    public string[] GetGroupNames() => [.. assetBundleGroups.Keys];

    /// <summary>Ordered by the numbers in their names.</summary>
    public List<string> GetNotBaseGroupNames() =>
        [.. assetBundleGroups.Values.Where(group => !group.BaseGroup).Select(group => group.GroupName ?? "").OrderBy(getNameIndex)];

    /// <summary>The number after the first underscore; 100 for a name without one.</summary>
    public static int getNameIndex(string name) => name.Split('_') switch
    {
        [_, var number, ..] => int.TryParse(number, out var index) ? index : 0,
        _ => IndexOfUnnumbered,
    };

    public void Add(string key, AssetBundleGroupInfo group)
    {
        if (!assetBundleGroups.TryAdd(key, group))
            Log.Error("资源组重名:" + key);
    }

    public List<string> GetAssetBundlesByGroupName(string group) => GetGroup(group)?.GetAllBundleNames() ?? [];

    public string GetAssetBundleByKeyAndName(string group, string name) => GetGroup(group)?.Get(name).AssetBundleName ?? "";

    public string GetAssetBundleHash(string group, string name)
    {
        if (name == "" || GetGroup(group) is not { } found)
            Log.Error($"GetAssetBundleHash error:{group}->{name}");
        else if (!found.AssetBundles.TryGetValue(name, out var bundle))
            Log.Error($"GetAssetBundleHash error2:{group}->{name}");
        else
            return bundle.HashString ?? "";

        return "";
    }

    static string? FindFirst(Dictionary<string, AssetBundleInfo> bundles, ReadOnlySpan<char> path)
    {
        var names = bundles.GetAlternateLookup<ReadOnlySpan<char>>();
        string? found = null;
        for (var end = path.Length; end > 0; end = path[..end].LastIndexOf('/'))
        {
            // A path that ends in a slash names nothing inside that folder.
            if ((path[^1] == '/' && end >= path.Length - 1) || !names.TryGetValue(path[..end], out var name, out _))
                continue;

            if (found is null || ComesFirst(bundles, name, found))
                found = name;
        }

        return found;
    }

    static bool ComesFirst(Dictionary<string, AssetBundleInfo> bundles, string one, string other)
    {
        foreach (var name in bundles.Keys)
        {
            if (name == one || name == other)
                return name == one;
        }

        return false;
    }

    /// <summary>A bundle's name becomes the path of a file, so it must not lead anywhere else.</summary>
    string? FindFault()
    {
        if (Version.Split('.') is not [_, _, _, ..] parts || !parts.Take(3).All(part => int.TryParse(part, NumberStyles.None, CultureInfo.InvariantCulture, out _)))
            return $"\"{Version}\" is no version";

        if (assetBundleGroups.FirstOrDefault(static group => group.Value is null).Key is { } empty)
            return $"\"{empty}\" is no group";

        foreach (var (key, bundle) in assetBundleGroups.Values.SelectMany(group => group.AssetBundles))
        {
            if (bundle.AssetBundleName != key || key.Split('/').Any(part => part is "" or "." or "..") || key.AsSpan().ContainsAny('\\', ':'))
                return $"\"{key}\" is no name for a bundle";
        }

        return FindCircle() is { } circle ? $"\"{circle}\" needs itself" : null;
    }

    /// <summary>A bundle that cannot be opened before it is open.</summary>
    string? FindCircle()
    {
        HashSet<string> sound = [], open = [];
        return GetAllBundles().Find(IsInCircle);

        bool IsInCircle(string name)
        {
            if (sound.Contains(name))
                return false;

            if (!open.Add(name) || (GetAssetBundleInfo(name).DependenciesBundleNames ?? []).Any(IsInCircle))
                return true;

            sound.Add(name);
            return false;
        }
    }
}
